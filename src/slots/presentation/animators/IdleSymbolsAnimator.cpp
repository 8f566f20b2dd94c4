#include <random>

#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/LoopedAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/presentation/SlotAnimator.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {
namespace {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

// While nobody plays, now and then one symbol stirs, if it has an animation for that.
class IdleSymbolsAnimator final : public engine::Component, public ISlotAnimatorComponent {
  ENGINE_TYPE(IdleSymbolsAnimator)

  bool ShouldPlay(const SlotAnimationContext& context) const override {
    return m_SlotWidget && context.animationPhase == SlotAnimationPhase::Idle;
  }
  Command GetAnimationTask(const SlotAnimationContext& context) override {
    return Make<LoopedAnimationCommand>([this, context]() -> Command {
      std::uniform_real_distribution<float> seconds(m_LeastPause, m_MostPause);
      return Make<SequenceAnimationCommand>(
          AnimationCommands{Make<DelayAnimationCommand>(seconds(m_Random)), StirOne(context)});
    });
  }

  Command StirOne(const SlotAnimationContext& context) {
    const auto [reels, rows] = context.slotContext->GetSlotSettings().SlotLayout.Size;
    const SymbolCoordinates cell = {std::uniform_int_distribution(0, reels - 1)(m_Random),
                                    std::uniform_int_distribution(0, rows - 1)(m_Random)};
    const auto symbol = m_SlotWidget->GetSymbolWidget(cell);
    if (!symbol) return nullptr;
    return symbol->GetAnimationTask(SymbolSlotAnimationContext(context, cell, nullptr));
  }

  engine::Ref<SimpleSlotWidget> m_SlotWidget;
  float m_LeastPause = 5;  // seconds
  float m_MostPause = 8;
  std::minstd_rand m_Random{std::random_device()()};
};
ENGINE_DESCRIBE(IdleSymbolsAnimator) {
  fields.Add("SlotWidget", m_SlotWidget);
  fields.Add("LeastPause", m_LeastPause);
  fields.Add("MostPause", m_MostPause);
}

}  // namespace
}  // namespace velmora
