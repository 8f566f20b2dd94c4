#include "slots/features/freespins/FreeSpinMultiplierFeatureGameModuleSettings.h"

#include "slots/features/FreeSpinFeatureEndScreen.h"
#include "slots/features/freespins/FreeSpinMultiplierFeatureGameModule.h"
#include "slots/features/freespins/FreeSpinMultiplierFeatureStartScreen.h"
#include "slots/outcome/GeneralSlotSettings.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

ENGINE_DESCRIBE(FreeSpinMultiplierFeatureGameModuleSettings) {
  FeatureGameSettings::DescribeTo(fields);
  fields.Add("FeatureBrainID", FeatureBrainID);
  fields.Add("StartScreenReference", m_StartScreenReference);
  fields.Add("FinishScreenReference", m_FinishScreenReference);
  fields.Add("ScreenComponents", ScreenComponents);
  fields.Add("FeatureStartSymbol", FeatureStartSymbol);
  fields.Add("MinFeatureStartSymbolCount", MinFeatureStartSymbolCount);
  fields.Add("FreeSpins", FreeSpins);
  fields.Add("WinMultiplier", WinMultiplier);
  fields.Add("StartSymbolCount", StartSymbolCount);
  fields.Add("FeatureRepetitionCount", FeatureRepetitionCount);
}

std::shared_ptr<ISlotModule> FreeSpinMultiplierFeatureGameModuleSettings::CreateModule(
    const SlotSettings& slotSettings, std::optional<std::int32_t> seed) const {
  Check(slotSettings);
  if (!BaseSettingsManager::Get<GeneralSlotSettings>()->GetBrain(FeatureBrainID)) {
    Refuse("FeatureBrainID", "names no archetype that has a brain");
  }
  if (FeatureRepetitionCount.GetWeightSum() <= 0) Refuse("FeatureRepetitionCount", "is empty");
  if (!WinMultiplier.IsWin()) Refuse("WinMultiplier", "must be above 0");
  return engine::Make<FreeSpinMultiplierFeatureGameModule>(*this, seed);
}

void FreeSpinMultiplierFeatureGameModuleSettings::Check(const SlotSettings& slotSettings) const {
  if (FreeSpins < 1) Refuse("FreeSpins", "must be at least 1");
  if (StartSymbolCount.GetWeightSum() <= 0) Refuse("StartSymbolCount", "is empty");
  if (slotSettings.GetSymbolIndex(FeatureStartSymbol) < 0) {
    Refuse("FeatureStartSymbol", "names no symbol of the slot");
  }
  const int reels = slotSettings.SlotLayout.Size.x;
  if (MinFeatureStartSymbolCount < 1 || MinFeatureStartSymbolCount > reels) {
    Refuse("MinFeatureStartSymbolCount", "must be from 1 to the number of reels");
  }
  if (!FeatureStartSymbol->GetBestWinOccurenceWin(MinFeatureStartSymbolCount).IsWin()) {
    Refuse("FeatureStartSymbol", "must pay from MinFeatureStartSymbolCount on");
  }
}

std::string FreeSpinMultiplierFeatureGameModuleSettings::GetScreenAsset(
    ScreenType type, const std::string& prefabKey) {
  if (!prefabKey.empty() && prefabKey != FeatureGamePrefabKey) return {};
  if (type == FreeSpinMultiplierFeatureStartScreen::ID) return m_StartScreenReference.Key();
  if (type == FreeSpinFeatureEndScreen::ID) return m_FinishScreenReference.Key();
  return {};
}

}  // namespace velmora
