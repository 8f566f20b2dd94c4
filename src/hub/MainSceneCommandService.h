#pragma once

#include "framework/app/Context.h"
#include "framework/commands/CommandServiceBase.h"
#include "framework/messages/Messages.h"
#include "framework/screens/ScreenListeners.h"
#include "slots/outcome/SlotWinType.h"

namespace velmora {

// The rules that decide which popup shows in the hub, and when.
class MainSceneCommandService final : public CommandServiceBase, public IScreenTypeChangeListener {
 public:
  explicit MainSceneCommandService(ContextInitializers context);
  ~MainSceneCommandService() override;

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
  // Processes the category whenever the message comes.
  template <typename... Args>
  void Process(const HashString& category, const MessageChannel<Args...>& channel) {
    m_Connections.push_back(Messages().Subscribe(
        channel, [this, category](const Args&...) { m_CommandProcessor->Process(category); }));
  }
  void OnHighWinDone(SlotWinType winType);

  std::vector<engine::Connection> m_Connections;
  std::shared_ptr<WaitForAllImportantCommands> m_CommandsAwaiter =
      engine::Make<WaitForAllImportantCommands>();
};

}  // namespace velmora
