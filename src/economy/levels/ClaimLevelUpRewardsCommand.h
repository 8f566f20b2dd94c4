#pragma once

#include "economy/levels/LevelUpRewardService.h"
#include "economy/offers/OfferFlow.h"
#include "framework/commands/Command.h"
#include "framework/screens/ScreenHolderStack.h"

namespace velmora {

// Whether a big or mega level-up is yet to be shown.
std::shared_ptr<ICondition> BigLevelUpWaitingForClaimCondition(bool value);

// Shows what a big or mega level-up has brought, and pays what an ad adds to it.
class ClaimLevelUpRewardsCommand final : public Command, public IInitializeWithContext<IContext> {
 public:
  using Command::Command;
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnExecute() override { FinishAfter(ClaimAndShow()); }
  engine::Task<> ClaimAndShow();
  engine::Task<> Show(engine::Ref<IScreenHolder> holder, LevelUpScreenParams levelUp);

  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<LevelUpRewardService> m_LevelUpService;
  engine::Ref<CurrencyInventoryService> m_CurrencyInventoryService;
  engine::Ref<OfferFlow> m_OfferFlow;
};

}  // namespace velmora
