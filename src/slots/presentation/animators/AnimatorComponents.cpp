#include "engine/canvas/Label.h"
#include "engine/motion/TweenAnimator.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/PlayableAnimation.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/TweenAnimatorAnimationCommand.h"
#include "slots/reels/conditions/AggregatedConditionSetup.h"
#include "slots/reels/SlotAnimator.h"

// Single animations that templates of slots name, each with its own condition.
namespace velmora {
namespace {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

class ConditionalAnimator : public engine::Component, public ISlotAnimatorComponent {
 public:
  bool ShouldPlay(const SlotAnimationContext& context) const override {
    return m_Condition.IsTrue(context);
  }

 protected:
  void DescribeTo(engine::Fields& fields) { fields.Add("Condition", m_Condition); }

 private:
  AggregatedConditionSetup m_Condition;
};

class PlaySoundAnimatorComponent final : public ConditionalAnimator {
  ENGINE_TYPE(PlaySoundAnimatorComponent)
 public:
  Command GetAnimationTask(const SlotAnimationContext&) override {
    return m_Command = Make<PlayAudioActionAnimationCommand>(m_Action);
  }
  void ForceComplete() {
    if (m_Command) m_Command->ForceComplete();
  }

 private:
  AudioActionSettingsId m_Action;
  Command m_Command;
};
ENGINE_DESCRIBE(PlaySoundAnimatorComponent) {
  ConditionalAnimator::DescribeTo(fields);
  fields.Add("Action", m_Action);
}
ENGINE_OPERATION(PlaySoundAnimatorComponent, ForceComplete);

class TweenAnimatorComponent final : public ConditionalAnimator {
  ENGINE_TYPE(TweenAnimatorComponent)
  Command GetAnimationTask(const SlotAnimationContext& context) override {
    return Make<TweenAnimatorAnimationCommand>(m_Animator, AnimationSkipMode::FullySkippable,
                                               static_cast<float>(context.speedMultiplier));
  }
  engine::Ref<engine::TweenAnimator> m_Animator;
};
ENGINE_DESCRIBE(TweenAnimatorComponent) {
  ConditionalAnimator::DescribeTo(fields);
  fields.Add("Animator", m_Animator);
}

// A skip hurries the clip; it is not cut.
class HurriedAnimationCommand final : public AnimationCommand {
 public:
  HurriedAnimationCommand(engine::Ref<PlayableAnimation> animation, float speed, float speedUp)
      : m_Animation(std::move(animation)), m_Speed(speed), m_SpeedUp(speedUp) {}

  void ForceComplete() override {
    AnimationCommand::ForceComplete();
    if (m_SpeedUp <= 1) return;
    m_Speed *= m_SpeedUp;
    if (m_Animation) m_Animation->AdjustSpeed(m_Speed);
  }

 private:
  engine::Task<> PlayInternal() override {
    if (!m_Animation) co_return;
    const bool wasActive = m_Animation->GetNode().IsActive();
    m_Animation->GetNode().SetActive(true);
    co_await m_Animation->PlayAsync(std::clamp(m_Speed, 1.0f, 3.0f));
    if (m_Animation && !wasActive) m_Animation->GetNode().SetActive(false);
  }

  engine::Ref<PlayableAnimation> m_Animation;
  float m_Speed;
  float m_SpeedUp;
};

class PlayableAnimationAnimator final : public ConditionalAnimator {
  ENGINE_TYPE(PlayableAnimationAnimator)
  Command GetAnimationTask(const SlotAnimationContext& context) override {
    const int speed = m_SpeedUp > 1 ? context.speedMultiplier : 1;
    return Make<HurriedAnimationCommand>(m_Animation, static_cast<float>(speed), m_SpeedUp);
  }
  engine::Ref<PlayableAnimation> m_Animation;
  float m_SpeedUp = 2;
};
ENGINE_DESCRIBE(PlayableAnimationAnimator) {
  ConditionalAnimator::DescribeTo(fields);
  fields.Add("Animation", m_Animation);
  fields.Add("SpeedUp", m_SpeedUp);
}

class VeylEventAnimatorComponent final : public ConditionalAnimator {
  ENGINE_TYPE(VeylEventAnimatorComponent)
 public:
  Command GetAnimationTask(const SlotAnimationContext&) override {
    return Make<InvokeDelegateAnimationCommand>(
        *this, [this] { InvokeVeylEvent(); }, m_Delay);
  }
  void InvokeVeylEvent() { m_Events.Emit(); }

