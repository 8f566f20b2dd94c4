#pragma once

#include "engine/time/TimeSpan.h"
#include "framework/core/ConditionCompare.h"
#include "framework/core/SerializedCondition.h"
#include "slots/outcome/SlotWinType.h"
#include "slots/runtime/scripted/EvalRngValue.h"

// Conditions on the player's spins, as settings store them.
namespace velmora {

// Which spins are counted.
enum class SpinCountType {
  Total = 0,            // all
  Session = 1,          // since the game was started
  CurrentSlot = 2,      // since the slot was entered
  LastFeatureGame = 3,  // since the last one in a feature game
};

class SpinCountSerializedCondition final : public SerializedCondition {
  ENGINE_TYPE(SpinCountSerializedCondition)
 public:
  std::shared_ptr<ICondition> CreateInstance() const override;

  SpinCountType m_SpinCountType = SpinCountType::Session;
  ConditionCompare m_Compare = ConditionCompare::GREAT_EQUALS;
  std::shared_ptr<EvalInt> m_SpinCount = std::make_shared<EvalInt>();
};

// Spins since a win of that type or a larger one.
class SpinsSinceWinTypeSerializedCondition final : public SerializedCondition {
  ENGINE_TYPE(SpinsSinceWinTypeSerializedCondition)
 public:
  std::shared_ptr<ICondition> CreateInstance() const override;

  SlotWinType m_WinType = SlotWinType::MegaWin;
  ConditionCompare m_Compare = ConditionCompare::GREAT_EQUALS;
  std::shared_ptr<EvalInt> m_SpinCountSince = std::make_shared<EvalInt>();
};

// How many scripted wins the player has had.
class ScriptedWinCountSerializedCondition final : public SerializedCondition {
  ENGINE_TYPE(ScriptedWinCountSerializedCondition)
 public:
  std::shared_ptr<ICondition> CreateInstance() const override;

  std::int32_t m_Count = 0;
  ConditionCompare m_Compare = ConditionCompare::GREAT;
};

// The last scripted win is at least so long ago.
class LastScriptedWinTimeSerializedCondition final : public SerializedCondition {
  ENGINE_TYPE(LastScriptedWinTimeSerializedCondition)
 public:
  std::shared_ptr<ICondition> CreateInstance() const override;

  engine::TimeSpan m_TimeFromLastWin;
};

}  // namespace velmora
