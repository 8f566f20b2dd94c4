#include "slots/features/FeaturePlaceAnimator.h"

#include "engine/canvas/AlphaGroup.h"
#include "engine/motion/NodeTweens.h"
#include "engine/task/Waits.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

constexpr float kFadeSeconds = 0.35f;
constexpr float kChangeSeconds = 1.5f;  // of the place, while the ride goes on

void Fade(engine::Node& node, float to, float seconds) {
  auto* group = node.Find<engine::AlphaGroup>();
  if (!group) group = &node.AddComponent<engine::AlphaGroup>();
  engine::TweenAlpha(*group, to, {.duration = seconds});
}

// What lay on the reels when the ride began: of a cascade its last grid.
std::shared_ptr<SymbolGrid> LastGridOf(const SpinResult& result) {
  const auto* cascade = dynamic_cast<const SpinResultSequence*>(&result);
  return cascade ? cascade->Last().grid : result.grid;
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
  fields.Add("Stages", m_Stages);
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
      return engine::Make<AsyncCallbackCommand>(*this, [this] {
        FadeMachine(1, kFadeSeconds);
        return engine::Delay(kFadeSeconds);  // the first spin is to be seen whole
      });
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
  // Slowly: the old ground is empty behind the machine.
  constexpr float kGoneSeconds = 0.65f;
  FadeMachine(0, kGoneSeconds);
  co_await m_Place->ShowFeature();
}

engine::Task<> FeaturePlaceAnimator::Leave(engine::Ref<FeatureGameContext> game,
                                           engine::Ref<ISlotVisual> reels) {
  constexpr float kBeginSeconds = 0.15f;  // until what sweeps over the screen has come
  co_await engine::Delay(kBeginSeconds);
  if (IsDestroyed()) co_return;
  const engine::Task<> change = m_Place->ShowBase();
  const auto* ride = dynamic_cast<const FreeSpinsFeatureGameContext*>(game.Get());
  if (const auto start = ride ? ride->StartResult() : nullptr) {
    constexpr float kSweepSeconds = 0.35f;  // until it is thickest over the reels
    constexpr float kGoneSeconds = 0.12f;
    constexpr float kPale = 0.3f;  // not empty
    co_await engine::Delay(kSweepSeconds);
    FadeReels(kPale, kGoneSeconds);
    co_await engine::Delay(kGoneSeconds);
    if (!reels) co_return;  // the slot was left
    reels->SetSymbols(LastGridOf(*start));
    reels->ApplyWidgetsToInnerCells();
    FadeReels(1, kGoneSeconds);
  }
  co_await change;
}

void FeaturePlaceAnimator::OnSpinsChanged(FreeSpinSource& spins) {
  engine::Node* const view = m_Place->GetFeatureView();
  if (!view || spins.TotalSpinCount() == 0) return;
  const float done = 1 - static_cast<float>(spins.SpinCount()) / float(spins.TotalSpinCount());
  ShowStages(*view, done);
  engine::Node* const rising = m_Rising.empty() ? nullptr : view->FindChild(m_Rising);
  if (!rising) return;
  engine::TweenNode(*rising, engine::NodeValue::AnchoredY, done * m_RiseHeight,
                    {.duration = kChangeSeconds, .ease = engine::Ease::InOutSine});
}

void FeaturePlaceAnimator::ShowStages(const engine::Node& view, float done) {
  const auto count = static_cast<float>(m_Stages.size() + 1);
  for (std::size_t i = 0; i < m_Stages.size(); ++i) {
    engine::Node* const stage = view.FindChild(m_Stages[i]);
    const bool shows = done >= static_cast<float>(i + 1) / count;
    if (!stage || stage->IsActive() == shows) continue;
    stage->SetActive(shows);
    if (shows) Fade(*stage, 1, kChangeSeconds);
  }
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
