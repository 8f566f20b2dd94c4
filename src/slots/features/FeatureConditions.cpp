#include "engine/scene/EventList.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/core/ConditionCompare.h"
#include "framework/random/SeedRandom.h"
#include "framework/services/Locator.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/features/SlotFeatureNoBlockerCondition.h"
#include "slots/reels/conditions/IAnimationCondition.h"
#include "slots/reels/SlotAnimator.h"

// What animations of a slot ask about its feature game.
namespace velmora {

void SlotFeatureNoBlockerCondition::Initialize(engine::Ref<SimpleSlotContext> context) {
  m_Context = std::move(context);
}

bool SlotFeatureNoBlockerCondition::IsTrue() const {
  return !ISlotFeatureBlocker::IsAnyBlocked(m_Context->Services());
}

namespace {

using SlotCondition = AnimationCondition<SlotAnimationContext>;

class PureRandomCondition final : public SlotCondition {
  ENGINE_TYPE(PureRandomCondition)
  bool Holds(const SlotAnimationContext&) const override {
    return m_Random.Value() <= m_HitChancePercent / 100;
  }
  float m_HitChancePercent = 33.3f;
  mutable SeedRandom m_Random;
};
ENGINE_DESCRIBE(PureRandomCondition) { fields.Add("HitChancePercent", m_HitChancePercent); }

// Never holds before the first spin.
class SpinNumberCondition final : public SlotCondition {
  ENGINE_TYPE(SpinNumberCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    const ISpinData* spin = context.slotContext->CurrentSpin();
    return spin && Compare(m_Compare, spin->SpinNumber(), m_SpinNumber);
  }
  ConditionCompare m_Compare = ConditionCompare::GREAT;
  std::int32_t m_SpinNumber = 0;
};
ENGINE_DESCRIBE(SpinNumberCondition) {
  fields.Add("Compare", m_Compare);
  fields.Add("SpinNumber", m_SpinNumber);
}

// Never holds in a slot without a feature game.
class FeatureGameActiveCondition final : public SlotCondition {
  ENGINE_TYPE(FeatureGameActiveCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    ILocator& services = context.slotContext->Services();
    return services.Has<FeatureGameContext>() &&
           FeatureGameContext::IsAnyActive(services) == m_IsActive;
  }
  bool m_IsActive = true;
};
ENGINE_DESCRIBE(FeatureGameActiveCondition) { fields.Add("IsActive", m_IsActive); }

// The spin that is shown leads into a feature game.
class FeatureGameIsComingCondition final : public SlotCondition {
  ENGINE_TYPE(FeatureGameIsComingCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    return FeatureGameContext::IsAnyComing(context.slotContext->Services());
  }
};
ENGINE_DESCRIBE(FeatureGameIsComingCondition) {}

class FeatureGameExistsCondition final : public SlotCondition {
  ENGINE_TYPE(FeatureGameExistsCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    return context.slotContext->Services().Has<FeatureSlotModule>() == m_HasCondition;
  }
  bool m_HasCondition = true;
};
ENGINE_DESCRIBE(FeatureGameExistsCondition) { fields.Add("HasCondition", m_HasCondition); }

// Data names the class of the game's context.
class FeatureGameTypeCondition final : public AnimationCondition<FeatureGameAnimationContext> {
  ENGINE_TYPE(FeatureGameTypeCondition)
  bool Holds(const FeatureGameAnimationContext& context) const override {
    const FeatureGameContext& game = *context.featureGameContext;
    return engine::ClassName(game) == m_FeatureGameType;
  }
  std::string m_FeatureGameType;
};
ENGINE_DESCRIBE(FeatureGameTypeCondition) { fields.Add("FeatureGameType", m_FeatureGameType); }

// Changes how a symbol looks when somebody asks it to: it never plays by itself.
class FeatureGameVariantAnimatorComponent final : public engine::Component,
                                                  public ISlotAnimatorComponent {
  ENGINE_TYPE(FeatureGameVariantAnimatorComponent)
 public:
  bool ShouldPlay(const SlotAnimationContext&) const override { return false; }
  std::shared_ptr<AnimationCommand> GetAnimationTask(const SlotAnimationContext&) override {
    return engine::Make<CallbackCommand>(*this, [this] { m_FeatureGraphic.Emit(); });
  }

 private:
  engine::EventList m_FeatureGraphic;
};
ENGINE_DESCRIBE(FeatureGameVariantAnimatorComponent) {
  fields.Add("FeatureGraphic", m_FeatureGraphic.GetStoredCalls());
}

}  // namespace
}  // namespace velmora
