#pragma once

#include <string>

#include "engine/canvas/Label.h"
#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

// Tells that a game could not be opened, and why. The player can try again.
class GameFailedScreen final : public AnimatedScreenView<GameFailedScreen, std::string> {
  ENGINE_TYPE(GameFailedScreen)
 public:
  void TryAgain();
  bool MustTryAgain() const { return m_MustTryAgain; }  // once it is closed

 private:
  engine::Task<> OnSetupBeforeShow(std::string reason) override;

  engine::Ref<engine::Label> m_ReasonText;
  bool m_MustTryAgain = false;
};

}  // namespace velmora
