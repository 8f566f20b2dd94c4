#pragma once

#include "framework/core/LocalizedTermId.h"
#include "slots/presentation/highwin/WinPopupScreenView.h"

namespace velmora {

struct FreeSpinFeatureEndScreenConfig {
  int TotalSpins = 0;
  WinRecord Win;
  bool IsHighWin = false;
};

// Tells what a feature game has won, or that a celebration will.
class FreeSpinFeatureEndScreen final
    : public WinPopupScreenView<FreeSpinFeatureEndScreen, FreeSpinFeatureEndScreenConfig> {
  ENGINE_TYPE(FreeSpinFeatureEndScreen)

  engine::Task<> OnSetupBeforeShow(FreeSpinFeatureEndScreenConfig config) override;

  engine::Ref<engine::Label> m_TotalSpins;  // may be missing
  LocalizedTermId m_TotalSpinsTermId;       // a sentence with one place for the number
};

}  // namespace velmora
