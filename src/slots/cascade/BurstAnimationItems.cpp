#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Node.h"
#include "framework/animation/AnimationItems.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/TweenAnimatorAnimationCommand.h"
#include "slots/reels/AnimationContexts.h"

// What templates let symbols do when they win and burst.
namespace velmora {
namespace {

using Command = std::shared_ptr<AnimationCommand>;

// Tweens that keep the pace of the slot: at speed 3 they take half of the time.
class PlayPacedTweenerAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(PlayPacedTweenerAnimationItem)
  Command GetAnimationTask(const AnimationContext& context) const override {
    const auto* slot = dynamic_cast<const SlotAnimationContext*>(&context);
    const float pace = slot ? 0.5f + 0.5f * float(slot->speedMultiplier) : 1;
    return engine::Make<TweenAnimatorAnimationCommand>(m_TweenAnimator,
                                                       AnimationSkipMode::FullySkippable, pace);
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

}  // namespace
}  // namespace velmora
