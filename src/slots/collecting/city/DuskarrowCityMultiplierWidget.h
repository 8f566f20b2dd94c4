#pragma once

#include "engine/canvas/Label.h"
#include "engine/motion/NodeTweens.h"
#include "engine/scene/Component.h"
#include "framework/core/WinMultiplier.h"

namespace velmora {

// What the best house of a row pays. It looks another way while that row is played.
class DuskarrowCityMultiplierTextWidget final : public engine::Component {
  ENGINE_TYPE(DuskarrowCityMultiplierTextWidget)
 public:
  void SetText(const std::string& text);
  void SetTextActive(bool active);

 private:
  std::vector<engine::Ref<engine::Label>> m_MultiplierTexts;
  std::vector<engine::Ref<engine::Label>> m_ActiveTexts;
  std::vector<engine::Ref<engine::Label>> m_InactiveTexts;
};

// These of all rows, with a marker that slides to the one that is played.
class DuskarrowCityMultiplierWidget final : public engine::Component {
  ENGINE_TYPE(DuskarrowCityMultiplierWidget)
 public:
  void SetData(const std::vector<WinMultiplier>& multipliers);
  // Past the last row it stays there.
  engine::Tween AnimateMarker(int tier, const engine::TweenSettings& settings);
  void SetMultiplierActive(int tier);

 private:
  std::vector<engine::Ref<DuskarrowCityMultiplierTextWidget>> m_MultiplierTexts;
  engine::Ref<engine::Node> m_CurrentMultiplierMarker;
};

}  // namespace velmora
