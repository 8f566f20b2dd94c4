/*
 * Declares the gamble's screen and the service through which the slot uses it. A pick goes from a
 * button to the handler, which answers through the view: with RefreshWin if it was right, with
 * Close if it was wrong. The pick is remembered in between, and that is how the screen tells a
 * result from a plain refresh or a plain close.
 */
#pragma once

#include "economy/CurrencyWidget.h"
#include "engine/canvas/Button.h"
#include "engine/motion/TweenAnimator.h"
#include "engine/particles/ParticleSystem.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/app/Context.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/screens/ScreenHolderStack.h"
#include "slots/features/gamble/RedBlackRiskGame.h"

namespace velmora {

struct RedBlackRiskScreenParams {
  engine::Ref<IRedBlackRiskGameHandler> Handler;
  CurrencyValue Win;
  CurrencyValue PossibleWin;
};

// The gamble's screen: red, black, or take it. Closing it takes it too. What was picked is decided
// at once, then a card turns over and tells.
class RedBlackRiskSlotScreen final
    : public AnimatedScreenView<RedBlackRiskSlotScreen, RedBlackRiskScreenParams> {
  ENGINE_TYPE(RedBlackRiskSlotScreen)
 public:
  // With a pick waiting, this reveals it as right and counts the amounts up; otherwise it just
  // sets them. When finished, the possible win is hidden and the colours stay off.
  void RefreshWin(const CurrencyValue& win, const CurrencyValue& possibleWin, bool finished);
  // The player waits to see what a pick has brought.
  bool HasPicked() const { return m_Pick.has_value(); }
  // Needs a waiting pick, which it reads unchecked: ask HasPicked first. Ends when the loss has
  // been in view for a while.
  engine::Task<> ShowWrongPick();

  // For its buttons.
  void OnRed() { Pick(RiskType::Red, &IRedBlackRiskGameHandler::OnRed); }
  void OnBlack() { Pick(RiskType::Black, &IRedBlackRiskGameHandler::OnBlack); }
  // Leaves the closing to the handler; the screen doesn't close itself here.
  void OnClaim() {
    if (m_RiskGameHandler) m_RiskGameHandler->OnClaim();
  }

 private:
  engine::Task<> OnSetupBeforeShow(RedBlackRiskScreenParams params) override;
  void Pick(RiskType colour, void (IRedBlackRiskGameHandler::*tell)());
  engine::Task<> ShowRightPick(CurrencyValue win, CurrencyValue possibleWin, bool finished);
  engine::Task<> TurnCard(RiskType colour);
  engine::Task<> HideCard();
  void ShowFace(std::optional<RiskType> colour);  // or its back
  void EnableButtons(bool picks, bool claim);

  engine::Ref<CurrencyWidget> m_Bet;
  // Its parent node is switched on and off with it, so that parent should hold nothing that has to
  // stay.
  engine::Ref<CurrencyWidget> m_PossibleWin;
  engine::Ref<engine::Button> m_RedButton;
  engine::Ref<engine::Button> m_BlackButton;
  engine::Ref<engine::Button> m_ClaimButton;
  engine::Ref<engine::Node> m_Card;
  engine::Ref<engine::Node> m_CardBack;
  engine::Ref<engine::Node> m_RedFace;
  engine::Ref<engine::Node> m_BlackFace;
  AudioActionSettingsId m_CardSound;
  AudioActionSettingsId m_RightSound;
  engine::Ref<engine::ParticleSystem> m_RightEffect;
  engine::Ref<engine::TweenAnimator> m_RightWord;  // comes and goes
  engine::Ref<IRedBlackRiskGameHandler> m_RiskGameHandler;
  // Set from the press of a colour until its card begins to turn; empty otherwise.
  std::optional<RiskType> m_Pick;
};

// Lets the gamble use that screen.
class RedBlackRiskGameView final : public engine::Object,
                                   public IRedBlackRiskGameView,
                                   public IInitializeWithContextAsync<IContext> {
 public:
  engine::Task<> InitializeAsync(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  engine::Task<> Show(engine::Ref<IRedBlackRiskGameHandler> handler, CurrencyValue win,
                      CurrencyValue possibleWin) override;
  void RefreshWin(CurrencyValue win, CurrencyValue possibleWin, bool finished) override;
  // Returns at once, while a wrong pick may still be shown. Who needs the screen gone has to await
  // WaitForHide.
  void Close() override { Forget(CloseAsync()); }
  engine::Task<> WaitForHide() override;

 private:
  engine::Task<> CloseAsync();

  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  // Empty until the first Show has ended.
  engine::Ref<RedBlackRiskSlotScreen> m_RiskGameScreen;
};

}  // namespace velmora
