#pragma once

#include "economy/offers/OfferFlow.h"
#include "economy/rewards/RewardService.h"
#include "framework/commands/Command.h"
#include "framework/screens/ScreenHolderStack.h"
#include "hub/promo/SlotCrossPromoService.h"

// For the rules that decide when the player hears of our other games.
namespace velmora {

std::shared_ptr<ICondition> IsCrossPromoAvailableCondition();
std::shared_ptr<ICondition> IsCrossPromoInstalledCondition();

// What both commands need.
class CrossPromoCommand : public Command, public IInitializeWithContext<IContext> {
 public:
  CrossPromoCommand(int priority, std::vector<HashString> categories)
      : Command(priority, std::move(categories)) {
    AsRepeatable();
  }
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 protected:
  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<SlotCrossPromoService> m_CrossPromoService;
  engine::Ref<RewardService> m_RewardService;
  engine::Ref<OfferFlow> m_OfferFlow;
};

// Recommends a game. Who goes to the store meets no other popup on the way.
class ShowCrossPromoOfferCommand final : public CrossPromoCommand {
 public:
  ShowCrossPromoOfferCommand(int priority, std::string placement,
                             std::vector<HashString> categories)
      : CrossPromoCommand(priority, std::move(categories)), m_Placement(std::move(placement)) {}

 private:
  void OnExecute() override { FinishAfter(Show()); }
  engine::Task<> Show();

  std::string m_Placement;
};

// Rewards who has tried it.
class ShowCrossPromoRewardScreenCommand final : public CrossPromoCommand {
 public:
  using CrossPromoCommand::CrossPromoCommand;

 private:
  void OnExecute() override { FinishAfter(Show()); }
  engine::Task<> Show();
};

}  // namespace velmora
