#pragma once

#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

// Tells that a game could not be opened; the log says why. The player can try again.
class GameFailedScreen final : public AnimatedScreenView<GameFailedScreen> {
  ENGINE_TYPE(GameFailedScreen)
 public:
  void TryAgain();
  bool MustTryAgain() const { return m_MustTryAgain; }  // once it is closed

 private:
  engine::Task<> OnSetupBeforeShow() override;

  bool m_MustTryAgain = false;
};

}  // namespace velmora
