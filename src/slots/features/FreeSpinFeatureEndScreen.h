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

  engine::Ref<engine::Label> m_Title;
  engine::Ref<engine::Label> m_TotalSpins;  // may be missing
  // With one place for the number: a sentence below the sum, and the title before a celebration.
  LocalizedTermId m_TotalSpinsTermId;
  LocalizedTermId m_OneSpinTermId;  // in its place, for a single one
  LocalizedTermId m_AnnouncementTermId;
  std::string m_TitleOfSum;
};

}  // namespace velmora
