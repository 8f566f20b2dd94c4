#pragma once

#include <vector>

#include "framework/audio/AudioManager.h"
#include "meta/city/streets/CityHouse.h"
#include "meta/city/streets/CityTraffic.h"

namespace velmora {

// Runs the scene "streets", in which a developer builds the city without pieces.
class StreetsDemo final : public engine::Component {
  ENGINE_TYPE(StreetsDemo)
 public:
  // The next house, or when all stand another room in each.
  void Build();

 private:
  void OnStart() override;
  void OnFrame() override { m_Audio->OnUpdate(); }
  void FillStreets();

  engine::Ref<engine::Node> m_Streets;
  std::vector<engine::Ref<CityHouse>> m_Houses;
  int m_Steps = 0;
  std::shared_ptr<AudioManager> m_Audio = engine::Make<AudioManager>();
};

}  // namespace velmora
