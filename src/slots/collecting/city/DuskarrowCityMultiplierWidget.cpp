#include "slots/collecting/city/DuskarrowCityMultiplierWidget.h"

#include <cmath>

#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(DuskarrowCityMultiplierTextWidget) {
  fields.Add("MultiplierTexts", m_MultiplierTexts);
  fields.Add("ActiveTexts", m_ActiveTexts);
  fields.Add("InactiveTexts", m_InactiveTexts);
}

void DuskarrowCityMultiplierTextWidget::SetText(const std::string& text) {
  for (const auto& label : m_MultiplierTexts) label->SetText(text);
}

void DuskarrowCityMultiplierTextWidget::SetTextActive(bool active) {
  for (const auto& label : m_ActiveTexts) label->GetNode().SetActive(active);
  for (const auto& label : m_InactiveTexts) label->GetNode().SetActive(!active);
}

ENGINE_DESCRIBE(DuskarrowCityMultiplierWidget) {
  fields.Add("MultiplierTexts", m_MultiplierTexts);
  fields.Add("CurrentMultiplierMarker", m_CurrentMultiplierMarker);
}

void DuskarrowCityMultiplierWidget::SetData(const std::vector<WinMultiplier>& multipliers) {
  for (size_t i = 0; i < m_MultiplierTexts.size(); ++i) {
    const double shown = std::nearbyint(multipliers.at(i).Multiplier());
    m_MultiplierTexts[i]->SetText(fmt::format("×{:.0f}", shown));
  }
}

engine::Tween DuskarrowCityMultiplierWidget::AnimateMarker(int tier,
                                                           const engine::TweenSettings& settings) {
  const int last = int(m_MultiplierTexts.size()) - 1;
  const engine::Node& target = m_MultiplierTexts.at(std::clamp(tier, 0, last))->GetNode();
  return engine::TweenNode(*m_CurrentMultiplierMarker, engine::NodeValue::WorldY,
                           target.GetWorldPosition().y, settings);
}

void DuskarrowCityMultiplierWidget::SetMultiplierActive(int tier) {
  for (int i = 0; i < std::ssize(m_MultiplierTexts); ++i) {
    m_MultiplierTexts[i]->SetTextActive(i == tier);
  }
}

}  // namespace velmora
