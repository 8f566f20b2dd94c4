#pragma once

#include <optional>
#include <string>

#include "app/AppBase.h"
#include "engine/sound/SoundSource.h"
#include "framework/animation/PlayableAnimation.h"
#include "framework/cloud/FirebaseContext.h"

namespace velmora {

// The game: lists the start-up jobs and the services. It stands in the first scene and outlives it.
class HubApp final : public AppBase {
  ENGINE_TYPE(HubApp)
 public:
  // Those that hold the rules of the game; they need neither screen nor device. Each may use those
  // before it while it is initialised.
  static std::vector<std::shared_ptr<engine::Object>> ConstructHubServices();

 private:
  void OnAwake() override;
  void OnStart() override;
  void RegisterJobs(IJobQueueLoader& gameLoader,
                    engine::Ref<RuntimeDataChannel> dataChannel) override;
  // The same after leaving all scenes and services.
  void RegisterRestartJobs(IJobQueueLoader& gameLoader,
                           engine::Ref<RuntimeDataChannel> dataChannel) override;

  engine::Task<> PlayLogoAndStart();
  // The reason when start-up failed.
  engine::Task<std::optional<std::string>> TryToStart();
  // Ends when the player wants to try again.
  engine::Task<> AskToTryAgain(std::string failure);
  // The next try begins as the first did, with the first scene alone.
  engine::Task<> CleanUp();

  engine::Ref<PlayableAnimation> m_LogoAnimation;
  engine::Ref<engine::SoundSource> m_LogoSound;
  std::shared_ptr<FirebaseContext> m_Cloud = std::make_shared<FirebaseContext>();
};

}  // namespace velmora
