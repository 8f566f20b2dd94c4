#pragma once

#include "economy/IFreeCoins.h"
#include "economy/offers/OfferFlow.h"
#include "engine/canvas/Label.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/commands/CommandServiceBase.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/runtime/PlayerBetsService.h"

namespace velmora {

// Tells why no spin starts when the coins are short of the bet, and chooses the lowest one. Offers
// of coins come first.
class LowCoinsPanel final : public ScreenWidget,
                            public IInitializeWithContext<IContext>,
                            public IBetChangedListener {
  ENGINE_TYPE(LowCoinsPanel)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  // What it says is out of date then.
  void OnBetChanged(const CurrencyValue& newBet, bool automaticMaxBet) override { Leave(); }
  void OnBetActiveChanged(bool active) override {}

 private:
  void OnInsufficientCoins() { engine::Forget(AdviseAfterOffers()); }
  engine::Task<> AdviseAfterOffers();
  void Advise();
  void Leave();
  std::string GetAdvice() const;

  engine::Ref<engine::Label> m_Text;
  SimpleFullAnimationSetup m_Animation;  // comes, stays and goes

  engine::Ref<PlayerBetsService> m_PlayerBetsService;
  engine::Ref<WaitForAllImportantCommands> m_Popups;
  engine::Ref<OfferFlow> m_OfferFlow;
  engine::Ref<IFreeCoins> m_FreeCoins;
  std::shared_ptr<IAnimationTask> m_Task;
  engine::CancellationSource m_Visit;  // an offer may cover the slot, which ends all routines
};

}  // namespace velmora
