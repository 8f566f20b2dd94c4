#pragma once

#include "economy/levels/LevelProgressService.h"
#include "economy/shop/ProductPurchaseMessages.h"
#include "framework/commands/CommandServiceBase.h"
#include "framework/messages/Messages.h"
#include "framework/scenes/SceneContext.h"
#include "framework/screens/ScreenListeners.h"
#include "slots/outcome/SlotWinType.h"
#include "slots/runtime/ISlot.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// The rules that decide which popup shows in the hub, and when.
class MainSceneCommandService final : public CommandServiceBase, public ISlotSpinListeners {
 public:
  // Hears of the screens of all scenes when it is a service of the application's scope: that of the
  // lobby is not around those of the games.
  class ScreenChangeListener final : public engine::Object, public IScreenTypeChangeListener {
   public:
    explicit ScreenChangeListener(MainSceneCommandService& rules) : m_Rules(rules) {}
    void OnScreenChanged(ScreenType fromScreen, ScreenType toScreen) override {
      if (m_Rules) m_Rules->OnScreenChanged(fromScreen, toScreen);
    }

   private:
    engine::Ref<MainSceneCommandService> m_Rules;
  };

  explicit MainSceneCommandService(engine::Ref<SceneContext> context);
  ~MainSceneCommandService() override;

  void OnStart() override;
  void OnSpin(const ISlotRuntimeData& slot, std::int64_t maxUnlockedBet) override;
  // The player is back from a game.
  void OnMainScreenResume();

  // For code outside the hub that must not go on while an important popup shows.
  const std::shared_ptr<WaitForAllImportantCommands>& CommandsAwaiter() const {
    return m_CommandsAwaiter;
  }

 private:
  void OnScreenChanged(ScreenType fromScreen, ScreenType toScreen);
  void InitializeCommands() override;
  void RegisterCommands(CommandProcessor& processor, RuntimeDataChannel& dataChannel) override;
  // One that popups of a slot wait for. A feature game, from the spin that brings it on, is not to
  // be interrupted.
  void ProcessInSlot(const HashString& category);
  // Processes the category whenever the message comes.
  template <typename... Args>
  void Process(const HashString& category, const MessageChannel<Args...>& channel) {
    m_Connections.push_back(Messages().Subscribe(
        channel, [this, category](const Args&...) { m_CommandProcessor->Process(category); }));
  }
  void ProcessInSlot(const HashString& category, const MessageChannel<>& channel) {
    m_Connections.push_back(
        Messages().Subscribe(channel, [this, category] { ProcessInSlot(category); }));
  }
  // Lets the player see the lobby before a popup covers it.
  void OnFirstEnter(float wait);  // seconds
  void Greet();
  bool IsInLobby() const;
  void OnLevelUp(const LevelUpEventHandler& levels);
  void OnHighWinDone(SlotWinType winType);
  void OnSlotActivated(engine::Ref<SimpleSlotContext> slot);
  void ProcessPurchase(ProductPurchaseCommandData data);
  void OnLatePurchase();

  engine::Ref<SceneContext> m_Context;
  engine::Ref<SimpleSlotContext> m_Slot;  // in which the player is
  bool m_MustGreet = false;
  std::vector<engine::Connection> m_Connections;
  std::shared_ptr<WaitForAllImportantCommands> m_CommandsAwaiter =
      engine::Make<WaitForAllImportantCommands>();
};

}  // namespace velmora
