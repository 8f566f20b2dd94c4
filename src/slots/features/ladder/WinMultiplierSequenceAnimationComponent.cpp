#include "slots/features/ladder/WinMultiplierSequenceAnimationComponent.h"

#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::Make;
using engine::Task;
using Ladder = WinMultiplierSequenceAnimationComponent;

ENGINE_DESCRIBE(WinMultiplierSequenceAnimationComponent) {
  fields.Add("FeatureWidgetController", m_FeatureWidgetController);
  fields.Add("ItemsSlideEnabled", m_ItemsSlideEnabled);
  fields.Add("VisibleOnEnable", m_VisibleOnEnable);
  fields.Add("MultipliersShiftBackTriggerByIndex", m_MultipliersShiftBackTriggerByIndex);
  fields.Add("MultipliersShiftBackTriggerIndex", m_MultipliersShiftBackTriggerIndex);
}

Task<> Ladder::InitializeAsync(engine::Ref<ISlotContext> context) {
  m_WinMultiplierSequenceProvider = context->Services().Get<WinMultiplierSequenceProvider>();
  co_await m_FeatureWidgetController.Initialize(m_VisibleOnEnable);
  if (m_VisibleOnEnable) ResetLadder(true);
  m_WinMultiplierSequenceProvider->maxUnlockedIndexChanged.Connect(*this, &Ladder::OnUnlocked);
}

void Ladder::DeInitialize() {
  if (!m_WinMultiplierSequenceProvider) return;
  m_WinMultiplierSequenceProvider->maxUnlockedIndexChanged.Disconnect(*this, &Ladder::OnUnlocked);
}

bool Ladder::ShouldPlay(const SlotAnimationContext& context) const {
  return context.animationPhase == SlotAnimationPhase::SlotEnter ||
         context.animationPhase == SlotAnimationPhase::Spin ||
         context.animationPhase == SlotAnimationPhase::Idle;
}

Ladder::Command Ladder::GetAnimationTask(const SlotAnimationContext& context) {
  if (context.animationPhase == SlotAnimationPhase::Spin) return GetSpinAnimation();
  if (context.animationPhase == SlotAnimationPhase::Idle) return GetIdleAnimation();
  return m_VisibleOnEnable ? GetActivationAnimation() : AnimationCommand::Empty();
}

// Before anything can be reached, the ladder shows how it begins.
std::vector<WinMultiplier> Ladder::GetUnlockedMultipliers() const {
  const std::vector<WinMultiplier>& all = m_WinMultiplierSequenceProvider->Multipliers();
  const int unlocked = m_WinMultiplierSequenceProvider->UnlockedMultiplierItemsCount();
  if (unlocked <= 0) return all;
  return {all.begin(), all.begin() + std::min<std::ptrdiff_t>(unlocked, std::ssize(all))};
}

void Ladder::ResetLadder(bool writeToRow) {
  m_FeatureWidgetController.Reset();
  m_FeatureWidgetController.UpdateMultipliers(GetUnlockedMultipliers(), writeToRow);
}

Ladder::Command Ladder::GetActivationAnimation() {
  return Make<AsyncCallbackCommand>(*this, [this] {
    ResetLadder(true);
    return m_FeatureWidgetController.Show();
  });
}

Ladder::Command Ladder::GetSpinAnimation() {
  if (m_WinMultiplierSequenceProvider->CurrentIndex() < 0) return AnimationCommand::Empty();
  return InTurn({Make<DelayAnimationCommand>(m_FeatureWidgetController.MultiplierActivationDelay(),
                                             AnimationSkipMode::SkipWhenPlaying),
                 Make<AsyncCallbackCommand>(*this, [this] { return OnSpin(); })});
}

Task<> Ladder::OnSpin() {
  const int index = m_WinMultiplierSequenceProvider->CurrentIndex();
  if (m_MultipliersShiftBackTriggerByIndex) {
    m_MultipliersShiftBackRequested = m_FeatureWidgetController.CurrentMultiplierWidgetIndex() ==
                                      m_MultipliersShiftBackTriggerIndex;
  }
  if (!m_MultipliersShiftBackRequested) {
    co_return co_await m_FeatureWidgetController.IncreaseMultiplier(index, m_ItemsSlideEnabled);
  }
  if (!m_ItemsSlideEnabled) co_await m_FeatureWidgetController.MoveInRemainingMultipliers();
  co_await m_FeatureWidgetController.ActivateMultiplier(index);
  m_MultipliersShiftBackRequested = false;
}

Ladder::Command Ladder::GetIdleAnimation() {
  if (m_WinMultiplierSequenceProvider->CurrentIndex() != 0) return AnimationCommand::Empty();
  return Make<AsyncCallbackCommand>(
      *this, [this] { return m_FeatureWidgetController.ShowDefaultMultipliers(true); });
}

Ladder::Command Ladder::GetFreeSpinIncreaseAnimation() {
  if (!m_MultipliersShiftBackRequested) return AnimationCommand::Empty();
  return Make<AsyncCallbackCommand>(
      *this, [this] { return m_FeatureWidgetController.MoveItemsToStart(); });
}

Ladder::Command Ladder::GetDeactivationAnimation() {
  return Make<AsyncCallbackCommand>(*this, [this] { return Deactivate(); });
}

Task<> Ladder::Deactivate() {
  if (!m_VisibleOnEnable) return m_FeatureWidgetController.Hide();
  ResetLadder(false);
  return m_FeatureWidgetController.ShowDefaultMultipliers(false);
}

// A window that stood at the end moves on.
void Ladder::OnUnlocked(int) {
  if (!m_FeatureWidgetController.HasValidExteriorMultiplier()) {
    m_MultipliersShiftBackRequested = true;
  }
  m_FeatureWidgetController.UpdateMultipliers(GetUnlockedMultipliers(), false);
}

}  // namespace velmora
