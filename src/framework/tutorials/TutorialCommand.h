#pragma once

#include "framework/commands/Command.h"
#include "framework/scenes/SceneService.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/tutorials/TutorialService.h"

namespace velmora {

// Runs a tutorial over the screens of the scene that the player is in. However the run ends, it
// leaves nothing behind: no darkness, no blocked input, no tutorial that counts as running. Only
// who has seen all of it has completed it.
class TutorialCommand final : public Command, public IInitializeWithContext<IContext> {
 public:
  TutorialCommand(int priority, engine::Ref<TutorialSettings> tutorial,
                  std::vector<HashString> categories)
      : Command(priority, std::move(categories)), m_Settings(std::move(tutorial)) {}

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnExecute() override { FinishAfter(Process()); }
  engine::Task<> Process();
  engine::Task<> Run(engine::Ref<IScreenHolder> holder, engine::CancellationToken cancellation);
  // The scene may still be behind the loading screen, and then the player is to see it first.
  engine::Task<> WaitForScene(engine::CancellationToken cancellation) const;
  engine::Task<engine::Ref<engine::Node>> AddOverlay(engine::Ref<IScreenHolder> holder);

  engine::Ref<TutorialSettings> m_Settings;
  engine::Ref<IContext> m_Context;
  engine::Ref<TutorialService> m_TutorialService;
  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<ISceneService> m_SceneService;
};

}  // namespace velmora
