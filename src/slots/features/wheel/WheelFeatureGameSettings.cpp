#include "slots/features/wheel/WheelFeatureGameSettings.h"

#include "economy/RoundingSettings.h"
#include "slots/features/FreeSpinFeatureEndScreen.h"
#include "slots/features/FreeSpinFeatureStartScreen.h"
#include "slots/features/wheel/WheelFeatureGameModule.h"
#include "slots/features/wheel/WheelFeatureGameScreen.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

void WheelMaskSymbolGridConfig::DescribeTo(engine::Fields& fields) {
  BaseWeightItem::DescribeTo(fields);
  fields.Add("Mask", Mask);
  fields.Add("SpinCount", SpinCount);
}

void WheelItemConfig::DescribeTo(engine::Fields& fields) {
  BaseWeightItem::DescribeTo(fields);
  fields.Add("Win", Win);
  fields.Add("IsExtraSpinItem", IsExtraSpinItem);
  fields.Add("ExtraSpinCount", ExtraSpinCount);
}

CurrencyValue WheelItemConfig::GetRoundedWin(const CurrencyValue& bet) const {
  const auto* rounding = BaseSettingsManager::Get<RoundingSettings>().Get();
  return {bet.Currency, rounding->Round((bet * Win).Value)};
}

ENGINE_DESCRIBE(WheelFeatureGameSettings) {
  FeatureGameSettings::DescribeTo(fields);
  fields.Add("FeatureStartScreenReference", m_FeatureStartScreenReference);
  fields.Add("FeatureEndScreenReference", m_FeatureEndScreenReference);
  fields.Add("WheelScreenReference", m_WheelScreenReference);
  fields.Add("TriggerSymbols", TriggerSymbols);
  fields.Add("NonWinningTriggerSymbolCount", NonWinningTriggerSymbolCount);
  fields.Add("PrototypeMaskWheelConfigs", PrototypeMaskWheelConfigs);
  fields.Add("PregenerateFeatureRide", PregenerateFeatureRide);
  fields.Add("MaxExtraSpinCount", MaxExtraSpinCount);
  fields.Add("WheelItems", WheelItems);
}

std::shared_ptr<ISlotModule> WheelFeatureGameSettings::CreateModule(
    const SlotSettings& slotSettings, std::optional<std::int32_t> seed) const {
  Check(slotSettings);
  return engine::Make<WheelFeatureGameModule>(*this, slotSettings, seed);
}

void WheelFeatureGameSettings::Check(const SlotSettings& slotSettings) const {
  if (TriggerSymbols.empty()) Refuse("TriggerSymbols", "is empty");
  for (const SlotSymbolSettingId& symbol : TriggerSymbols) {
    if (slotSettings.GetSymbolIndex(symbol) < 0) {
      Refuse("TriggerSymbols", "names no symbol of the slot");
    }
  }
  float figures = 0, prizes = 0;
  const SymbolGrid grid(slotSettings.SlotLayout.Size.x, slotSettings.SlotLayout.Size.y);
  const SymbolCoordinatesSet cells = grid.GetAllSymbolCoordinates();
  for (const WheelMaskSymbolGridConfig& start : PrototypeMaskWheelConfigs) {
    const SymbolCoordinatesSet& figure = start.Mask.Coords();
    if (figure.empty() ||
        !std::ranges::all_of(figure, [&](auto cell) { return cells.Contains(cell); })) {
      Refuse("PrototypeMaskWheelConfigs", "a Mask is empty or beyond the grid");
    }
    if (start.SpinCount < 1) Refuse("PrototypeMaskWheelConfigs", "SpinCount must be at least 1");
    figures += start.m_Weight;
  }
  if (figures <= 0) Refuse("PrototypeMaskWheelConfigs", "the weights sum to nothing");
  for (const WheelItemConfig& item : WheelItems) {
    if (!item.IsExtraSpinItem) prizes += item.m_Weight;
  }
  if (prizes <= 0) Refuse("WheelItems", "no slice ends the game: all add turns");
}

std::string WheelFeatureGameSettings::GetScreenAsset(ScreenType type,
                                                     const std::string& prefabKey) {
  if (!prefabKey.empty() && prefabKey != FeatureGamePrefabKey) return {};
  if (type == WheelFeatureGameScreen::ID) return m_WheelScreenReference.Key();
  if (type == FreeSpinFeatureStartScreen::ID) return m_FeatureStartScreenReference.Key();
  if (type == FreeSpinFeatureEndScreen::ID) return m_FeatureEndScreenReference.Key();
  return {};
}

int WheelFeatureGameSettings::GetStartPrototypeMinTriggerSymbolsCount() const {
  std::size_t least = SIZE_MAX;
  for (const auto& start : PrototypeMaskWheelConfigs) {
    least = std::min(least, start.Mask.Coords().size());
  }
  return static_cast<int>(least);
}

int WheelFeatureGameSettings::GetPrototypeSpinCount(const SymbolGrid& grid) const {
  int most = 0;
  for (const WheelMaskSymbolGridConfig& start : PrototypeMaskWheelConfigs) {
    const bool matches =
        std::ranges::any_of(TriggerSymbols, [&](const SlotSymbolSettingId& symbol) {
          return start.Mask.IsMatch(grid, symbol->SymbolIndex);
        });
    if (matches) most = std::max(most, start.SpinCount);
  }
  return most;
}

WinMultiplier WheelFeatureGameSettings::GetAverageWin() const {
  float sum = 0, weights = 0;
  for (const WheelItemConfig& item : WheelItems) {
    sum += item.Win.Multiplier() * item.m_Weight;
    weights += item.m_Weight;
  }
  return WinMultiplier::FromMultiplier(sum / weights);
}

}  // namespace velmora
