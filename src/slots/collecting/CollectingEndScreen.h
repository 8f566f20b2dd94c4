#pragma once

#include "slots/outcome/SlotWinType.h"
#include "slots/presentation/highwin/WinPopupScreenView.h"

namespace velmora {

struct CollectingEndScreenConfig {
  WinRecord Win;
  SlotWinType Size = SlotWinType::NormalWin;
  bool IsHighWin = false;
};

// Tells what the game of a full meter has won, under the title of a win of that size, or that a
// celebration will.
class CollectingEndScreen final
    : public WinPopupScreenView<CollectingEndScreen, CollectingEndScreenConfig> {
  ENGINE_TYPE(CollectingEndScreen)

  engine::Task<> OnSetupBeforeShow(CollectingEndScreenConfig config) override;

  std::vector<engine::Ref<engine::Node>> m_Titles;  // from a normal win on
  engine::Ref<engine::Node> m_Announcement;
};

}  // namespace velmora
