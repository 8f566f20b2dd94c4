#pragma once

#include "framework/core/ICondition.h"
#include "framework/settings/SettingsID.h"
#include "slots/presentation/AnimationContexts.h"

namespace velmora {

using IAnimationCondition = IContextCondition<SlotAnimationContext>;

// A question about the moment for which an animation is made, which settings and templates name:
// a reel's speed, the waits between its stops or a symbol's glow depend on it.
class ConditionSettings final : public SettingObject {
  ENGINE_TYPE(ConditionSettings)
 public:
  bool Evaluate(const SlotAnimationContext& context) const;

  std::shared_ptr<IAnimationCondition> Condition;
};
using ConditionSettingsId = SettingsID<ConditionSettings>;

}  // namespace velmora
