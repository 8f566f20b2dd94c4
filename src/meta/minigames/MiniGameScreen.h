#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "framework/screens/ISeldomScreen.h"
#include "meta/minigames/MiniGameControls.h"
#include "meta/minigames/MiniGameOfferService.h"
#include "meta/minigames/MiniGameReport.h"
#include "meta/minigames/MiniGamesService.h"
#include "services/player/SessionData.h"

namespace velmora {

struct MiniGameScreenParams {
  velmora::MiniGameSettingsId MiniGameSettingsId;
  bool StartedViaOffer = false;
  std::string Placement;
  // What is to be shown. None: the first turn plays the game that is ready.
  std::shared_ptr<MiniGamePlay> Play;
};

// Where a mini game is played. Its turns were drawn and paid with the first of them, so whoever
// leaves loses nothing, and is told what all of them have won. After that the player collects the
// coins, or wins them once more by an ad.
class MiniGameScreen : public AnimatedScreenView<MiniGameScreen, MiniGameScreenParams>,
                       public IInitializeWithContext<IContext>,
                       public ISeldomScreen {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 protected:
  void OnInitialized() override;
  engine::Task<> OnSetupBeforeShow(MiniGameScreenParams params) override;
  void OnUpdate(float time, bool isTopScreen) override;
  bool OnCanHideScreen(bool isTopScreen) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;

  virtual MiniGameType Type() const = 0;
  virtual void SetupPrizes(const std::vector<CurrencyValue>& prizes) = 0;
  // Ends when the player has seen what that turn has won.
  virtual engine::Task<> ShowTurn(int turn) = 0;
  virtual bool CanTurn() const { return true; }

  const MiniGamePlay& GetPlay() const { return *m_Play; }

 private:
  int TurnCount() const { return m_Game->GetTurns(Type()); }
  void Turn();
  engine::Task<> PlayTurn(int turn);
  void ShowResult();
  void Collect();
  void Double();

  engine::Ref<MiniGameControls> m_Controls;
  MiniGameSettingsId m_Game;
  std::shared_ptr<MiniGamePlay> m_Play;
  CurrencyValue m_Won;  // as far as it was seen
  int m_TurnsBegun = 0;
  int m_TurnsSeen = 0;
  bool m_HasResult = false;
  bool m_IsDoubling = false;
  bool m_IsCollected = false;
  engine::Ref<MiniGamesService> m_MiniGamesService;
  engine::Ref<MiniGameOfferService> m_Offers;
  engine::Ref<SessionData> m_SessionData;
  std::shared_ptr<MiniGameReport> m_Report = engine::Make<MiniGameReport>();
};

}  // namespace velmora
