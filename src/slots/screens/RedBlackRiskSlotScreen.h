#pragma once

#include "economy/CurrencyWidget.h"
#include "engine/canvas/Button.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/app/Context.h"
#include "framework/screens/ScreenHolderStack.h"
#include "slots/runtime/risk/RedBlackRiskGame.h"

namespace velmora {

struct RedBlackRiskScreenParams {
  engine::Ref<IRedBlackRiskGameHandler> Handler;
  CurrencyValue Win;
  CurrencyValue PossibleWin;
};

// The gamble's screen: red, black, or take it. Closing it takes it too.
class RedBlackRiskSlotScreen final
    : public AnimatedScreenView<RedBlackRiskSlotScreen, RedBlackRiskScreenParams> {
  ENGINE_TYPE(RedBlackRiskSlotScreen)
 public:
  void RefreshWin(const CurrencyValue& win, const CurrencyValue& possibleWin, bool finished);

  // For its buttons.
  void OnRed() {
    if (m_RiskGameHandler) m_RiskGameHandler->OnRed();
  }
  void OnBlack() {
    if (m_RiskGameHandler) m_RiskGameHandler->OnBlack();
  }
  void OnClaim() {
    if (m_RiskGameHandler) m_RiskGameHandler->OnClaim();
  }

 private:
  engine::Task<> OnSetupBeforeShow(RedBlackRiskScreenParams params) override;

  engine::Ref<CurrencyWidget> m_Bet;
  engine::Ref<CurrencyWidget> m_PossibleWin;
  engine::Ref<engine::Button> m_RedButton;
  engine::Ref<engine::Button> m_BlackButton;
  engine::Ref<IRedBlackRiskGameHandler> m_RiskGameHandler;
};

// Lets the gamble use that screen.
class RedBlackRiskGameView final : public engine::Object,
                                   public IRedBlackRiskGameView,
                                   public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  engine::Task<> Show(engine::Ref<IRedBlackRiskGameHandler> handler, CurrencyValue win,
                      CurrencyValue possibleWin) override;
  void RefreshWin(CurrencyValue win, CurrencyValue possibleWin, bool finished) override;
  void Close() override;
  engine::Task<> WaitForHide() override;

 private:
  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<RedBlackRiskSlotScreen> m_RiskGameScreen;
};

}  // namespace velmora
