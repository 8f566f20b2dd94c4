/*
 * Answers questions about the state of the whole slot, such as its animation phase, its speed, the
 * current win or the player's bet, and joins conditions into larger ones. Most take the plain
 * SlotAnimationContext and so can judge a moment of any kind. Some read only the fields of the
 * context; others go through slotContext to the current spin or to a service, and are false when
 * that is missing.
 */
#include <algorithm>

#include "framework/commands/CommandServiceBase.h"
#include "framework/core/ConditionCompare.h"
#include "framework/core/ConditionType.h"
#include "slots/reels/conditions/IAnimationCondition.h"
#include "slots/runtime/PlayerBetsService.h"

// Conditions on the slot as a whole.
namespace velmora {
namespace {

// Null when there is no current spin, which callers must check. The slotContext itself has to be
// set.
const ISpinData* CurrentSpin(const SlotAnimationContext& context) {
  return context.slotContext->CurrentSpin();
}

class CompositeContextCondition final : public engine::Object, public IAnimationCondition {
  ENGINE_TYPE(CompositeContextCondition)
 public:
  bool CanEvaluate(const SlotAnimationContext& context) const override {
    // All members must be able to judge the context, even when they are joined by Or. One that
    // asks about a reel thus makes the whole unfit for a context that isn't about a reel. An empty
    // list fits any context.
    return std::ranges::all_of(m_Conditions,
                               [&](const auto& c) { return c->CanEvaluate(context); });
  }
  bool IsTrue(const SlotAnimationContext& context) const override {
    const auto isTrue = [&](const auto& condition) { return condition->IsTrue(context); };
    // Members are asked in order until one settles the result. With an empty list, And gives true
    // and Or gives false.
    return m_ConditionType == ConditionType::And ? std::ranges::all_of(m_Conditions, isTrue)
                                                 : std::ranges::any_of(m_Conditions, isTrue);
  }

 private:
  ConditionType m_ConditionType = ConditionType::And;
  std::vector<std::shared_ptr<IAnimationCondition>> m_Conditions;
};
ENGINE_DESCRIBE(CompositeContextCondition) {
  fields.Add("ConditionType", m_ConditionType);
  fields.Add("Conditions", m_Conditions);
}

// The cast to the base context can't fail, so this one can be evaluated at any moment.
class AlwaysTrueAnimationCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(AlwaysTrueAnimationCondition)
  bool Holds(const SlotAnimationContext&) const override { return true; }
};
ENGINE_DESCRIBE(AlwaysTrueAnimationCondition) {}

class AnimationStateCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(AnimationStateCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    return context.animationPhase == m_Phase;
  }
  SlotAnimationPhase m_Phase = SlotAnimationPhase::SlotEnter;
};
ENGINE_DESCRIBE(AnimationStateCondition) { fields.Add("Phase", m_Phase); }

class AutoSpinStateCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(AutoSpinStateCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    // Compared, not just returned, so that data can ask for either state. By default it holds
    // while auto spin is off.
    return context.autoSpin == m_AutoSpin;
  }
  bool m_AutoSpin = false;
};
ENGINE_DESCRIBE(AutoSpinStateCondition) { fields.Add("AutoSpin", m_AutoSpin); }

class SlotSpeedMultiplierCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(SlotSpeedMultiplierCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    // Only the exact speed counts: a condition for 2 doesn't hold at 3.
    return context.speedMultiplier == m_SpeedMultiplier;
  }
  std::int32_t m_SpeedMultiplier = 1;
};
ENGINE_DESCRIBE(SlotSpeedMultiplierCondition) { fields.Add("SpeedMultiplier", m_SpeedMultiplier); }

class AnimationWinTypeCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(AnimationWinTypeCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    const ISpinData* spin = CurrentSpin(context);
    // The test for a spin comes first, since the rest reads from it. The type must match exactly,
    // while the multiplier may be m_From or more.
    return spin && spin->WinType() == m_WinType && spin->Result()->winMultiplier >= m_From;
  }
  SlotWinType m_WinType = SlotWinType::NoWin;
  WinMultiplier m_From;  // the least that the win must be
};
ENGINE_DESCRIBE(AnimationWinTypeCondition) {
  fields.Add("WinType", m_WinType);
  fields.Add("From", m_From);
}

class SlotWinDefinitionCountCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(SlotWinDefinitionCountCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    const ISpinData* spin = CurrentSpin(context);
    // The size is cast to int to be compared with the signed m_Count. Without a spin the answer is
    // false, which differs from a spin with 0 wins: that one meets the default of at least 0.
    return spin &&
           Compare(m_Condition, static_cast<int>(spin->Result()->winDefinitions.size()), m_Count);
  }
  std::int32_t m_Count = 0;
  ConditionCompare m_Condition = ConditionCompare::GREAT_EQUALS;
};
ENGINE_DESCRIBE(SlotWinDefinitionCountCondition) {
  fields.Add("Count", m_Count);
  fields.Add("Condition", m_Condition);
}

// A popup shows, or waits to, that nothing may disturb.
class ImportantCommandRunningCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(ImportantCommandRunningCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    // Looked up each time it is asked. Where the service isn't there, nothing counts as running.
    const auto commands = context.slotContext->Services().Get<WaitForAllImportantCommands>();
    return commands && commands->MustWait();
  }
};
ENGINE_DESCRIBE(ImportantCommandRunningCondition) {}

// Above what the player's level has unlocked.
class IsCurrentBetOverBet final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(IsCurrentBetOverBet)
  bool Holds(const SlotAnimationContext& context) const override {
    // Without the bets service no bet counts as too high.
    const auto bets = context.slotContext->Services().Get<PlayerBetsService>();
    return bets && bets->IsCurrentBetOverBet();
  }
};
ENGINE_DESCRIBE(IsCurrentBetOverBet) {}

}  // namespace
}  // namespace velmora
