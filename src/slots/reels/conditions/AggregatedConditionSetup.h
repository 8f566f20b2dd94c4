#pragma once

#include "framework/core/ConditionType.h"
#include "framework/settings/SettingsID.h"

namespace velmora {

class ConditionSettings;
struct SlotAnimationContext;
using ConditionSettingsId = SettingsID<ConditionSettings>;

// When something plays: one condition, or several joined by And or Or. Where data gives none, it
// always does.
struct AggregatedConditionSetup {
  struct ConditionSetupValue {
    ConditionSettingsId Condition;
    bool Value = true;  // what the condition must say

    bool Holds(const SlotAnimationContext& context) const;
    // From just the condition's id.
    static std::optional<ConditionSetupValue> Parse(std::string_view text);
    void DescribeTo(engine::Fields& fields);
  };

  // Asks in order, up to the one that decides. One that can't judge this kind of context is logged
  // and passed over.
  bool IsTrue(const SlotAnimationContext& context) const;
  void DescribeTo(engine::Fields& fields);

  bool Multi = false;  // Conditions count, not Condition
  velmora::ConditionType ConditionType = velmora::ConditionType::And;
  ConditionSetupValue Condition;
  std::vector<ConditionSetupValue> Conditions;
};

}  // namespace velmora
