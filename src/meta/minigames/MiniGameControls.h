#pragma once

#include "economy/PurseWidget.h"
#include "engine/canvas/Button.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/visuals/FlyingItems.h"

namespace velmora {

// What lies over every mini game: the button that plays it, what it has won so far, and the result
// at its end.
class MiniGameControls final : public ScreenWidget {
  ENGINE_TYPE(MiniGameControls)
 public:
  engine::Signal<> Turned;
  engine::Signal<> Collected;
  engine::Signal<> Doubled;

  void Begin(int turns, const CurrencyValue& nothing);
  void ShowTurns(int begun, int turns);
  void ShowWonSoFar(const CurrencyValue& won);
  void ShowResult(const CurrencyValue& won, bool canDouble);
  void ShowDoubled(const CurrencyValue& won);
  void Turn() { Turned.Emit(); }  // a tap on the game itself
  void SetTurnButtonOn(bool isOn);
  void SetResultButtonsOn(bool areOn);

  // The balance will count so much more when the player has seen it come.
  void Expect(const CurrencyValue& coins) { m_Purse->Expect(coins); }
  void FlyToPurse() { m_Flight->Play(); }

 private:
  void OnInitialized() override;
  engine::Task<> OnSetupBeforeShow() override;
  void OnHide(bool stayOnStack, bool isOnTop) override;

  engine::Ref<engine::Button> m_TurnButton;
  engine::Ref<engine::Button> m_GameButton;            // the game itself; may be missing
  engine::Ref<engine::Node> m_CloseButton;             // until the game begins
  engine::Ref<engine::Node> m_Panel;                   // for games of several turns
  std::vector<engine::Ref<engine::Node>> m_TurnIcons;  // one for each that is left
  engine::Ref<CurrencyWidget> m_WonSoFar;
  SimpleFullAnimationSetup m_WonAnimation;
  engine::Ref<engine::Node> m_Result;
  engine::Ref<CurrencyWidget> m_ResultCoins;
  engine::Ref<engine::Button> m_CollectButton;
  engine::Ref<engine::Button> m_DoubleButton;
  SimpleFullAnimationSetup m_DoubledAnimation;
  engine::Ref<PurseWidget> m_Purse;
  engine::Ref<FlyingItems> m_Flight;
  std::vector<AudioActionSettingsId> m_Sounds;  // that must answer at once
};

}  // namespace velmora
