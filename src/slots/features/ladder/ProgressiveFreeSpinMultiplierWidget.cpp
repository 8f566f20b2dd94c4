#include "slots/features/ladder/ProgressiveFreeSpinMultiplierWidget.h"

#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(ProgressiveFreeSpinMultiplierWidget) {
  fields.Add("MultiplierTextBase", m_MultiplierTextBase);
  fields.Add("MultiplierTextActive", m_MultiplierTextActive);
  fields.Add("DifferentBaseAndActive", m_DifferentBaseAndActive);
  fields.Add("Suffix", m_Suffix);
  fields.Add("BasePrefix", m_BasePrefix);
  fields.Add("BaseSuffix", m_BaseSuffix);
  fields.Add("ActivePrefix", m_ActivePrefix);
  fields.Add("ActiveSuffix", m_ActiveSuffix);
  fields.Add("Coming", m_Coming);
  fields.Add("Passed", m_Passed);
  fields.Add("Top", m_Top);
  fields.Add("PassedTextScale", m_PassedTextScale);
  fields.Add("Images", m_Images);
  fields.Add("Pictures", m_Pictures);
  fields.Add("ShowAnimationSetup", m_ShowAnimationSetup);
  fields.Add("HideAnimationSetup", m_HideAnimationSetup);
  fields.Add("MultiplierActivationSetup", m_MultiplierActivationSetup);
  fields.Add("MultiplierDeactivationSetup", m_MultiplierDeactivationSetup);
  fields.Add("MultiplierPreIncreaseSetup", m_MultiplierPreIncreaseSetup);
  fields.Add("MultiplierPostIncreaseSetup", m_MultiplierPostIncreaseSetup);
  fields.Add("FadeInAnimationSetup", m_FadeInAnimationSetup);
  fields.Add("FadeOutAnimationSetup", m_FadeOutAnimationSetup);
  fields.Add("ResetAnimationSetup", m_ResetAnimationSetup);
}

void ProgressiveFreeSpinMultiplierWidget::SetMultiplier(WinMultiplier multiplier) {
  const std::string number = std::to_string(multiplier.Percent / 100);
  const bool differ = m_DifferentBaseAndActive;
  m_MultiplierTextBase->SetText(differ ? m_BasePrefix + number + m_BaseSuffix : number + m_Suffix);
  m_MultiplierTextActive->SetText(differ ? m_ActivePrefix + number + m_ActiveSuffix
                                         : number + m_Suffix);
}

engine::Task<> ProgressiveFreeSpinMultiplierWidget::SetMultiplierAnimated(
    WinMultiplier multiplier) {
  co_await m_MultiplierPreIncreaseSetup.PlayTask();
  SetMultiplier(multiplier);
  co_await m_MultiplierPostIncreaseSetup.PlayTask();
}

void ProgressiveFreeSpinMultiplierWidget::SetPlace(MultiplierPlace place) {
  const engine::Ref<engine::Node>& wanted = place == MultiplierPlace::Passed ? m_Passed
                                            : place == MultiplierPlace::Top  ? m_Top
                                                                             : m_Coming;
  const engine::Ref<engine::Node>& shown = wanted ? wanted : m_Coming;
  for (const auto& look : {m_Coming, m_Passed, m_Top}) {
    if (look) look->SetActive(look == shown);
  }
  const bool hasPassed = place == MultiplierPlace::Passed;
  m_MultiplierTextBase->GetNode().SetScale(hasPassed ? m_PassedTextScale : 1);
}

void ProgressiveFreeSpinMultiplierWidget::SetPicture(int index) {
  if (m_Pictures.empty()) return;
  for (const auto& image : m_Images) image->SetSprite(m_Pictures[index % m_Pictures.size()]);
}

engine::Task<> ProgressiveFreeSpinMultiplierWidget::FadeInAsync() {
  GetNode().SetActive(true);
  return m_FadeInAnimationSetup.PlayTask();
}

}  // namespace velmora
