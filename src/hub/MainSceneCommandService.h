#pragma once

#include "framework/app/Context.h"
#include "framework/commands/CommandServiceBase.h"
#include "framework/screens/ScreenListeners.h"

namespace velmora {

// The rules that decide which popup shows in the hub, and when.
class MainSceneCommandService final : public CommandServiceBase, public IScreenTypeChangeListener {
 public:
  explicit MainSceneCommandService(ContextInitializers context);

  void OnStart() override;
  void OnScreenChanged(ScreenType fromScreen, ScreenType toScreen) override;
  // The player is back from a game.
  void OnMainScreenResume();

  // For code outside the hub that must not go on while an important popup shows.
  const std::shared_ptr<WaitForAllImportantCommands>& CommandsAwaiter() const {
    return m_CommandsAwaiter;
  }

 private:
  void InitializeCommands() override;
  void RegisterCommands(CommandProcessor& processor, RuntimeDataChannel& dataChannel) override;
  void OnNoInternet();
  void OnSlotSpinFinished();

  std::shared_ptr<WaitForAllImportantCommands> m_CommandsAwaiter =
      engine::Make<WaitForAllImportantCommands>();
};

}  // namespace velmora
