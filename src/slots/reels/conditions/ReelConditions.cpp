/*
 * Answers questions about spinning reels: the phase of the spin, the place of a reel, how near it
 * is to its stop and how many symbols of a type have come. AnimationCondition casts the context
 * first, so each Holds gets the kind it needs. Conditions on a reel's progress look up its tracker
 * and are false without one. Those that count symbols share one base, which checks the grid and
 * compares, and add only their way of counting.
 */
#include "framework/core/ConditionCompare.h"
#include "slots/reels/conditions/IAnimationCondition.h"
#include "slots/reels/conditions/SymbolCounts.h"

// Conditions on the reels while they spin.
namespace velmora {
namespace {

// Null for an index outside the list, so callers test the result instead of the index. With five
// trackers, 0 to 4 find one, while -1 and 5 don't. The pointer leads into the context's own list
// and must not outlive it.
const ReelSpinPhasesTracker* FindTracker(const SlotAnimationContext& context, int reel) {
  const auto& trackers = context.reelsSpinPhaseTrackers;
  return reel >= 0 && reel < static_cast<int>(trackers.size()) ? &trackers[reel] : nullptr;
}

class AnimationSpinPhaseCondition final : public AnimationCondition<SlotSpinAnimationContext> {
  ENGINE_TYPE(AnimationSpinPhaseCondition)
  bool Holds(const SlotSpinAnimationContext& context) const override {
    // Both are needed: a matching spinPhase counts only while the animation as a whole is in its
    // Spin phase.
    return context.animationPhase == SlotAnimationPhase::Spin && context.spinPhase == m_SpinPhase;
  }
  SpinPhase m_SpinPhase = SpinPhase::Start;
};
ENGINE_DESCRIBE(AnimationSpinPhaseCondition) { fields.Add("SpinPhase", m_SpinPhase); }

class ReelIndexCondition final : public AnimationCondition<CylinderSlotAnimationContext> {
  ENGINE_TYPE(ReelIndexCondition)
  bool Holds(const CylinderSlotAnimationContext& context) const override {
    // The reel's index is the left side of the comparison and m_Index the right one. With the
    // defaults only reel 0 passes.
    return Compare(m_Compare, context.index, m_Index);
  }
  std::int32_t m_Index = 0;
  ConditionCompare m_Compare = ConditionCompare::EQUALS;
};
ENGINE_DESCRIBE(ReelIndexCondition) {
  fields.Add("Index", m_Index);
  fields.Add("Compare", m_Compare);
}

// Any reel can ask whether a certain one has stopped.
class CylinderSpinFinishedCondition final
    : public AnimationCondition<CylinderSlotAnimationContext> {
  ENGINE_TYPE(CylinderSpinFinishedCondition)
  bool Holds(const CylinderSlotAnimationContext& context) const override {
    const auto* tracker = FindTracker(context, m_Index);
    return tracker && tracker->HasEntered(SpinPhase::End);
  }
  std::int32_t m_Index = 0;
};
ENGINE_DESCRIBE(CylinderSpinFinishedCondition) { fields.Add("Index", m_Index); }

class ReelNextToStopCondition final : public AnimationCondition<CylinderSlotAnimationContext> {
  ENGINE_TYPE(ReelNextToStopCondition)
  bool Holds(const CylinderSlotAnimationContext& context) const override {
    // Asks about the context's own reel, not about one that the data picks.
    const auto* tracker = FindTracker(context, context.index);
    return tracker && tracker->isReelNextToStop;
  }
};
ENGINE_DESCRIBE(ReelNextToStopCondition) {}

class CylinderHasModifiedTimeToStop final
    : public AnimationCondition<CylinderSlotAnimationContext> {
  ENGINE_TYPE(CylinderHasModifiedTimeToStop)
  bool Holds(const CylinderSlotAnimationContext& context) const override {
    const auto* tracker = FindTracker(context, context.index);
    return tracker && tracker->hasModifiedStopTime;
  }
};
ENGINE_DESCRIBE(CylinderHasModifiedTimeToStop) {}

// Base of the conditions on how often a type of symbol shows on some reels.
class ReelSymbolCountCondition : public AnimationCondition<CylinderSlotAnimationContext> {
 public:
  // Each derived class has to call this from its own description; otherwise the data can't set
  // these three fields and they keep their defaults.
  void DescribeTo(engine::Fields& fields) {
    fields.Add("Type", m_Type);
    fields.Add("Count", m_Count);
    fields.Add("Compare", m_Compare);
  }

