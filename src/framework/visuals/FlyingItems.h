#pragma once

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "framework/audio/AudioActionSettingsId.h"

namespace velmora {

// Lets the children of its node fly to another one, such as coins to the balance: in a stream that
// gets thinner, each on a slightly different way. Give them "Active": false.
class FlyingItems final : public engine::Component {
  ENGINE_TYPE(FlyingItems)
 public:
  void Play();

  engine::EventList arrived;  // with the first one

 private:
  void OnEnabled() override;
  void Fly(engine::Node& item, int index);
  void Arrive(engine::Node& item, int index);

  engine::Ref<engine::Node> m_Target;
  float m_Delay = 0;
  float m_Interval = 0.06f;  // from the first to the second
  float m_Duration = 0.5f;
  AudioActionSettingsId m_Sound;  // of each that arrives
};

}  // namespace velmora