 private:
  engine::EventList m_Events;
  float m_Delay = 0;  // seconds, after the events
};
ENGINE_DESCRIBE(VeylEventAnimatorComponent) {
  ConditionalAnimator::DescribeTo(fields);
  fields.Add("Events", m_Events.GetStoredCalls());
  fields.Add("Delay", m_Delay);
}
ENGINE_OPERATION(VeylEventAnimatorComponent, InvokeVeylEvent);

// Writes what the symbol's win is multiplied by.
class WinDefinitionMultiplierAnimationComponent final : public engine::Component,
                                                        public ISlotAnimatorComponent {
  ENGINE_TYPE(WinDefinitionMultiplierAnimationComponent)
  bool ShouldPlay(const SlotAnimationContext& context) const override {
    return dynamic_cast<const SymbolSlotAnimationContext*>(&context);
  }
  Command GetAnimationTask(const SlotAnimationContext& context) override {
    const auto& symbol = dynamic_cast<const SymbolSlotAnimationContext&>(context);
    return Make<CallbackCommand>(*this, [this, multiplier = symbol.WinModificator()] {
      m_Text->SetText(m_TextPrefix + multiplier.ToText("0.##") + m_TextPostfix);
    });
  }
  engine::Ref<engine::Label> m_Text;
  std::string m_TextPrefix;
  std::string m_TextPostfix;
};
ENGINE_DESCRIBE(WinDefinitionMultiplierAnimationComponent) {
  fields.Add("MultiplierText", m_Text);
  fields.Add("TextPrefix", m_TextPrefix);
  fields.Add("TextPostfix", m_TextPostfix);
}

// Hides a symbol or shows it again.
class SymbolVisibilityAnimatorComponent final : public engine::Component,
                                                public ISlotAnimatorComponent {
  ENGINE_TYPE(SymbolVisibilityAnimatorComponent)
 public:
  bool ShouldPlay(const SlotAnimationContext& context) const override {
    const bool shows = m_ShowCondition.IsTrue(context);
    const bool hides = m_HideCondition.IsTrue(context);
    return m_IsVisible ? hides : shows;
  }
  Command GetAnimationTask(const SlotAnimationContext&) override {
    return Make<HurriedAnimationCommand>(m_IsVisible ? m_HideAnimation : m_ShowAnimation, 1.0f,
                                         2.0f);
  }
  // What the animations brought; events of theirs call these.
  void SetVisible() { m_IsVisible = true; }
  void SetHidden() { m_IsVisible = false; }

 private:
  AggregatedConditionSetup m_ShowCondition;
  engine::Ref<PlayableAnimation> m_ShowAnimation;
  AggregatedConditionSetup m_HideCondition;
  engine::Ref<PlayableAnimation> m_HideAnimation;
  bool m_IsVisible = true;
};
ENGINE_DESCRIBE(SymbolVisibilityAnimatorComponent) {
  fields.Add("ShowCondition", m_ShowCondition);
  fields.Add("ShowAnimation", m_ShowAnimation);
  fields.Add("HideCondition", m_HideCondition);
  fields.Add("HideAnimation", m_HideAnimation);
}
ENGINE_OPERATION(SymbolVisibilityAnimatorComponent, SetVisible);
ENGINE_OPERATION(SymbolVisibilityAnimatorComponent, SetHidden);

// Shows what the win that is told pays, together with an animation of its own.
class WinDefinitionWinAnimationComponent final : public engine::Component,
                                                 public ISlotAnimatorComponent {
  ENGINE_TYPE(WinDefinitionWinAnimationComponent)
 public:
  bool ShouldPlay(const SlotAnimationContext& context) const override {
    const auto* symbol = dynamic_cast<const SymbolSlotAnimationContext*>(&context);
    return symbol && symbol->activeWinDefinition &&
           symbol->activeWinDefinition->TotalWin().IsWin() && symbol->slotContext &&
           symbol->slotContext->CurrentSpin();
  }
  Command GetAnimationTask(const SlotAnimationContext& context) override {
    const auto& symbol = dynamic_cast<const SymbolSlotAnimationContext&>(context);
    const WinMultiplier win = symbol.activeWinDefinition->TotalWin();
    const auto show = [this, amount = context.slotContext->CurrentSpin()->GetWin(win)] {
      if (m_WinText) m_WinText->SetText(m_TextPrefix + amount.ToText() + m_TextPostfix);
      m_WinShowEvent.Emit();
    };
    const float speed = std::min(m_SpeedMultiplier, float(std::max(context.speedMultiplier, 1)));
    return Together({Make<CallbackCommand>(*this, show),
                     Make<HurriedAnimationCommand>(m_Animation, speed, m_SpeedMultiplier)});
  }

 private:
  engine::Ref<PlayableAnimation> m_Animation;
  engine::EventList m_WinShowEvent;
  engine::Ref<engine::Label> m_WinText;
  std::string m_TextPrefix;
  std::string m_TextPostfix;
  float m_SpeedMultiplier = 1;
};
ENGINE_DESCRIBE(WinDefinitionWinAnimationComponent) {
  fields.Add("Animation", m_Animation);
  fields.Add("WinShowEvent", m_WinShowEvent.GetStoredCalls());
  fields.Add("WinText", m_WinText);
  fields.Add("TextPrefix", m_TextPrefix);
  fields.Add("TextPostfix", m_TextPostfix);
  fields.Add("SpeedMultiplier", m_SpeedMultiplier);
}

}  // namespace
}  // namespace velmora
