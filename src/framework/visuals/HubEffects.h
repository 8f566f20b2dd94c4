#pragma once

#include "engine/canvas/Image.h"
#include "engine/scene/Component.h"
#include "engine/scene/Template.h"

// Small movements for shop and lobby.
namespace velmora {

// A ring of copies, such as the marks of a clock, that fills with progress.
class InCircleDistrubutor final : public engine::Component {
  ENGINE_TYPE(InCircleDistrubutor)
 public:
  void SetProgress(float progress);

 private:
  void OnEnabled() override { GenerateClones(); }
  void GenerateClones();

  engine::Ref<engine::Node> m_Prefab;
  std::int32_t m_TotalCount = 12;
  float m_Range = 360;  // degrees
  bool m_Clockwise = false;
  std::vector<engine::Ref<engine::Node>> m_Clones;
};

// A strip of texts: each stays a while, then the next one slides in.
class TextSlideAnimator final : public engine::Component {
  ENGINE_TYPE(TextSlideAnimator)

  void OnEnabled() override;
  void OnFrame() override;
  void SetPosition(float index);

  std::vector<engine::Ref<engine::Node>> m_Elements;
  std::int32_t m_StartIndex = 0;
  float m_SwitchDuration = 0.5f;
  float m_StayDuration = 3;
  int m_CurrentIndex = 0;
  double m_NextSwitch = 0;
};

// Something that is on or off, with a look for each.
class GameObjectToggle final : public engine::Component {
  ENGINE_TYPE(GameObjectToggle)
 public:
  void Toggle(bool isOn);

 private:
  engine::Ref<engine::Node> m_On;
  engine::Ref<engine::Node> m_Off;
};

// Lets the toggles below it blink in turn, such as bulbs: every second one is on.
class GameObjectToggleAnimator final : public engine::Component {
  ENGINE_TYPE(GameObjectToggleAnimator)
 public:
  // A run of lit ones behind a point, 0 to 1, of the way around.
  void AnimateTrain(float progress);

 private:
  void OnAwake() override;
  void OnFrame() override;

  float m_CycleDuration = 1;
  std::int32_t m_TrainLenght = 3;
  std::vector<engine::Ref<GameObjectToggle>> m_Toggles;
};

// Turns again and again, slowly at the beginning and the end: something takes its time.
class LoadingScreenIconAnimator final : public engine::Component {
  ENGINE_TYPE(LoadingScreenIconAnimator)

  void OnFrame() override;

  engine::Ref<engine::Image> m_Image;
  float m_RotationDuration = 2;
  float m_ElapsedTime = 0;
};

}  // namespace velmora
