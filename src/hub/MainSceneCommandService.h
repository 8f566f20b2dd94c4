#pragma once

#include "framework/app/Context.h"
#include "framework/commands/CommandServiceBase.h"

namespace velmora {

// The rules that decide which popup shows in the hub, and when.
class MainSceneCommandService final : public CommandServiceBase {
 public:
  explicit MainSceneCommandService(ContextInitializers context);

  void OnStart() override;
  // The player sees the hub for the first time in this run.
  void OnMainScreenEntered();

  // For code outside the hub that must not go on while an important popup shows.
  const std::shared_ptr<WaitForAllImportantCommands>& CommandsAwaiter() const {
    return m_CommandsAwaiter;
  }

 private:
  void InitializeCommands() override;
  void RegisterCommands(CommandProcessor& processor, RuntimeDataChannel& dataChannel) override;
  void OnNoInternet();

  std::shared_ptr<WaitForAllImportantCommands> m_CommandsAwaiter =
      engine::Make<WaitForAllImportantCommands>();
};

}  // namespace velmora
