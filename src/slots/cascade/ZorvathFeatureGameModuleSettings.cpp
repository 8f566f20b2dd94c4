#include "slots/cascade/ZorvathFeatureGameModuleSettings.h"

#include "slots/cascade/ZorvathFeatureGameModule.h"
#include "slots/cascade/ZorvathPrototypeProviderSettings.h"
#include "slots/features/FreeSpinFeatureEndScreen.h"
#include "slots/features/FreeSpinFeatureStartScreen.h"
#include "slots/outcome/GeneralSlotSettings.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

void FeatureSpinCountConfig::DescribeTo(engine::Fields& fields) {
  fields.Add("SymbolCount", SymbolCount);
  fields.Add("FeatureSpinCount", FeatureSpinCount);
}

ENGINE_DESCRIBE(ZorvathFeatureGameModuleSettings) {
  FeatureGameSettings::DescribeTo(fields);
  fields.Add("FeatureBrainID", FeatureBrainID);
  fields.Add("StartScreenReference", m_StartScreenReference);
  fields.Add("FinishScreenReference", m_FinishScreenReference);
  fields.Add("ScreenComponents", ScreenComponents);
  fields.Add("FeatureScatterSymbol", FeatureScatterSymbol);
  fields.Add("FeatureRepetitionCount", FeatureRepetitionCount);
  fields.Add("RandomNonWinScatterCount", RandomNonWinScatterCount);
  fields.Add("StartFeatureSymbolCount", StartFeatureSymbolCount);
  fields.Add("ExtendFeatureSymbolCount", ExtendFeatureSymbolCount);
  fields.Add("BombCountPerSpinConfig", BombCountPerSpinConfig);
  fields.Add("BombMultipliersConfig", BombMultipliersConfig);
}

std::shared_ptr<ISlotModule> ZorvathFeatureGameModuleSettings::CreateModule(
    const SlotSettings& slotSettings, std::optional<std::int32_t> seed) const {
  if (!BaseSettingsManager::Get<GeneralSlotSettings>()->GetBrain(FeatureBrainID)) {
    Refuse("FeatureBrainID", "names no archetype that has a brain");
  }
  const std::pair<const char*, float> tables[] = {
      {"FeatureRepetitionCount", FeatureRepetitionCount.GetWeightSum()},
      {"RandomNonWinScatterCount", RandomNonWinScatterCount.GetWeightSum()},
      {"StartFeatureSymbolCount", StartFeatureSymbolCount.GetWeightSum()},
      {"ExtendFeatureSymbolCount", ExtendFeatureSymbolCount.GetWeightSum()},
      {"BombCountPerSpinConfig", BombCountPerSpinConfig.GetWeightSum()},
      {"BombMultipliersConfig", BombMultipliersConfig.GetWeightSum()},
  };
  for (const auto& [table, weight] : tables) {
    if (!(weight > 0)) Refuse(table, "is empty");
  }
  for (const auto& count : BombCountPerSpinConfig.Items) {
    if (count.Item < 0) Refuse("BombCountPerSpinConfig", "must be at least 0");
  }
  CheckScatters(slotSettings);
  return engine::Make<ZorvathFeatureGameModule>(*this, seed);
}

// Their number alone tells what a grid brings.
void ZorvathFeatureGameModuleSettings::CheckScatters(const SlotSettings& slotSettings) const {
  const auto* cascades = slotSettings.Components->GetSettings<ZorvathPrototypeProviderSettings>();
  if (!cascades || cascades->ScatterSymbolID != FeatureScatterSymbol) {
    Refuse("FeatureScatterSymbol", "is not the scatter of the slot's cascades");
  }
  const auto check = [&](const char* table, const auto& configs, const auto& ordinaryCounts) {
    for (const auto& each : configs) {
      const FeatureSpinCountConfig& config = each.Item;
      const int count = config.SymbolCount;
      if (count < 1 || count > slotSettings.SlotLayout.Size.x) {
        Refuse(table, "SymbolCount must be from 1 to the number of reels");
      }
      if (config.FeatureSpinCount < 1) Refuse(table, "FeatureSpinCount must be at least 1");
      const auto isSame = [&](const auto& other) { return other.Item.SymbolCount == count; };
      if (std::ranges::count_if(configs, isSame) > 1) {
        Refuse(table, fmt::format("{} scatters bring two numbers of free spins", count));
      }
      for (const auto& ordinary : ordinaryCounts) {
        if (ordinary.Item != count) continue;
        Refuse(table, fmt::format("an ordinary spin may show {} scatters, too", count));
      }
    }
  };
  check("StartFeatureSymbolCount", StartFeatureSymbolCount.Items,
        cascades->RandomNonWinScatterCount.Items);
  check("ExtendFeatureSymbolCount", ExtendFeatureSymbolCount.Items, RandomNonWinScatterCount.Items);
}

int ZorvathFeatureGameModuleSettings::FewestScatters(
    const SimpleRandomSelectorSetup<FeatureSpinCountConfig>& configs) {
  return std::ranges::min(configs.Items, {},
                          [](const auto& config) { return config.Item.SymbolCount; })
      .Item.SymbolCount;
}

std::string ZorvathFeatureGameModuleSettings::GetScreenAsset(ScreenType type,
                                                             const std::string& prefabKey) {
  if (!prefabKey.empty() && prefabKey != FeatureGamePrefabKey) return {};
  if (type == FreeSpinFeatureStartScreen::ID) return m_StartScreenReference.Key();
  if (type == FreeSpinFeatureEndScreen::ID) return m_FinishScreenReference.Key();
  return {};
}

const FeatureSpinCountConfig* ZorvathFeatureGameModuleSettings::GetFeatureSpinCountConfig(
    const SpinResult& result, bool isFeatureActive) const {
  const auto* cascade = dynamic_cast<const SpinResultSequence*>(&result);
  if (!cascade) return nullptr;
  const auto count =
      std::ranges::count(cascade->Last().grid->Symbols(), FeatureScatterSymbol->SymbolIndex);
  const auto& configs = isFeatureActive ? ExtendFeatureSymbolCount : StartFeatureSymbolCount;
  for (const auto& config : configs.Items) {
    if (config.Item.SymbolCount == count) return &config.Item;
  }
  return nullptr;
}

}  // namespace velmora
