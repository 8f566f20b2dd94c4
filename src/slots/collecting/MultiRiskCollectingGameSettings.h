#pragma once

#include "slots/collecting/ScreenCollectingGameSettings.h"

namespace velmora {

enum class CollectingItemType { Win = 0, Lose = 1 };

// What a pick does to the levels that are kept from game to game.
enum class CollectingItemLevelCollectAction { None = 0, TryLevelUpSelf = 1, FullReset = 2 };

struct CollectingItemLevel {
  WinMultiplier Multiplier;
  float Weight = 1;
  CollectingItemType Type = CollectingItemType::Win;
  CollectingItemLevelCollectAction CollectAction = CollectingItemLevelCollectAction::TryLevelUpSelf;

  void DescribeTo(engine::Fields& fields);
};

// A house of the city, from its first level to its last.
struct CollectingItemConfig {
  std::vector<CollectingItemLevel> Levels;

  void DescribeTo(engine::Fields& fields) { fields.Add("Levels", Levels); }
};

// A row of houses, of which one is drawn.
struct WheelCollectingTierConfig {
  std::vector<CollectingItemConfig> Items;

  void DescribeTo(engine::Fields& fields) { fields.Add("Items", Items); }
};

// The houses of a game that doesn't leave them to chance, row by row. Those left out are drawn.
struct WheelCollectingLevelDrivenScriptedWin {
  std::int32_t GamePlayed = 0;  // games finished before it
  std::vector<std::int32_t> WinIndices;

  void DescribeTo(engine::Fields& fields);
};

// A ladder of rows: each pick multiplies the coins of the meter or loses them.
class MultiRiskCollectingGameSettings final : public ScreenCollectingGameSettings {
  ENGINE_TYPE(MultiRiskCollectingGameSettings)
 public:
  std::shared_ptr<ISlotModule> CreateModule(const SlotSettings& slotSettings,
                                            std::optional<std::int32_t> seed) const override;

  std::vector<WheelCollectingLevelDrivenScriptedWin> ScriptedWins;
  std::vector<WheelCollectingTierConfig> AllMultiplierTiers;

 private:
  void Check(const SlotSettings& slotSettings) const;
};

}  // namespace velmora
