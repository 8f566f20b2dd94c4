#pragma once

#include "framework/core/CheckRange.h"
#include "framework/core/SerializedCondition.h"
#include "framework/settings/SettingObject.h"
#include "slots/outcome/SlotComponents.h"

namespace velmora {

class IRandom;

enum class SlotWinKind { None = 0, WinMultiplier = 1, FeatureGame = 2 };

// An outcome that a scripted win may force.
class WinTypeBase : public engine::Object {
 public:
  void DescribeTo(engine::Fields& fields);

  virtual SlotWinKind Kind() const = 0;
  // Settles what is still open, before the outcome is handed to who delivers it.
  virtual void PreActivate(const ISlotWinListProvider& winListProvider, IRandom& random) {}

  float Weight = 1;
};

// A win of a certain size: one of the slot's, near to a random number in the range.
class WinTypeMultiplier final : public WinTypeBase {
  ENGINE_TYPE(WinTypeMultiplier)
 public:
  SlotWinKind Kind() const override { return SlotWinKind::WinMultiplier; }
  void PreActivate(const ISlotWinListProvider& winListProvider, IRandom& random) override;
  void OnRead() { CheckRange(m_MultiplierFrom, m_MultiplierTo); }

  WinMultiplier m_MultiplierFrom;  // both ends belong to the range
  WinMultiplier m_MultiplierTo;
  WinMultiplier multiplier;  // what PreActivate chose
};

// The start of a feature game.
class WinTypeFeatureGame final : public WinTypeBase {
  ENGINE_TYPE(WinTypeFeatureGame)
 public:
  SlotWinKind Kind() const override { return SlotWinKind::FeatureGame; }
};

// While the condition holds, one of the outcomes is forced, by weight. No condition always holds.
struct ScriptedWinConfig {
  bool Enabled = true;
  std::shared_ptr<SerializedCondition> Condition;
  std::vector<std::shared_ptr<WinTypeBase>> WinTypes;

  void DescribeTo(engine::Fields& fields);
};

// Moments of a player's history at which the game gives a win of its own accord. The first that
// fits counts.
class ScriptedWinSettings final : public SettingObject {
  ENGINE_TYPE(ScriptedWinSettings)
 public:
  std::vector<ScriptedWinConfig> ScriptedWins;
};

}  // namespace velmora