 protected:
  // Holds calls this only once there is a grid and context.index lies on it, so an override can
  // rely on both.
  virtual int GetCount(const CylinderSlotAnimationContext& context, SymbolType type) const = 0;

  bool Holds(const CylinderSlotAnimationContext& context) const override {
    const SymbolGrid* grid = CurrentGrid(context);
    // A missing grid or a reel outside it gives false. Without this check a count of 0 could still
    // meet the comparison, as it does with the default m_Count of 0.
    return grid && context.index >= 0 && context.index < grid->Width() &&
           Compare(m_Compare, GetCount(context, m_Type), m_Count);
  }

 private:
  SymbolType m_Type = SymbolType::None;
  std::int32_t m_Count = 0;
  ConditionCompare m_Compare = ConditionCompare::GREAT_EQUALS;
};

class SymbolTypeOccurenceInReelCondition final : public ReelSymbolCountCondition {
  ENGINE_TYPE(SymbolTypeOccurenceInReelCondition)
  int GetCount(const CylinderSlotAnimationContext& context, SymbolType type) const override {
    return GetSymbolTypeOccurrenceCountInReel(context, context.index, type);
  }
};
ENGINE_DESCRIBE(SymbolTypeOccurenceInReelCondition) {
  ReelSymbolCountCondition::DescribeTo(fields);
}

// On the reels to the left.
class SymbolTypeCountUntilCurrentCylinder final : public ReelSymbolCountCondition {
  ENGINE_TYPE(SymbolTypeCountUntilCurrentCylinder)
  int GetCount(const CylinderSlotAnimationContext& context, SymbolType type) const override {
    int count = 0;
    // The current reel is left out. For index 3 this adds up reels 0, 1 and 2; for index 0 the
    // count is 0, which is still compared with m_Count.
    for (int reel = 0; reel < context.index; ++reel) {
      count += GetSymbolTypeOccurrenceCountInReel(context, reel, type);
    }
    return count;
  }
};
ENGINE_DESCRIBE(SymbolTypeCountUntilCurrentCylinder) {
  ReelSymbolCountCondition::DescribeTo(fields);
}

// On the reels that have come so far in this spin.
class SymbolTypeOccurenceAtSpinPhaseCondidition final : public ReelSymbolCountCondition {
  ENGINE_TYPE(SymbolTypeOccurenceAtSpinPhaseCondidition)
  int GetCount(const CylinderSlotAnimationContext& context, SymbolType type) const override {
    return GetSymbolTypeOccurenceCountAtPhase(context, type, m_SpinPhaseTrigger);
  }
  bool Holds(const CylinderSlotAnimationContext& context) const override {
    // Without trackers it can't be told how far the reels have come, so the answer is false, even
    // where a count of 0 would be enough. The base then does its own checks on the grid.
    return !context.reelsSpinPhaseTrackers.empty() && ReelSymbolCountCondition::Holds(context);
  }
  // How far a reel must have come for its symbols to count.
  SpinPhase m_SpinPhaseTrigger = SpinPhase::End;
};
ENGINE_DESCRIBE(SymbolTypeOccurenceAtSpinPhaseCondidition) {
  ReelSymbolCountCondition::DescribeTo(fields);
  fields.Add("SpinPhaseTrigger", m_SpinPhaseTrigger);
}

}  // namespace
}  // namespace velmora
