#pragma once

#include "framework/app/Context.h"
#include "framework/screens/ScreenHolderStack.h"
#include "slots/collecting/CollectingEndScreen.h"
#include "slots/collecting/ICollectingGameView.h"
#include "slots/collecting/MultiRiskCollectingGameContext.h"

namespace velmora {

// Lets the game use its screens, those that its settings list. Start screen and city are both of a
// class derived from MultiRiskCollectingGameScreen, and told apart by their keys.
class MultiRiskCollectingGameView final : public engine::Object,
                                          public ICollectingGameView,
                                          public IInitializeWithContextAsync<IContext> {
 public:
  explicit MultiRiskCollectingGameView(MultiRiskCollectingGameContext& game) : m_Game(game) {}

  engine::Task<> InitializeAsync(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  engine::Task<> ShowStartScreen() override;
  engine::Task<> PlayGame(std::function<void()> onShown,
                          std::function<void()> onBeforeClose) override;
  engine::Task<> ShowWinScreen(WinRecord win) override;
  void EndAnnouncement() override;

 private:
  engine::Ref<MultiRiskCollectingGameContext> m_Game;
  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<CollectingEndScreen> m_Announcement;
};

}  // namespace velmora
