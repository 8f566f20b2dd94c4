#include "slots/outcome/brain/BrainBasedRTPWinMultiplierSelector.h"

#include "framework/services/Locator.h"
#include "slots/outcome/brain/BrainService.h"
#include "slots/outcome/GeneralSlotSettings.h"
#include "slots/outcome/SlotComponentLocator.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

ENGINE_DESCRIBE(BrainBasedRTPWinMultiplierSelectorSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("WinListSettingID", WinListSettingID);
  fields.Add("DivertsFromWin", DivertsFromWin);
}

std::shared_ptr<ISlotComponent> BrainBasedRTPWinMultiplierSelectorSettings::CreateComponent(
    const SlotSettings& slotSettings) const {
  return engine::Make<BrainBasedRTPWinMultiplierSelector>(
      BrainBasedRTPWinMultiplierSelector::Options{.settings = this,
                                                  .modules = slotSettings.Modules});
}

void BrainBasedRTPWinMultiplierSelector::LocateComponents(SlotComponentLocator& locator) {
  if (m_Options.winListProvider || !m_Options.settings) return;
  m_Options.winListProvider = locator.Require<ISlotWinListProvider>(
      m_Options.settings->WinListSettingID, *m_Options.settings, "WinListSettingID");
}

void BrainBasedRTPWinMultiplierSelector::Initialize(engine::Ref<IContext> context) {
  m_GeneralSlotSettings = context->Settings().Get<GeneralSlotSettings>();
  if (!m_Options.winListProvider) {
    m_Options.winListProvider = context->Services().Get<ISlotWinListProvider>();
  }
  if (!m_Options.modules) return;
  m_LevelProgressService = context->Services().Get<ILevelProgress>();
  m_LevelProgressService->LevelChanged().Connect(*this,
                                                 &BrainBasedRTPWinMultiplierSelector::OnLevelUp);
}

void BrainBasedRTPWinMultiplierSelector::DeInitialize() {
  if (!m_LevelProgressService) return;
  m_LevelProgressService->LevelChanged().Disconnect(*this,
                                                    &BrainBasedRTPWinMultiplierSelector::OnLevelUp);
}

void BrainBasedRTPWinMultiplierSelector::InitRTPIntervals() {
  m_BrainWinSelector.clear();
  const auto archetypes = m_Options.forcedBrain ? std::vector{*m_Options.forcedBrain}
                                                : m_GeneralSlotSettings->GetAllBrainArchetypes();
  for (const BrainArchetypeID& archetype : archetypes) {
    const BrainSettings* brain = m_GeneralSlotSettings->GetBrain(archetype);
    if (!brain) throw std::runtime_error("no brain has the archetype " + archetype.ToText());
    RTPDistribution distribution = brain->GetRTPDistribution();
    if (const float diversion = RTPDiversionPercent(archetype); diversion != 0) {
      const WinMultiplier original = distribution.TotalRTP();
      distribution.DivertRTP(
          diversion, m_Options.settings ? m_Options.settings->DivertsFromWin : WinMultiplier::ZERO);
      distribution.SetNameSuffix(
          fmt::format(", orig RTP: {}%, RTP diversion: {}%)", original.Percent, diversion));
    }
    distribution.UpdateWinList(*m_Options.winListProvider);
    m_BrainWinSelector[archetype] = distribution.GetWinMultiplierSelector(m_Random);
  }
}

float BrainBasedRTPWinMultiplierSelector::RTPDiversionPercent(
    const BrainArchetypeID& archetype) const {
  float percent = 0;
  if (!m_Options.modules) return percent;
  for (const SlotModuleSetting* module : m_Options.modules->GetAll()) {
    for (const BrainFeatureSetup& setup : module->BrainFeatureSetups) {
      if (setup.BrainArchetypeID == archetype &&
          Compare(setup.Comparison, m_LevelProgressService->GetLevel(), setup.PlayerLevel)) {
        percent += setup.RTPDiversionPercent;
      }
    }
  }
  return percent;
}

WinMultiplier BrainBasedRTPWinMultiplierSelector::GetSpinWinValue() {
  const BrainArchetypeID& archetype =
      m_Options.forcedBrain ? *m_Options.forcedBrain : BrainService::CurrentBrainID();
  const auto selector = m_BrainWinSelector.find(archetype);
  if (selector == m_BrainWinSelector.end()) {
    throw std::runtime_error("no wins are spread for the archetype " + archetype.ToText());
  }
  return selector->second->SelectRandomItem();
}

}  // namespace velmora
