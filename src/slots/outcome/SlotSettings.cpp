#include "slots/outcome/SlotSettings.h"

#include "slots/outcome/GeneralSlotSettings.h"
#include "slots/outcome/SlotComponentLocator.h"

namespace velmora {

void SlotLayoutConfig::Dimensions::DescribeTo(engine::Fields& fields) {
  fields.Add("x", x);
  fields.Add("y", y);
}

void SlotLayoutConfig::DescribeTo(engine::Fields& fields) { fields.Add("Size", Size); }

void SlotLayoutConfig::OnRead() {
  constexpr int kMost = 50;
  if (Size.x > 0 && Size.x <= kMost && Size.y > 0 && Size.y <= kMost) return;
  Size = {};
  throw std::invalid_argument(fmt::format("Size must be from 1 to {} each way", kMost));
}

ENGINE_DESCRIBE(SlotSettings) {
  GameModuleSetting::DescribeTo(fields);
  fields.Add("CodeName", CodeName);
  fields.Add("SlotLayout", SlotLayout);
  fields.Add("CustomBrainIntervals", CustomBrainIntervals);
  fields.Add("WinListProviderID", WinListProviderID);
  fields.Add("MultiplierSelectorID", MultiplierSelectorID);
  fields.Add("PrototypeProviderID", PrototypeProviderID);
  fields.Add("WinProcessorID", WinProcessorID);
  fields.Add("AutoSpinAfterSkip", AutoSpinAfterSkip);
  fields.Add("AnalyticsSettings", AnalyticsSettings);
  fields.Add("AnimationProfile", AnimationProfile);
}

void SlotSettings::OnInitialize() {
  Symbols = ConstructSettings<SlotSymbolSettingCollection>("Symbols");
  Components = ConstructSettings<SlotComponentsSettingsCollection>("Components");
  Modules = ConstructSettings<SlotModulesSettingsCollection>("Modules");
  m_GridRules = {SlotLayout.Size.x, SlotLayout.Size.y, {}};
  for (const SlotSymbolSettings* symbol : Symbols->GetAll()) m_GridRules.symbols.push_back(symbol);
}

void SlotSettings::OnLoaded() {
  GameModuleSetting::OnLoaded();
  m_GeneralSettings = BaseSettingsManager::Get<GeneralSlotSettings>();
}

std::shared_ptr<IGameHandle> SlotSettings::ConstructGameHandle(
    std::shared_ptr<IGameBundleAssetProvider> assetProvider) {
  return engine::Make<BaseGameHandle>(*this, std::move(assetProvider));
}

std::shared_ptr<SlotComponentLocator> SlotSettings::CreateComponentLocator() const {
  // The stored grids go by the symbols' places.
  if (!Symbols->IsComplete()) throw std::runtime_error(Symbols->Path() + ": a symbol is missing");
  auto locator = engine::Make<SlotComponentLocator>();
  for (SlotComponentSettings* settings : Components->GetAll()) {
    locator->RegisterComponent(settings->CreateComponent(*this), *settings);
  }
  locator->LocateComponentDependencies();
  return locator;
}

int SlotSettings::GetSymbolIndex(const SlotSymbolSettingId& symbol) const {
  for (const SlotSymbolSettings* each : m_GridRules.symbols) {
    if (each->GetGuid() == symbol.GetID()) return each->SymbolIndex;
  }
  return -1;
}

SlotSymbolSettingId SlotSettings::GetSymbolId(int index) const {
  return index < 0 ? SlotSymbolSettingId() : SlotSymbolSettingId((*Symbols)[index]);
}

std::vector<SlotSymbolSettingId> SlotSettings::ToSymbols(
    std::span<const std::int32_t> symbolIndexes) const {
  std::vector<SlotSymbolSettingId> symbols;
  for (const std::int32_t index : symbolIndexes) symbols.push_back(GetSymbolId(index));
  return symbols;
}

SettingsID<BrainIntervalsSettings> SlotSettings::GetBrainIntervalSettingsID() const {
  return CustomBrainIntervals.IsValid() ? CustomBrainIntervals
                                        : m_GeneralSettings->BrainIntervals->DefaultBrainIntervals;
}

SlotWinType SlotSettings::GetWin(WinMultiplier win) const {
  return m_GeneralSettings->ToWinType(win);
}

}  // namespace velmora
