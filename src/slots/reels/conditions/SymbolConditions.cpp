/*
 * Judges one symbol from the context handed to Holds. The simplest conditions pass on a flag or a
 * call and have no settings; the others measure a number and hand it to Compare, with the measured
 * value first and the setting second. Nothing is kept between calls, so the answer depends only on
 * the context and the described fields.
 */
#include <algorithm>

#include "framework/core/ConditionCompare.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/conditions/IAnimationCondition.h"

// Conditions on one symbol and the wins that it is part of.
namespace velmora {
namespace {

using SymbolCondition = AnimationCondition<SymbolSlotAnimationContext>;

class IsVisibleSymbolCondition final : public SymbolCondition {
  ENGINE_TYPE(IsVisibleSymbolCondition)
  bool Holds(const SymbolSlotAnimationContext& context) const override { return context.isVisible; }
};
ENGINE_DESCRIBE(IsVisibleSymbolCondition) {}

class IsWinningSymbolCondition final : public SymbolCondition {
  ENGINE_TYPE(IsWinningSymbolCondition)
  bool Holds(const SymbolSlotAnimationContext& context) const override {
    return context.IsWinSymbol();
  }
};
ENGINE_DESCRIBE(IsWinningSymbolCondition) {}

class SymbolSoundCondition final : public SymbolCondition {
  ENGINE_TYPE(SymbolSoundCondition)
  bool Holds(const SymbolSlotAnimationContext& context) const override { return context.withSound; }
};
ENGINE_DESCRIBE(SymbolSoundCondition) {}

class SymbolMultiplierCondition final : public SymbolCondition {
  ENGINE_TYPE(SymbolMultiplierCondition)
  bool Holds(const SymbolSlotAnimationContext& context) const override {
    // Only the Percent parts are compared. With the defaults, GREAT and ONE, a symbol whose
    // multiplier is exactly ONE does not pass.
    return Compare(m_Condition, static_cast<double>(context.WinModificator().Percent),
                   static_cast<double>(m_Multiplier.Percent));
  }
  WinMultiplier m_Multiplier = WinMultiplier::ONE;
  ConditionCompare m_Condition = ConditionCompare::GREAT;
};
ENGINE_DESCRIBE(SymbolMultiplierCondition) {
  fields.Add("Multiplier", m_Multiplier);
  fields.Add("Condition", m_Condition);
}

// How many symbols the win has that is shown at the moment.
class WinLineOccurrencesCondition final : public SymbolCondition {
  ENGINE_TYPE(WinLineOccurrencesCondition)
  bool Holds(const SymbolSlotAnimationContext& context) const override {
    const WinDefinition* win = context.activeWinDefinition;
    // With no win shown the answer is false whatever the operator, even where a count of 0 would
    // pass. A win of 4 cells with Count 3 compares 4 to 3.
    return win && Compare(m_Condition, static_cast<int>(win->winningSymbols.size()), m_Count);
  }
  std::int32_t m_Count = 0;
  ConditionCompare m_Condition = ConditionCompare::GREAT_EQUALS;
};
ENGINE_DESCRIBE(WinLineOccurrencesCondition) {
  fields.Add("Count", m_Count);
  fields.Add("Condition", m_Condition);
}

// How many of the symbols that win together with this one are of a certain kind.
class SymbolWithOtherSymbolOccurrencesInWinDefinitionCondition final : public SymbolCondition {
  ENGINE_TYPE(SymbolWithOtherSymbolOccurrencesInWinDefinitionCondition)
  bool Holds(const SymbolSlotAnimationContext& context) const override {
    int count = 0;
    if (m_ActiveWinDefinitionOnly) {
      if (!context.activeWinDefinition) return false;
      count = CountIn(*context.activeWinDefinition, context);
    } else {
      for (const WinDefinition* win : context.winDefinitions) {
        // The best single win counts, not the sum: wins with 2 and 3 matching cells give 3. No
        // wins leave 0, which still goes to Compare, so Count 0 with GREAT_EQUALS passes here,
        // while the branch above is false without an active win.
        count = std::max(count, CountIn(*win, context));
      }
    }
    return Compare(m_Compare, count, m_Count);
  }
  // Reads each winning cell from the result's grid and turns the grid's index into the id that
  // m_Symbols holds. The context's own symbol is counted too if it is in the win and on the list.
  // An empty list gives 0.
  int CountIn(const WinDefinition& win, const SymbolSlotAnimationContext& context) const {
    const SlotSettings& slot = context.slotContext->GetSlotSettings();
    return static_cast<int>(std::ranges::count_if(win.winningSymbols, [&](SymbolCoordinates cell) {
      const SlotSymbolSettingId symbol = slot.GetSymbolId(context.result->grid->GetSymbol(cell));
      return std::ranges::find(m_Symbols, symbol) != m_Symbols.end();
    }));
  }

  std::vector<SlotSymbolSettingId> m_Symbols;
  ConditionCompare m_Compare = ConditionCompare::GREAT_EQUALS;
  std::int32_t m_Count = 0;
  bool m_ActiveWinDefinitionOnly = false;
};
ENGINE_DESCRIBE(SymbolWithOtherSymbolOccurrencesInWinDefinitionCondition) {
  fields.Add("Symbols", m_Symbols);
  fields.Add("Compare", m_Compare);
  fields.Add("Count", m_Count);
  fields.Add("ActiveWinDefinitionOnly", m_ActiveWinDefinitionOnly);
}

}  // namespace
}  // namespace velmora
