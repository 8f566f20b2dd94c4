#pragma once

#include <string>

#include "engine/canvas/Label.h"
#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

// Tells that the game could not start, and why. Closing it means to try again.
class StartFailedScreen final : public AnimatedScreenView<StartFailedScreen, std::string> {
  ENGINE_TYPE(StartFailedScreen)
 public:
  void Quit();

 private:
  engine::Task<> OnSetupBeforeShow(std::string reason) override;

  engine::Ref<engine::Label> m_ReasonText;
};

}  // namespace velmora
