#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/app/Context.h"
#include "slots/runtime/risk/RedBlackRiskGame.h"

namespace velmora {

class IScreenHolderLocator;

// The gamble on a win: red, black or take it.
class RedBlackRiskSlotScreen final
    : public AnimatedScreenView<RedBlackRiskSlotScreen, engine::Ref<IRedBlackRiskGameHandler>> {
  ENGINE_TYPE(RedBlackRiskSlotScreen)
 public:
  void RefreshWin(const CurrencyValue& win, const CurrencyValue& possibleWin, bool finished);

  void OnRed();
  void OnBlack();
  void OnClaim();

 private:
  engine::Task<> OnSetupBeforeShow(engine::Ref<IRedBlackRiskGameHandler> handler) override;
  // Going back takes what there is.
  void OnPhysicalBackButtonPressed() override { OnClaim(); }

  engine::Ref<engine::Label> m_Bet;
  engine::Ref<engine::Label> m_PossibleWin;
  engine::Ref<engine::Node> m_PossibleWinTitle;
  engine::Ref<engine::Button> m_RedButton;
  engine::Ref<engine::Button> m_BlackButton;

  engine::Ref<IRedBlackRiskGameHandler> m_RiskGameHandler;
};

// Shows that screen for the slot.
class RedBlackRiskGameView final : public engine::Object,
                                   public IRedBlackRiskGameView,
                                   public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  engine::Task<> Show(engine::Ref<IRedBlackRiskGameHandler> handler) override;
  void RefreshWin(CurrencyValue win, CurrencyValue possibleWin, bool finished) override;
  void Close() override;
  engine::Task<> WaitForHide() override;

 private:
  engine::Ref<IScreenHolderLocator> m_Screens;
  engine::Ref<RedBlackRiskSlotScreen> m_Screen;
};

}  // namespace velmora
