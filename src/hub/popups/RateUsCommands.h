#pragma once

#include "economy/offers/OfferFlow.h"
#include "framework/app/Context.h"
#include "framework/commands/Command.h"
#include "framework/core/ConditionCompare.h"
#include "framework/screens/ScreenHolderStack.h"
#include "services/player/SessionData.h"

// For the rules that decide when the player is asked for a rating.
namespace velmora {

// How often the player has rated, and how often he was asked.
std::shared_ptr<ICondition> ConditionRateUsRated(ConditionCompare compare, int number);
std::shared_ptr<ICondition> ConditionRateUsShowed(ConditionCompare compare, int number);

class SlotsShowRateUsCommand final : public Command, public IInitializeWithContext<IContext> {
 public:
  SlotsShowRateUsCommand(int priority, std::vector<HashString> categories)
      : Command(priority, std::move(categories)) {
    AsRepeatable();
  }
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnExecute() override { FinishAfter(Show()); }
  engine::Task<> Show();

  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<SessionData> m_SessionData;
  engine::Ref<OfferFlow> m_OfferFlow;
};

}  // namespace velmora
