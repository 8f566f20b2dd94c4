#include "slots/cascade/ZorvathFeatureGameStates.h"

#include "framework/services/Locator.h"
#include "slots/features/FreeSpinFeatureStartScreen.h"

namespace velmora {

using engine::Task;
using FeatureAnimations = IZorvathFeatureGameAnimationsProvider;

Task<> ZorvathFeatureGameStartState::ShowFeatureStartScreen() {
  return ShowPopup(FreeSpinFeatureStartScreen::ID, {true, GetStartFreeSpins()});
}

int ZorvathFeatureGameExtensionState::ExtendedFreeSpins() const {
  const auto* config =
      m_Context.Settings.GetFeatureSpinCountConfig(*m_SlotContext->CurrentSpin()->Result(), true);
  return config ? config->FeatureSpinCount : 0;
}

Task<> ZorvathFeatureGameExtensionState::ShowFeatureStartScreen() {
  return ShowPopup(FreeSpinFeatureStartScreen::ID, {false, ExtendedFreeSpins()});
}

Task<> ZorvathFeatureGameFinishState::ShowFeatureFinishScreen() {
  return ShowTotal(m_Ride.CurrentSpin(), GetTotalWinMultiplier());
}

void ZorvathFeatureGameSpinState::Initialize(engine::Ref<ISlotContext> context) {
  SpinSlotState::Initialize(context);
  m_FeatureAnimations = context->Services().Get<FeatureAnimations>();
}

std::shared_ptr<AnimationCommand> ZorvathFeatureGameSpinState::GetSpinAnimation() {
  return m_FeatureAnimations ? m_FeatureAnimations->GetFeatureGameSpin()
                             : SpinSlotState::GetSpinAnimation();
}

void ZorvathFeatureWinState::Initialize(engine::Ref<ISlotContext> context) {
  ProcessWinSlotState::Initialize(context);
  m_FeatureAnimations = context->Services().Get<FeatureAnimations>();
}

std::shared_ptr<AnimationCommand> ZorvathFeatureWinState::GetWinAnimationCommand() {
  return m_FeatureAnimations ? m_FeatureAnimations->GetFeatureWinAnimation()
                             : ProcessWinSlotState::GetWinAnimationCommand();
}

}  // namespace velmora
