#pragma once

#include <optional>
#include <string>

#include "engine/canvas/Image.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/task/Task.h"
#include "framework/audio/AudioActionSettingsId.h"

namespace velmora {

// A house of the city as one sees it in its street. Until it stands its plot shows it as white
// lines. It is called by the code name of its building.
class CityHouse final : public engine::Component {
  ENGINE_TYPE(CityHouse)
 public:
  // In the state that it has with so many complete rooms; none: it doesn't stand yet.
  void Show(std::optional<int> completeRooms);
  std::optional<int> GetCompleteRooms() const { return m_CompleteRooms; }
  // Others are built before it: its lines are faint.
  void SetLater(bool isLater);
  // It is built while one looks on.
  engine::Task<> Rise();
  // Another room is complete: it lights up.
  engine::Task<> Grow(int completeRooms);

 private:
  engine::Task<> Prepare(engine::Ref<engine::Image> image, std::string name);
  void Hop();

  std::optional<int> m_CompleteRooms;  // that it shows

  std::string m_CodeName;
  engine::Ref<engine::Image> m_Plan;
  engine::Ref<engine::Image> m_Picture;
  engine::Ref<engine::Image> m_NewPicture;  // fades in over the other
  engine::Ref<engine::Node> m_Plot;         // what lies there until it stands
  engine::Ref<engine::Node> m_Site;         // scaffold and crane
  engine::Ref<engine::Image> m_Scaffold;
  engine::Ref<engine::Image> m_Crane;
  engine::Ref<engine::ParticleSystem> m_Dust;   // when it has risen
  engine::Ref<engine::ParticleSystem> m_Stars;  // when its lights go on
};

}  // namespace velmora
