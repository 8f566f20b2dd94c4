#pragma once

#include <string>
#include <vector>

#include "framework/core/WinMultiplier.h"
#include "framework/settings/SettingsCollection.h"
#include "framework/settings/SettingsID.h"
#include "slots/outcome/SymbolType.h"

namespace velmora {

// A row of a symbol's pay table.
struct SymbolOccurence {
  std::int32_t Count = 2;  // from this many symbols on
  WinMultiplier Win = WinMultiplier::ONE;
  WinMultiplier WinLineMultiplier = WinMultiplier::ONE;  // what so many wilds multiply a line by

  void DescribeTo(engine::Fields& fields);
};

struct CylinderLimit {
  std::int32_t CylinderIndex = 0;
  std::int32_t MaxCount = 0;

  void DescribeTo(engine::Fields& fields);
};

// A symbol of a slot: what it is, where a random grid may show it and what it pays. Limits of -1
// are none.
class SlotSymbolSettings final : public SettingObject {
  ENGINE_TYPE(SlotSymbolSettings)
 public:
  // The row that pays most for so many symbols, the first of equal ones; null when none pays.
  const SymbolOccurence* GetBestWinOccurence(int symbolCount) const;
  WinMultiplier GetBestWinOccurenceWin(int symbolCount) const;
  // The same for the line multiplier of a wild.
  const SymbolOccurence* GetBestWildWinLineMultiplierOccurence(int wildCount) const;

  bool HasAnyCylinderLimit() const;
  int GetMaxSymbolCountOnCylinder(int cylinderIndex) const;

  std::string Name;
  velmora::SymbolType SymbolType = velmora::SymbolType::Classic;
  std::int32_t SymbolIndex = 0;  // its place in the slot's collection, which sets it
  std::int32_t MaxCount = -1;
  std::int32_t MaxCountPerCylinder = -1;
  std::int32_t MinCylinderIndex = -1;
  std::int32_t MaxCylinderIndex = -1;
  std::vector<CylinderLimit> PerCylinderLimit;  // go before MaxCountPerCylinder
  // Whether a wild's line multiplier also counts where the wild itself is what pays.
  bool WildMultiplySelfClassicWinOccurence = false;
  std::vector<SymbolOccurence> Occurences;
};
using SlotSymbolSettingId = SettingsID<SlotSymbolSettings>;

class SlotSymbolSettingCollection final : public SettingsCollectionOf<SlotSymbolSettings> {
  ENGINE_TYPE(SlotSymbolSettingCollection)
 public:
  std::vector<SlotSymbolSettingId> AllSymbolsIds() const;

 private:
  void OnInitialize() override;
};

}  // namespace velmora
