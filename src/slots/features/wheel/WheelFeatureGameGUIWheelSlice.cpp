#include "slots/features/wheel/WheelFeatureGameGUIWheelSlice.h"

namespace velmora {

void WheelFeatureGameGUIWheelSlice::TextValueSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("Prefix", Prefix);
  fields.Add("Text", Text);
  fields.Add("Suffix", Suffix);
}

void WheelFeatureGameGUIWheelSlice::TextValueSetup::SetValue(const std::string& value) const {
  if (Text) Text->SetText(Prefix + value + Suffix);
}

ENGINE_DESCRIBE(WheelFeatureGameGUIWheelSlice) {
  fields.Add("BasicWinGO", m_BasicWinGO);
  fields.Add("ExtraSpinsGO", m_ExtraSpinsGO);
  fields.Add("BasicMultiplier", m_BasicMultiplier);
  fields.Add("ExtraSpins", m_ExtraSpins);
  fields.Add("ActiveObjects", m_ActiveObjects);
  fields.Add("Shade", m_Shade);
}

void WheelFeatureGameGUIWheelSlice::Setup(bool extraSpins, const std::string& value) {
  m_AddsSpins = extraSpins;
  if (m_BasicWinGO) m_BasicWinGO->SetActive(!extraSpins);
  if (m_ExtraSpinsGO) m_ExtraSpinsGO->SetActive(extraSpins);
  (extraSpins ? m_ExtraSpins : m_BasicMultiplier).SetValue(value);
  SetActive(false);
  SetShaded(false);
}

void WheelFeatureGameGUIWheelSlice::SetActive(bool active) {
  for (const auto& node : m_ActiveObjects) node->SetActive(active);
}

void WheelFeatureGameGUIWheelSlice::SetShaded(bool shaded) {
  if (m_Shade) m_Shade->SetActive(shaded);
}

const std::string& WheelFeatureGameGUIWheelSlice::GetText() const {
  static const std::string none;
  const auto& label = (m_AddsSpins ? m_ExtraSpins : m_BasicMultiplier).Text;
  return label ? label->GetText() : none;
}

}  // namespace velmora
