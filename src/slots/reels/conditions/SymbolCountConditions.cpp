/*
 * Compares how often the current spin's grid shows a symbol or a type with a number. Some
 * conditions count and leave the verdict to Compare with a Count from the settings; the scatter
 * conditions share a base that takes the wanted number from the slot's feature and asks them just
 * for their count. Counts by type come from the SymbolCounts helpers, counts of one symbol are
 * made here. Without a current spin each condition is false.
 */
#include "framework/core/ConditionCompare.h"
#include "slots/outcome/ISlotModuleWithStartingPrototype.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/conditions/IAnimationCondition.h"
#include "slots/reels/conditions/SymbolCounts.h"
#include "slots/runtime/SlotContext.h"

// Conditions on how often the grid shows a symbol.
namespace velmora {
namespace {

class SymbolTypeOccurenceCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(SymbolTypeOccurenceCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    // The helper gives 0 both for a missing grid and for a grid without such symbols, so the grid
    // is tested first. Otherwise Count 0 with GREAT_EQUALS would pass before any spin.
    return CurrentGrid(context) &&
           Compare(m_Compare, GetSymbolTypeOccurenceCount(context, m_Type), m_Count);
  }
  SymbolType m_Type = SymbolType::None;
  std::int32_t m_Count = 0;
  ConditionCompare m_Compare = ConditionCompare::GREAT_EQUALS;
};
ENGINE_DESCRIBE(SymbolTypeOccurenceCondition) {
  fields.Add("Type", m_Type);
  fields.Add("Count", m_Count);
  fields.Add("Compare", m_Compare);
}

class SymbolOccurenceCountCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(SymbolOccurenceCountCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    const SymbolGrid* grid = CurrentGrid(context);
    if (!grid) return false;
    // The grid stores indices, not ids, so the id is translated once before the reels are
    // searched.
    const int symbol = context.slotContext->GetSlotSettings().GetSymbolIndex(m_Symbol);
    // A limit above the width is cut to it, so that Cylinder is asked only for reels that exist.
    // On 5 reels, 2 counts reels 0 and 1, 8 counts all five, and 0 counts none and compares 0.
    const int reels = m_MaxCylinder < 0 ? grid->Width() : std::min(m_MaxCylinder, grid->Width());
    int count = 0;
    for (int reel = 0; reel < reels; ++reel) {
      count += static_cast<int>(std::ranges::count(grid->Cylinder(reel), symbol));
    }
    return Compare(m_Compare, count, m_Count);
  }
  SlotSymbolSettingId m_Symbol;
  std::int32_t m_Count = 0;
  ConditionCompare m_Compare = ConditionCompare::GREAT_EQUALS;
  std::int32_t m_MaxCylinder = -1;  // so many reels from the left count; -1: all
};
ENGINE_DESCRIBE(SymbolOccurenceCountCondition) {
  fields.Add("Symbol", m_Symbol);
  fields.Add("Count", m_Count);
  fields.Add("Compare", m_Compare);
  fields.Add("MaxCylinder", m_MaxCylinder);
}

class OccurrenceOfSymbolCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(OccurrenceOfSymbolCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    const ISpinData* spin = context.slotContext->CurrentSpin();
    if (!spin) return false;
    const SpinResult& result = *spin->Result();
    const int symbol = context.slotContext->GetSlotSettings().GetSymbolIndex(m_SymbolId);
    int count = 0;
    for (const SymbolCoordinates cell : result.grid->GetSymbolCoordinates(symbol)) {
      const bool wins = result.GetWinSymbolsCoordinates().Contains(cell);
      // With the check on, a cell counts when its winning state equals m_IsWinSymbol: of 3 cells
      // with 2 in wins, true gives 2 and false gives 1. With the check off, all 3 count.
      if (!m_CheckIfPartOfWinDefinitions || wins == m_IsWinSymbol) ++count;
    }
    return Compare(m_Compare, count, m_Count);
  }
  SlotSymbolSettingId m_SymbolId;
  ConditionCompare m_Compare = ConditionCompare::GREAT;
  std::int32_t m_Count = 0;
  bool m_CheckIfPartOfWinDefinitions = false;  // counts only cells that win, or that don't
  // Has no effect while m_CheckIfPartOfWinDefinitions is false.
  bool m_IsWinSymbol = false;
};
ENGINE_DESCRIBE(OccurrenceOfSymbolCondition) {
  fields.Add("SymbolId", m_SymbolId);
  fields.Add("Compare", m_Compare);
  fields.Add("Count", m_Count);
  fields.Add("CheckIfPartOfWinDefinitions", m_CheckIfPartOfWinDefinitions);
  fields.Add("IsWinSymbol", m_IsWinSymbol);
}

