#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/presentation/SlotPresentation.h"

namespace velmora {

// What marks a high win: the machine shakes, the device trembles, and a screen celebrates it.
class SimpleSlotHighWinAnimationProvider final : public engine::Object {
 public:
  using Command = std::shared_ptr<AnimationCommand>;

  explicit SimpleSlotHighWinAnimationProvider(std::shared_ptr<const SlotPresentation> presentation)
      : m_Presentation(std::move(presentation)) {}

  bool IsHighWin() const { return velmora::IsHighWin(m_Presentation->Spin().WinType()); }

  Command CreateHighWinEffectsCommand(SlotWinType winType) const;
  // Of the unprocessed win: see HighWinScreenAnimationCommand.
  Command GetHighWinScreenCommand(SlotWinType winType) const;
  // The same in the bar below the reels, a little after the effects.
  Command GetHighWinBottomBarCommand(SlotWinType winType, CurrencyValue win) const;

 private:
  void ShakeAndVibrate(SlotWinType winType) const;

  std::shared_ptr<const SlotPresentation> m_Presentation;
};

}  // namespace velmora
