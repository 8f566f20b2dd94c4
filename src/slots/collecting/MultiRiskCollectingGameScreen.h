#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "slots/collecting/ICollectingGameScreen.h"
#include "slots/collecting/MultiRiskCollectingGameContext.h"

namespace velmora {

// The base of the screens on which the ladder is played: one risk, as its class shows it, and the
// end of the game after a loss and after the last row.
class MultiRiskCollectingGameScreen
    : public AnimatedScreenView<MultiRiskCollectingGameScreen,
                                engine::Ref<MultiRiskCollectingGameContext>>,
      public ICollectingGameScreen,
      public IInitializeWithContext<IContext> {
  ENGINE_TYPE(MultiRiskCollectingGameScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void SetOnBeforeClose(std::function<void()> callback) override {
    m_OnBeforeClose = std::move(callback);
  }

  // Whether it can show the game of these settings.
  virtual bool Fits(const MultiRiskCollectingGameSettings& settings) const { return true; }

 protected:
  engine::Task<> OnSetupBeforeShow(engine::Ref<MultiRiskCollectingGameContext> game) override;
  void OnShow(bool isOnTop) override;
  engine::Task<> OnFadeOut() override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  void OnCleanUp() override { m_Life.Cancel(); }
  void OnRemoved() override { m_Life.Cancel(); }

  // Plays the next row.
  engine::Task<> Risk();
  virtual void OnRiskAnalyticsEventFired() {}
  virtual engine::Task<> ShowMultiplierAnimation() { return {}; }
  virtual void Refresh() {}  // all is shown as it is
  virtual void ShowWin() { FinishGame(); }
  virtual void ShowLose() { FinishGame(); }
  virtual void FinishGame();
  bool IsGameOver() const;

  virtual void RegisterDebugCommands(IDebugService& debugService) {}
  virtual void UnregisterDebugCommands(IDebugService& debugService) {}

  // What fails in an animation is logged, and the game goes on.
  static engine::Task<> Try(engine::Task<> animation);
  MultiRiskCollectingGameContext& Game() const { return *m_WheelCollectingContext; }
  // Until it is closed, also while another screen covers it.
  engine::CancellationToken Life() const { return m_Life.Token(); }

 private:
  engine::Ref<MultiRiskCollectingGameContext> m_WheelCollectingContext;
  engine::Ref<IDebugService> m_DebugService;  // may be missing
  float m_OutroAnimationDuration = 0;
  std::function<void()> m_OnBeforeClose;
  engine::CancellationSource m_Life;
};

}  // namespace velmora
