#pragma once

#include "economy/offers/OfferFlow.h"
#include "framework/commands/Command.h"
#include "framework/core/ServiceCondition.h"
#include "framework/screens/ScreenHolderStack.h"
#include "meta/gifts/WeeklyRewardsScreen.h"
#include "services/player/SessionData.h"

// For the rules that decide when the gifts of the week show.
namespace velmora {

// Whether that week has a gift for today.
template <typename TService>
std::shared_ptr<ICondition> IsWeekReady(bool value) {
  return ServiceCondition<TService>::Make(
      [value](TService& week) { return week.HasClaimableReward() == value; });
}
constexpr auto IsWelcomeWeekReadyCondition = &IsWeekReady<WelcomeWeekService>;
constexpr auto IsReturnWeekReadyCondition = &IsWeekReady<ReturnWeekService>;

// Shows the week, and ends when the player has left it.
template <typename TScreen>
class WeekShowCommand : public Command, public IInitializeWithContext<IContext> {
 public:
  WeekShowCommand(int priority, std::vector<HashString> categories)
      : Command(priority, std::move(categories)) {
    AsRepeatable().AsBlocking();
  }
  void Initialize(engine::Ref<IContext> context) override {
    m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
    m_OfferFlow = context->Services().Get<OfferFlow>();
    m_SessionData = context->UserData().Get<SessionData>();
  }
  void DeInitialize() override {}

 private:
  void OnExecute() override { FinishAfter(Show()); }
  engine::Task<> Show() {
    m_OfferFlow->OnInterruption();
    co_await m_ScreenHolderLocator->GetScreenHolder()->Show(TScreen::ID).WaitForHide();
    m_SessionData->AddScreenShow(engine::ClassName<TScreen>());
  }

  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<OfferFlow> m_OfferFlow;
  engine::Ref<SessionData> m_SessionData;
};
class WelcomeWeekShowCommand final : public WeekShowCommand<WelcomeWeekScreen> {
 public:
  using WeekShowCommand::WeekShowCommand;
};
class ReturnWeekShowCommand final : public WeekShowCommand<ReturnWeekScreen> {
 public:
  using WeekShowCommand::WeekShowCommand;
};

}  // namespace velmora
