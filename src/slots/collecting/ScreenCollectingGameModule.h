#pragma once

#include "engine/task/Cancellation.h"
#include "framework/screens/ScreenHolderStack.h"
#include "slots/collecting/CollectingModuleBase.h"
#include "slots/collecting/ICollectingGameView.h"
#include "slots/collecting/ScreenCollectingGameSettings.h"
#include "slots/runtime/analytics/FeatureRunReport.h"

namespace velmora {

// A meter whose game is played on screens. A step that fails is logged and left out: at worst the
// game ends as if the player had collected.
class ScreenCollectingGameModule : public CollectingModuleBase {
 public:
  engine::Task<> InitializeAsync(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;
  engine::Task<> PlayModuleGame() override;

 protected:
  ScreenCollectingGameModule(const ScreenCollectingGameSettings& settings,
                             std::shared_ptr<CollectingContextBase> context,
                             std::optional<std::int32_t> seed)
      : CollectingModuleBase(settings, std::move(context), seed), m_Settings(settings) {}

  // Decides the game, before any screen shows.
  virtual void PrepareCollectingGame() = 0;

 private:
  engine::Task<> RunCollectingGameplay();
  void StartMusic();
  void EndMusic();
  engine::Task<> PlayIntro();
  engine::Task<> PlayOutro();
  engine::Task<> ShowWinScreen();
  engine::Task<> PlayHighWinScreen();

  const ScreenCollectingGameSettings& m_Settings;
  engine::CancellationSource m_Visit;
  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<ICollectingGameView> m_View;
  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  std::shared_ptr<FeatureRunReport> m_Report = engine::Make<FeatureRunReport>();
};

}  // namespace velmora
