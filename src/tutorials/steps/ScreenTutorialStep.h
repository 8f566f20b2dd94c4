#pragma once

#include "tutorials/steps/GuideTutorialStep.h"

namespace velmora {

// The guide explains one part of a screen, and presses it for the player if that leads on. Its name
// chooses what and how: see the table in the source file.
class ScreenTutorialStep final : public GuideTutorialStep {
  ENGINE_TYPE(ScreenTutorialStep)
 public:
  engine::Task<> StartAsync(engine::CancellationToken cancellation) override;

 private:
  std::string m_Name;
};

}  // namespace velmora