// Base of the conditions on how many scatters the slot's feature game still lacks.
class FeatureScatterCondition : public AnimationCondition<SlotAnimationContext> {
 public:
  // A subclass must call this from its own ENGINE_DESCRIBE, or DeltaCount is missing from its
  // fields.
  void DescribeTo(engine::Fields& fields) { fields.Add("DeltaCount", m_DeltaCount); }

 protected:
  // The number to weigh against the feature's minimum. Holds asks for it only after it has found a
  // feature and a grid.
  virtual int GetCount(const SlotAnimationContext& context) const = 0;

 private:
  bool Holds(const SlotAnimationContext& context) const final {
    const auto* feature = FindFeature(context.slotContext->GetSlotSettings());
    if (!feature || !CurrentGrid(context)) return false;
    const int wanted = IsInFreeSpins(context) ? feature->GetExtensionMinTriggerSymbolsCount()
                                              : feature->GetStartPrototypeMinTriggerSymbolsCount();
    // If the feature needs 3, the default delta of -1 makes this hold from 2 scatters on, and
    // still at 3 or more. A delta of 0 waits for the full number.
    return GetCount(context) >= wanted + m_DeltaCount;
  }
  // Also in the last one.
  static bool IsInFreeSpins(const SlotAnimationContext& context) {
    const auto* slot = dynamic_cast<const SimpleSlotContext*>(context.slotContext.Get());
    // Another kind of context makes the cast null and counts as not being in free spins.
    return slot && !slot->freeSpinSources.empty();
  }
  // The first child module that implements the interface wins; later ones are not looked at. Null
  // when the slot has no modules or none fits, and then Holds is false.
  static const ISlotModuleWithStartingPrototype* FindFeature(const SlotSettings& slot) {
    if (!slot.Modules) return nullptr;
    for (const auto& module : slot.Modules->GetChildren()) {
      if (auto* feature = dynamic_cast<ISlotModuleWithStartingPrototype*>(module.get())) {
        return feature;
      }
    }
    return nullptr;
  }

  std::int32_t m_DeltaCount = -1;
};

class RelativeScatterSymbolCountForFeature final : public FeatureScatterCondition {
  ENGINE_TYPE(RelativeScatterSymbolCountForFeature)
  int GetCount(const SlotAnimationContext& context) const override {
    return GetSymbolTypeOccurenceCount(context, SymbolType::Scatter);
  }
};
ENGINE_DESCRIBE(RelativeScatterSymbolCountForFeature) {
  FeatureScatterCondition::DescribeTo(fields);
}

// Only scatters on reels that have come so far in this spin.
class RelativeScatterSymbolCountForFeatureAtSpinPhaseCondition final
    : public FeatureScatterCondition {
  ENGINE_TYPE(RelativeScatterSymbolCountForFeatureAtSpinPhaseCondition)
  int GetCount(const SlotAnimationContext& context) const override {
    // Reels that have not entered the phase add nothing, so the condition can turn true partway
    // through a spin.
    return GetSymbolTypeOccurenceCountAtPhase(context, SymbolType::Scatter, m_SpinPhaseTrigger);
  }
  SpinPhase m_SpinPhaseTrigger = SpinPhase::PrototypeStart;
};
ENGINE_DESCRIBE(RelativeScatterSymbolCountForFeatureAtSpinPhaseCondition) {
  FeatureScatterCondition::DescribeTo(fields);
  fields.Add("SpinPhaseTrigger", m_SpinPhaseTrigger);
}

}  // namespace
}  // namespace velmora
