#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "framework/app/Context.h"
#include "framework/commands/Command.h"
#include "framework/screens/ScreenHolderStack.h"

namespace velmora {

// Whether the player's data can be written: the disk may be full or closed to the game.
std::shared_ptr<ICondition> IsProgressKept(bool value);

class ProgressNotKeptScreen final : public AnimatedScreenView<ProgressNotKeptScreen> {
  ENGINE_TYPE(ProgressNotKeptScreen)
};

// Tells the player, once in each run.
class ProgressNotKeptCommand final : public Command, public IInitializeWithContext<IContext> {
 public:
  ProgressNotKeptCommand(int priority, std::vector<HashString> categories)
      : Command(priority, std::move(categories)) {
    AsLasting();  // or the popup that greets the player would drop it
  }
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnExecute() override { FinishAfter(Tell()); }
  engine::Task<> Tell();

  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
};

}  // namespace velmora
