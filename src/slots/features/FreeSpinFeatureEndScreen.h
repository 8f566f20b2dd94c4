#pragma once

#include "framework/core/LocalizedTermId.h"
#include "slots/presentation/highwin/WinPopupScreenView.h"

namespace velmora {

struct FreeSpinFeatureEndScreenConfig {
  int TotalSpins = 0;
  WinRecord Win;
  bool IsHighWin = false;  // its celebration follows at once, and tells the sum
};

// Tells what a feature game has won, or that a celebration will. A tap ends the counting, another one
// closes it; so does time.
class FreeSpinFeatureEndScreen final
    : public WinPopupScreenView<FreeSpinFeatureEndScreen, FreeSpinFeatureEndScreenConfig> {
  ENGINE_TYPE(FreeSpinFeatureEndScreen)
 public:
  void Tap();

 private:
  engine::Task<> OnSetupBeforeShow(FreeSpinFeatureEndScreenConfig config) override;
  engine::Task<> OnFadeIn() override;
  void OnCounted() override;
  engine::Task<> CloseLater(double seconds);

  engine::Ref<engine::Node> m_Sum;
  engine::Ref<engine::Label> m_TotalSpins;  // may be missing
  LocalizedTermId m_TotalSpinsTermId;       // a sentence with one place for the number
  SimpleFullAnimationSetup m_CountedAnimation;
};

}  // namespace velmora
