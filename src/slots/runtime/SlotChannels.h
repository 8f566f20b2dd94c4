#pragma once

#include "economy/CurrencyValue.h"
#include "framework/messages/Messages.h"
#include "services/analytics/AnalyticsChannels.h"
#include "slots/outcome/SlotWinType.h"

namespace velmora {

class SimpleSlotContext;

// The messages of the slots.
struct SlotChannelChannelId {
  // What the player's hands do, on the slot's own broker, and two states that the whole game knows.
  struct Input {
    static constexpr MessageChannel<> IDLE_STATE_ENTERED{"IDLE_STATE_ENTERED"};  // global
    static constexpr MessageChannel<> SPIN_FINISHED_STATE_ENTERED{
        "SPIN_FINISHED_STATE_ENTERED"};  // global
    static constexpr MessageChannel<> BACK{"BACK"};
    static constexpr MessageChannel<> SPIN{"SPIN"};
    static constexpr MessageChannel<> INTERRUPT{"INTERRUPT"};
    static constexpr MessageChannel<> CLAIM{"CLAIM"};
    static constexpr MessageChannel<bool /*on*/> AUTO_SPIN{"AUTO_SPIN"};
  };

  // What a slot tells the rest of the game.
  struct Output {
    static constexpr MessageChannel<CurrencyValue> OPEN_SHOP{"OPEN_SHOP"};
    static constexpr MessageChannel<> UPGRADE_SHOP_READY{"UPGRADE_SHOP_READY"};
    static constexpr MessageChannel<> CLAIM_NUDGE{"CLAIM_NUDGE"};  // on the slot's own broker
    // On the slot's own broker, by games that are no feature game.
    static constexpr MessageChannel<> GAME_PAYS{"GAME_PAYS"};
    static constexpr MessageChannel<SlotWinType> HIGH_WIN_DONE{"HIGH_WIN_DONE"};
    // Where the bet stands between the lowest and the highest one, 0 to 1, and its index.
    static constexpr MessageChannel<float, int> PAID_SPIN_STARTED{"PAID_SPIN_STARTED"};
    static constexpr MessageChannel<> BET_WIDGET_INTERACTION{"BET_WIDGET_INTERACTION"};
  };

  struct LifeCycle {
    static constexpr MessageChannel<engine::Ref<SimpleSlotContext>> ON_SLOT_ACTIVATE{
        "ON_SLOT_ACTIVATE"};
    static constexpr MessageChannel<> ON_SLOT_DEACTIVATE{"ON_SLOT_DEACTIVATE"};
    static constexpr MessageChannel<> AFTER_CLAIM_ANIMATION{"AFTER_CLAIM_ANIMATION"};
  };

  using Analytics = AnalyticsChannels;
};

}  // namespace velmora
