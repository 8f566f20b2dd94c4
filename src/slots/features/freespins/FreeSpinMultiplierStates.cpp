#include "slots/features/freespins/FreeSpinMultiplierStates.h"

#include "framework/services/Locator.h"
#include "slots/features/freespins/FreeSpinMultiplierFeatureStartScreen.h"

namespace velmora {

using engine::Task;
using FeatureAnimations = IFreeSpinMultiplierFeatureGameAnimationProvider;
using StartScreen = FreeSpinMultiplierFeatureStartScreen;

namespace {

FreeSpinMultiplierFeatureStartScreenParams Describe(
    const FreeSpinMultiplierFeatureGameContext& context, bool areFirst,
    const FreeSpinMultiplierGameStartState::Multiplier& multiplier) {
  return {{areFirst, context.Settings.FreeSpins},
          multiplier ? multiplier() : context.Settings.WinMultiplier};
}

}  // namespace

Task<> FreeSpinMultiplierGameStartState::ShowFeatureStartScreen() {
  return ShowPopup(StartScreen::ID, Describe(m_Context, true, m_Multiplier));
}

void FreeSpinMultiplierGameExtensionState::Initialize(engine::Ref<ISlotContext> context) {
  SpinnableFeatureGameExtendState::Initialize(context);
  m_FeatureAnimations = context->Services().Get<FeatureAnimations>();
}

Task<> FreeSpinMultiplierGameExtensionState::ShowFeatureStartScreen() {
  return ShowPopup(StartScreen::ID, Describe(m_Context, false, m_Multiplier));
}

Task<> FreeSpinMultiplierGameExtensionState::OnAfterTransition() {
  if (!m_FeatureAnimations) return {};
  return SlotState::Play(m_FeatureAnimations->GetFreeSpinIncreaseAnimation())->WaitForComplete();
}

Task<> FreeSpinMultiplierGameFinishState::ShowFeatureFinishScreen() {
  return ShowTotal(m_Ride.CurrentSpin(), GetTotalWinMultiplier());
}

void FreeSpinMultiplierGameSpinState::Initialize(engine::Ref<ISlotContext> context) {
  SpinSlotState::Initialize(context);
  m_FeatureAnimations = context->Services().Get<FeatureAnimations>();
}

std::shared_ptr<AnimationCommand> FreeSpinMultiplierGameSpinState::GetSpinAnimation() {
  return m_FeatureAnimations ? m_FeatureAnimations->GetSpinAnimation()
                             : SpinSlotState::GetSpinAnimation();
}

void FreeSpinMultiplierProcessWinState::Initialize(engine::Ref<ISlotContext> context) {
  ProcessWinSlotState::Initialize(context);
  m_FeatureAnimations = context->Services().Get<FeatureAnimations>();
}

std::shared_ptr<AnimationCommand> FreeSpinMultiplierProcessWinState::GetWinAnimationCommand() {
  return m_FeatureAnimations ? m_FeatureAnimations->GetWinAnimation()
                             : ProcessWinSlotState::GetWinAnimationCommand();
}

}  // namespace velmora
