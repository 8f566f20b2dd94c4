/*
 * Lets animation data depend on where a ladder of multipliers stands. Each side of the comparison
 * picks the previous multiplier, the current one or a fixed value, and the two are compared by
 * their percentages. The ladder is looked up for each check, so the condition keeps no state of
 * its own.
 */
#include "framework/core/ConditionCompare.h"
#include "slots/features/ladder/WinMultiplierSequenceProvider.h"
#include "slots/reels/conditions/IAnimationCondition.h"

namespace velmora {
namespace {

enum class MultiplierType { Previous = 0, Current = 1, Exact = 2 };

struct MultiplierSelector {
  MultiplierType type = MultiplierType::Previous;
  // Read only for Exact; the other types ignore it.
  WinMultiplier value;

  WinMultiplier Select(const WinMultiplierSequenceProvider& ladder) const {
    if (type == MultiplierType::Exact) return value;
    return type == MultiplierType::Current ? ladder.GetCurrentMultiplier()
                                           : ladder.GetPreviousMultiplier();
  }
  void DescribeTo(engine::Fields& fields) {
    fields.Add("Type", type);
    fields.Add("Value", value);
  }
};

// Compares two steps of a ladder of multipliers.
class SlotWinMultiplierProviderValueCondition final
    : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(SlotWinMultiplierProviderValueCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    // A slot without a ladder never meets the condition, whichever comparison is set.
    const auto ladder = context.slotContext->Services().Get<WinMultiplierSequenceProvider>();
    return ladder && Compare(m_Condition, static_cast<double>(m_First.Select(*ladder).Percent),
                             static_cast<double>(m_Second.Select(*ladder).Percent));
  }
  // Both sides start as Previous, so the data must change at least one to compare different steps.
  MultiplierSelector m_First;
  ConditionCompare m_Condition = ConditionCompare::GREAT;
  MultiplierSelector m_Second;
};
ENGINE_DESCRIBE(SlotWinMultiplierProviderValueCondition) {
  fields.Add("First", m_First);
  fields.Add("Condition", m_Condition);
  fields.Add("Second", m_Second);
}

}  // namespace
}  // namespace velmora
