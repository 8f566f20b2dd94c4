#include "slots/features/freespins/FreeSpinMultiplierFeatureStartScreen.h"

namespace velmora {

ENGINE_DESCRIBE(FreeSpinMultiplierFeatureStartScreen) {
  FreeSpinFeatureStartScreenBase::DescribeTo(fields);
  fields.Add("MultiplierText", m_MultiplierText);
  fields.Add("MultiplierPrefix", m_MultiplierPrefix);
  fields.Add("MultiplierSuffix", m_MultiplierSuffix);
}

engine::Task<> FreeSpinMultiplierFeatureStartScreen::OnSetupBeforeShow(
    FreeSpinMultiplierFeatureStartScreenParams params) {
  m_MultiplierText->SetText(m_MultiplierPrefix + params.Multiplier.ToText("0.##") +
                            m_MultiplierSuffix);
  return FreeSpinFeatureStartScreenBase::OnSetupBeforeShow(std::move(params));
}

}  // namespace velmora
