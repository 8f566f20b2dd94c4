#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/scene/Component.h"

namespace velmora {

// Looks into a city whose rows lie one behind the other, at depths that count away from where the
// camera begins. What is near is large; a row that the camera has passed is hidden. A clip moves
// all else: its start is the view from depth 0, its end that from depth 3.
class ParalaxZoomController final : public engine::Component {
  ENGINE_TYPE(ParalaxZoomController)
 public:
  struct ParalaxLayer {
    engine::Ref<engine::Node> LayerRoot;
    float ZPosition = 1;
    bool Scale = true;
    float YShiftMultiplier = 0;  // up by so much for each step of the camera

    void DescribeTo(engine::Fields& fields);
  };

  float CurrentZ() const { return m_CurrentZ; }
  void SetCurrentZ(float z);
  float Progress() const { return m_Progress; }

 private:
  void SetCameraPosition();

  std::shared_ptr<engine::AnimationClip> m_Animation;
  std::vector<ParalaxLayer> m_ParalaxLayers;
  float m_CurrentZ = 0;
  float m_Progress = 0;  // within the clip
  engine::ClipPlayer m_Player;
};

}  // namespace velmora
