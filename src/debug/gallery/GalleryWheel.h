#pragma once

#include "framework/visuals/wheel/WheelAnimatorBase.h"

namespace velmora {

// Lets an animator of wheels choose one of some lights.
class GalleryWheel final : public engine::Component {
  ENGINE_TYPE(GalleryWheel)
 public:
  void StartOrStop();

 private:
  void OnStart() override;
  void Light(int index);

  engine::Ref<WheelAnimatorBase> m_Animator;
  std::vector<engine::Ref<engine::Node>> m_Lights;
  bool m_IsRunning = false;
};

}  // namespace velmora
