#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Node.h"
#include "framework/animation/AnimationItems.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/TweenAnimatorAnimationCommand.h"
#include "slots/presentation/effects/WinAmounts.h"
#include "slots/reels/AnimationContexts.h"

// What templates let symbols do when they win and burst.
namespace velmora {
namespace {

using Command = std::shared_ptr<AnimationCommand>;

// Tweens that keep the pace of the slot.
class PlayPacedTweenerAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(PlayPacedTweenerAnimationItem)
  Command GetAnimationTask(const AnimationContext& context) const override {
    const auto* slot = dynamic_cast<const SlotAnimationContext*>(&context);
    return engine::Make<TweenAnimatorAnimationCommand>(
        m_TweenAnimator, AnimationSkipMode::FullySkippable, slot ? slot->Pace() : 1);
  }
  engine::Ref<engine::TweenAnimator> m_TweenAnimator;
};
ENGINE_DESCRIBE(PlayPacedTweenerAnimationItem) { fields.Add("TweenAnimator", m_TweenAnimator); }

// Splinters that many symbols share: they go on flying when the symbol is gone. All systems at and
// below the node named bear their first burst.
class SplinterAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(SplinterAnimationItem)
  Command GetAnimationTask(const AnimationContext&) const override {
    return engine::Make<CallbackCommand>(*this, [this] { Fly(); });
  }
  void Fly() const {
    if (!m_Place || !m_Splinters) return;
    m_Splinters->SetWorldPosition(m_Place->GetWorldPosition());
    for (auto* system : m_Splinters->FindAllInChildren<engine::ParticleSystem>()) {
      if (!m_Colors.empty()) system->settings.colors = m_Colors;
      system->Emit(int(system->settings.bursts.at(0).count.At(0.5f)));
    }
  }
  engine::Ref<engine::Node> m_Splinters;
  engine::Ref<engine::Node> m_Place;
  std::vector<engine::Color> m_Colors;  // white: those of the splinters
};
ENGINE_DESCRIBE(SplinterAnimationItem) {
  fields.Add("Splinters", m_Splinters);
  fields.Add("Place", m_Place);
  fields.Add("Colors", m_Colors);
}

// What the win pays, at the symbol in its middle.
class WinAmountAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(WinAmountAnimationItem)
  Command GetAnimationTask(const AnimationContext& context) const override {
    const auto* symbol = dynamic_cast<const SymbolSlotAnimationContext*>(&context);
    if (!symbol || !symbol->activeWinDefinition) return AnimationCommand::Empty();
    const CurrencyValue win =
        symbol->slotContext->CurrentSpin()->GetWin(symbol->activeWinDefinition->TotalWin());
    return engine::Make<CallbackCommand>(*this, [this, win, pace = symbol->Pace()] {
      if (m_Amounts && m_Place) m_Amounts->Show(win, m_Place->GetWorldPosition(), pace);
    });
  }
  engine::Ref<WinAmounts> m_Amounts;
  engine::Ref<engine::Node> m_Place;
};
ENGINE_DESCRIBE(WinAmountAnimationItem) {
  fields.Add("Amounts", m_Amounts);
  fields.Add("Place", m_Place);
}

}  // namespace
}  // namespace velmora
