#pragma once

#include "tutorials/steps/GuideTutorialStep.h"

// What a new player is shown: how to open a slot, and how to spin.
namespace velmora {

class OpenSlotTutorialStep final : public GuideTutorialStep {
  ENGINE_TYPE(OpenSlotTutorialStep)
 public:
  engine::Task<> StartAsync(engine::CancellationToken cancellation) override;

 private:
  int m_ActiveGameIndex = 0;  // in the lobby
};

class SpinTutorialStep final : public GuideTutorialStep {
  ENGINE_TYPE(SpinTutorialStep)
 public:
  engine::Task<> StartAsync(engine::CancellationToken cancellation) override;
};

}  // namespace velmora
