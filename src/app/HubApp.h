#pragma once

#include "framework/app/AppBase.h"

namespace velmora {

// The game: lists the start-up jobs and the services. It stands in the first scene and outlives it.
class HubApp final : public AppBase {
  ENGINE_TYPE(HubApp)
 private:
  void OnAwake() override;
  void OnStart() override;
  void RegisterJobs(IJobQueueLoader& gameLoader,
                    engine::Ref<RuntimeDataChannel> dataChannel) override;
  // Starts, and asks the player what to do when that fails.
  engine::Task<> Start();
  // Leaves everything as it is and begins again with the first scene.
  void StartAnew();
};

}  // namespace velmora
