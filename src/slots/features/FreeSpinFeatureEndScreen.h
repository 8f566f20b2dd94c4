#pragma once

#include "framework/core/LocalizedTermId.h"
#include "slots/presentation/highwin/WinPopupScreenView.h"

namespace velmora {

struct FreeSpinFeatureEndScreenConfig {
  int TotalSpins = 0;
  WinRecord Win;
  bool IsHighWin = false;  // its celebration follows at once
};

// Tells what a feature game has won. A tap ends the counting, another one closes it; so does time.
class FreeSpinFeatureEndScreen final
    : public WinPopupScreenView<FreeSpinFeatureEndScreen, FreeSpinFeatureEndScreenConfig> {
  ENGINE_TYPE(FreeSpinFeatureEndScreen)
 public:
  void Tap();

 private:
  engine::Task<> OnSetupBeforeShow(FreeSpinFeatureEndScreenConfig config) override;
  void OnCounted() override { engine::Forget(CloseLater()); }
  engine::Task<> CloseLater();

  engine::Ref<engine::Label> m_TotalSpins;  // may be missing
  LocalizedTermId m_TotalSpinsTermId;       // a sentence with one place for the number
  SimpleFullAnimationSetup m_CountedAnimation;
};

}  // namespace velmora
