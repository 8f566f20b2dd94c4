#pragma once

#include "framework/core/WinMultiplier.h"
#include "slots/features/FreeSpinFeatureStartScreen.h"

namespace velmora {

struct FreeSpinMultiplierFeatureStartScreenParams : FreeSpinFeatureStartScreenParams {
  WinMultiplier Multiplier;  // of all wins
};

// Also tells what the wins are multiplied by.
class FreeSpinMultiplierFeatureStartScreen final
    : public FreeSpinFeatureStartScreenBase<FreeSpinMultiplierFeatureStartScreen,
                                            FreeSpinMultiplierFeatureStartScreenParams> {
  ENGINE_TYPE(FreeSpinMultiplierFeatureStartScreen)
  engine::Task<> OnSetupBeforeShow(FreeSpinMultiplierFeatureStartScreenParams params) override;

  engine::Ref<engine::Label> m_MultiplierText;
  std::string m_MultiplierPrefix;
  std::string m_MultiplierSuffix;
};

}  // namespace velmora
