#include "slots/features/FeaturePlaceAnimator.h"

#include "engine/canvas/AlphaGroup.h"
#include "engine/motion/NodeTweens.h"
#include "engine/task/Waits.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

constexpr float kFadeSeconds = 0.35f;

void Fade(engine::Node& node, float to, float seconds) {
  auto* group = node.Find<engine::AlphaGroup>();
  if (!group) group = &node.AddComponent<engine::AlphaGroup>();
  engine::TweenAlpha(*group, to, {.duration = seconds});
}

engine::Ref<FeatureGameContext> GameOf(const SlotAnimationContext& context) {
  const auto* feature = dynamic_cast<const FeatureGameAnimationContext*>(&context);
  return feature ? feature->featureGameContext : nullptr;
}

}  // namespace

ENGINE_DESCRIBE(FeaturePlaceAnimator) {
  fields.Add("Place", m_Place);
  fields.Add("Machine", m_Machine);
  fields.Add("Rising", m_Rising);
  fields.Add("RiseHeight", m_RiseHeight);
}

bool FeaturePlaceAnimator::ShouldPlay(const SlotAnimationContext& context) const {
  return context.animationPhase == SlotAnimationPhase::FeatureGameStartBeforePopup ||
         context.animationPhase == SlotAnimationPhase::FeatureGameStartAfterPopup ||
         context.animationPhase == SlotAnimationPhase::FeatureGameEndAfterPopup;
}

std::shared_ptr<AnimationCommand> FeaturePlaceAnimator::GetAnimationTask(
    const SlotAnimationContext& context) {
  switch (context.animationPhase) {
    case SlotAnimationPhase::FeatureGameStartBeforePopup:
      return engine::Make<AsyncCallbackCommand>(
          *this, [this, game = GameOf(context)] { return Arrive(game); });
    case SlotAnimationPhase::FeatureGameStartAfterPopup:
      return engine::Make<CallbackCommand>(*this, [this] { FadeMachine(1, kFadeSeconds); });
    default:
      return engine::Make<AsyncCallbackCommand>(
          *this, [this, game = GameOf(context),
                  reels = context.slotContext->Services().Get<ISlotVisual>()] {
            return Leave(game, reels);
          });
  }
}

engine::Task<> FeaturePlaceAnimator::Arrive(engine::Ref<FeatureGameContext> game) {
  co_await m_Place->PrepareFeature();
  if (const auto* ride = dynamic_cast<const IFreeSpinFeatureGame*>(game.Get())) {
    ride->FreeSpins()->OnSpinCountChanged.Connect(*this, &FeaturePlaceAnimator::OnSpinsChanged);
    OnSpinsChanged(*ride->FreeSpins());
  }
  FadeMachine(0, kFadeSeconds);
  co_await m_Place->ShowFeature();
}

engine::Task<> FeaturePlaceAnimator::Leave(engine::Ref<FeatureGameContext> game,
                                           engine::Ref<ISlotVisual> reels) {
  const engine::Task<> change = m_Place->ShowBase();
  const auto* ride = dynamic_cast<const FreeSpinsFeatureGameContext*>(game.Get());
  if (const auto start = ride ? ride->StartResult() : nullptr) {
    FadeReels(0, kFadeSeconds);
    co_await engine::Delay(kFadeSeconds);
    if (!reels) co_return;  // the slot was left
    reels->SetSymbols(start->grid);
    reels->ApplyWidgetsToInnerCells();
    FadeReels(1, kFadeSeconds);
  }
  co_await change;
}

void FeaturePlaceAnimator::OnSpinsChanged(FreeSpinSource& spins) {
  constexpr float kRiseSeconds = 1.5f;
  engine::Node* const view = m_Place->GetFeatureView();
  engine::Node* const rising = view && !m_Rising.empty() ? view->FindChild(m_Rising) : nullptr;
  if (!rising || spins.TotalSpinCount() == 0) return;
  const float left = static_cast<float>(spins.SpinCount()) / float(spins.TotalSpinCount());
  engine::TweenNode(*rising, engine::NodeValue::AnchoredY, (1 - left) * m_RiseHeight,
                    {.duration = kRiseSeconds, .ease = engine::Ease::InOutSine});
}

void FeaturePlaceAnimator::FadeReels(float to, float seconds) {
  for (const auto& part : m_Machine) Fade(*part, to, seconds);
}

// Each view has a board and a frame of its own.
void FeaturePlaceAnimator::FadeMachine(float to, float seconds) {
  FadeReels(to, seconds);
  for (const auto& view : m_Place->GetNode().GetChildren()) {
    for (const char* part : {"Board", "Frame"}) {
      if (engine::Node* node = view->FindChild(part)) Fade(*node, to, seconds);
    }
  }
}

}  // namespace velmora
