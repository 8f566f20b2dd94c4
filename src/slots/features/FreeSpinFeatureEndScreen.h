#pragma once

#include "framework/core/LocalizedTermId.h"
#include "slots/presentation/highwin/WinPopupScreenView.h"

namespace velmora {

struct FreeSpinFeatureEndScreenConfig {
  int TotalSpins = 0;
  WinRecord Win;
  bool IsHighWin = false;  // its celebration follows at once, and tells the sum
};

// Tells what a feature game has won, or that a celebration will.
class FreeSpinFeatureEndScreen final
    : public WinPopupScreenView<FreeSpinFeatureEndScreen, FreeSpinFeatureEndScreenConfig> {
  ENGINE_TYPE(FreeSpinFeatureEndScreen)

  engine::Task<> OnSetupBeforeShow(FreeSpinFeatureEndScreenConfig config) override;
  engine::Task<> OnFadeIn() override;
  engine::Task<> CloseSoon();

  engine::Ref<engine::Node> m_Sum;
  engine::Ref<engine::Label> m_TotalSpins;  // may be missing
  LocalizedTermId m_TotalSpinsTermId;       // a sentence with one place for the number
};

}  // namespace velmora
