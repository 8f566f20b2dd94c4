#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {
namespace {

const SymbolOccurence* Best(const std::vector<SymbolOccurence>& rows, int count,
                            WinMultiplier SymbolOccurence::* value) {
  const SymbolOccurence* best = nullptr;
  for (const SymbolOccurence& row : rows) {
    if (row.Count <= count && row.*value > (best ? best->*value : WinMultiplier::ZERO)) best = &row;
  }
  return best;
}

}  // namespace

void SymbolOccurence::DescribeTo(engine::Fields& fields) {
  fields.Add("Count", Count);
  fields.Add("Win", Win);
  fields.Add("WinLineMultiplier", WinLineMultiplier);
}

void CylinderLimit::DescribeTo(engine::Fields& fields) {
  fields.Add("CylinderIndex", CylinderIndex);
  fields.Add("MaxCount", MaxCount);
}

ENGINE_DESCRIBE(SlotSymbolSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Name", Name);
  fields.Add("SymbolType", SymbolType);
  fields.Add("SymbolIndex", SymbolIndex);
  fields.Add("MaxCount", MaxCount);
  fields.Add("MaxCountPerCylinder", MaxCountPerCylinder);
  fields.Add("MinCylinderIndex", MinCylinderIndex);
  fields.Add("MaxCylinderIndex", MaxCylinderIndex);
  fields.Add("PerCylinderLimit", PerCylinderLimit);
  fields.Add("WildMultiplySelfClassicWinOccurence", WildMultiplySelfClassicWinOccurence);
  fields.Add("Occurences", Occurences);
}

const SymbolOccurence* SlotSymbolSettings::GetBestWinOccurence(int symbolCount) const {
  return Best(Occurences, symbolCount, &SymbolOccurence::Win);
}

WinMultiplier SlotSymbolSettings::GetBestWinOccurenceWin(int symbolCount) const {
  const SymbolOccurence* row = GetBestWinOccurence(symbolCount);
  return row ? row->Win : WinMultiplier::ZERO;
}

const SymbolOccurence* SlotSymbolSettings::GetBestWildWinLineMultiplierOccurence(
    int wildCount) const {
  return Best(Occurences, wildCount, &SymbolOccurence::WinLineMultiplier);
}

bool SlotSymbolSettings::HasAnyCylinderLimit() const {
  return MinCylinderIndex > 0 || MaxCylinderIndex >= 0 || MaxCountPerCylinder >= 0 ||
         !PerCylinderLimit.empty();
}

int SlotSymbolSettings::GetMaxSymbolCountOnCylinder(int cylinderIndex) const {
  if (cylinderIndex < MinCylinderIndex) return 0;
  if (MaxCylinderIndex >= 0 && cylinderIndex > MaxCylinderIndex) return 0;
  for (const CylinderLimit& limit : PerCylinderLimit) {
    if (limit.CylinderIndex == cylinderIndex) return limit.MaxCount;
  }
  return MaxCountPerCylinder >= 0 ? MaxCountPerCylinder : MaxCount;
}

ENGINE_DESCRIBE(SlotSymbolSettingCollection) { BaseSettingsCollection::DescribeTo(fields); }

void SlotSymbolSettingCollection::OnInitialize() {
  SettingsCollectionOf::OnInitialize();
  for (std::int32_t index = 0; SlotSymbolSettings * symbol : GetAll())
    symbol->SymbolIndex = index++;
}

std::vector<SlotSymbolSettingId> SlotSymbolSettingCollection::AllSymbolsIds() const {
  std::vector<SlotSymbolSettingId> ids;
  for (SlotSymbolSettings* symbol : GetAll()) ids.emplace_back(*symbol);
  return ids;
}

}  // namespace velmora
