#pragma once

#include "economy/PurseWidget.h"
#include "engine/canvas/Button.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/visuals/FlyingItems.h"
#include "meta/minigames/MiniGameReport.h"
#include "meta/minigames/MiniGamesService.h"
#include "services/player/SessionData.h"

namespace velmora {

struct MiniGameScreenParams {
  MiniGameSettingsId MiniGameSettingsId;
  bool StartedViaOffer = false;
  std::string Placement;
  // What is to be shown. None: the first turn plays the game that is ready.
  std::shared_ptr<MiniGamePlay> Play;
};

// Where a mini game is played. Its turns were drawn and paid with the first of them, so whoever
// leaves loses nothing. After the last one the player collects the coins, or wins them once more by
// an ad.
class MiniGameScreen : public AnimatedScreenView<MiniGameScreen, MiniGameScreenParams>,
                       public IInitializeWithContext<IContext> {
 public:
  void DescribeTo(engine::Fields& fields);
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // The buttons.
  void Turn();
  void Collect();
  void Double();

  const std::shared_ptr<MiniGamePlay>& GetPlay() const { return m_Play; }

 protected:
  engine::Task<> OnSetupBeforeShow(MiniGameScreenParams params) override;
  void OnUpdate(float time, bool isTopScreen) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;

  virtual MiniGameType Type() const = 0;
  virtual void SetupPrizes(const std::vector<CurrencyValue>& prizes) = 0;
  // Shows a turn, then calls OnTurnSeen.
  virtual void ShowTurn(int turn) = 0;
  virtual bool CanTurn() const { return true; }

  void OnTurnSeen(int turn);

 private:
  void ShowTurnsLeft();
  engine::Task<> End();
  int TurnCount() const { return m_Game->GetTurns(Type()); }

  engine::Ref<engine::Button> m_TurnButton;
  engine::Ref<engine::Node> m_CloseButton;  // until the game begins
  engine::Ref<engine::Label> m_TurnsLeft;   // may be missing
  engine::Ref<CurrencyWidget> m_WonSoFar;   // may be missing
  SimpleFullAnimationSetup m_WonAnimation;  // when it grows
  engine::Ref<engine::Node> m_Result;       // with the whole win and the buttons below
  engine::Ref<CurrencyWidget> m_ResultCoins;
  engine::Ref<engine::Button> m_CollectButton;
  engine::Ref<engine::Button> m_DoubleButton;
  SimpleFullAnimationSetup m_DoubledAnimation;
  engine::Ref<PurseWidget> m_Purse;
  engine::Ref<FlyingItems> m_Flight;
  float m_SecondsToResult = 1;
  float m_SecondsOfFlight = 1.3f;
  std::vector<AudioActionSettingsId> m_Sounds;  // ready from the first turn on

  MiniGameSettingsId m_Game;
  std::shared_ptr<MiniGamePlay> m_Play;
  CurrencyValue m_Won;  // as far as it was seen
  int m_TurnsBegun = 0;
  int m_TurnsSeen = 0;
  bool m_IsDoubling = false;
  bool m_IsCollected = false;
  engine::Ref<MiniGamesService> m_MiniGamesService;
  engine::Ref<SessionData> m_SessionData;
  std::shared_ptr<MiniGameReport> m_Report = engine::Make<MiniGameReport>();
};

}  // namespace velmora
