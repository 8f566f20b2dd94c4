#include "slots/presentation/highwin/SimpleSlotHighWinAnimationProvider.h"

#include "engine/data/EnumNames.h"
#include "engine/motion/NodeTweens.h"
#include "engine/task/Waits.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/services/Locator.h"
#include "slots/presentation/highwin/SlotHighWinScreen.h"
#include "slots/runtime/ISlotView.h"

namespace velmora {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

Command SimpleSlotHighWinAnimationProvider::CreateHighWinEffectsCommand(SlotWinType winType) const {
  return Make<CallbackCommand>(*this, [this, winType] { ShakeAndVibrate(winType); });
}

void SimpleSlotHighWinAnimationProvider::ShakeAndVibrate(SlotWinType winType) const {
  const HighWinEffect* effect = m_Presentation->highWins.GetEffect(winType);
  if (!effect) {
    engine::LogError("HighWinAnimationProvider: Camera shake settings not found for win type: {}",
                     engine::EnumName(winType));
    return;
  }
  const auto& machine = m_Presentation->setup.Camera;
  if (machine && effect->ShakeStrength > 0) {
    engine::ShakeNode(*machine, effect->ShakeStrength, effect->ShakeDuration);
  }
  const auto vibration = m_Presentation->slotContext->Services().Get<VibrationService>();
  if (vibration && effect->Vibration.IsValid()) vibration->Vibrate(effect->Vibration);
}

Command SimpleSlotHighWinAnimationProvider::GetHighWinScreenCommand(SlotWinType winType) const {
  if (!velmora::IsHighWin(winType)) return AnimationCommand::Empty();
  return InTurn(
      {Make<DelayAnimationCommand>(m_Presentation->highWins.HighWinScreenDelay,
                                   AnimationSkipMode::NonSkippable),
       Make<AsyncCallbackCommand>(*this, [this, winType] { return ShowScreen(winType); })});
}

engine::Task<> SimpleSlotHighWinAnimationProvider::ShowScreen(SlotWinType winType) const {
  if (!m_Presentation->setup.SlotWidget) co_return;  // the slot was left before it came to this
  const auto holders = m_Presentation->slotContext->Services().Get<IScreenHolderLocator>();
  const SlotHighWinScreenData data{m_Presentation->slotContext->Win().UnprocessedWin(), winType};
  const auto screen = SlotHighWinScreen::ID.WithPrefabKey(std::string(engine::EnumName(winType)));
  try {
    co_await holders->GetScreenHolder()->Show(screen, data).WaitForHide();
  } catch (const std::exception& error) {
    // The win is booked whether it is celebrated or not.
    engine::LogError("The screen of a {} failed: {}", engine::EnumName(winType), error.what());
  }
}

Command SimpleSlotHighWinAnimationProvider::GetHighWinBottomBarCommand(SlotWinType winType,
                                                                       CurrencyValue win) const {
  return Make<AsyncCallbackCommand>(*this, [this, winType, win = std::move(win)] {
    return m_Presentation->slotContext->Services().Get<ISlotView>()->ShowBottomBarHighWin(winType,
                                                                                          win);
  });
}

}  // namespace velmora
