#include "slots/presentation/highwin/SimpleSlotHighWinAnimationProvider.h"

#include "engine/data/EnumNames.h"
#include "engine/motion/NodeTweens.h"
#include "engine/object/WhileAlive.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/services/Locator.h"
#include "slots/presentation/highwin/HighWinScreenAnimationCommand.h"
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
    engine::ShakeNode(*machine, effect->ShakeStrength, effect->ShakeDuration,
                      effect->ShakeFrequency);
  }
  const auto vibration = m_Presentation->slotContext->Services().Get<VibrationService>();
  if (vibration && effect->Vibration.IsValid()) vibration->Vibrate(effect->Vibration);
}

Command SimpleSlotHighWinAnimationProvider::GetHighWinScreenCommand(SlotWinType winType) const {
  const ISlotContext& slot = *m_Presentation->slotContext;
  // The displays have the sum when the screen goes: it was counted there.
  SlotHighWinScreenData data{.Win = slot.Win().UnprocessedWin(),
                             .WinType = winType,
                             .OnSlotCovered = WhileAlive<void>(*this, [this] {
                               m_Presentation->slotContext->Win().ProcessCurrentWin();
                             })};
  return Make<HighWinScreenAnimationCommand>(
      slot.Services().Get<IScreenHolderLocator>()->GetScreenHolder(), std::move(data),
      m_Presentation->highWins.HighWinScreenDelay, slot.Services().Get<ISlotView>());
}

Command SimpleSlotHighWinAnimationProvider::GetHighWinBottomBarCommand(SlotWinType winType,
                                                                       CurrencyValue win) const {
  const SlotHighWinProfilesSettings& profile = m_Presentation->highWins;
  const auto banner = Make<AsyncCallbackCommand>(*this, [this, winType, win = std::move(win)] {
    return m_Presentation->slotContext->Services().Get<ISlotView>()->ShowBottomBarHighWin(winType,
                                                                                          win);
  });
  return InTurn(
      {Make<DelayAnimationCommand>(profile.InitialEffectDelay + profile.BottomBarWidgetDelay,
                                   AnimationSkipMode::SkipWhenPlaying),
       banner});
}

}  // namespace velmora
