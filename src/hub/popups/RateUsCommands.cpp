#include "hub/popups/RateUsCommands.h"

#include "engine/task/Waits.h"
#include "framework/core/ServiceCondition.h"
#include "meta/gifts/RateUsScreen.h"

namespace velmora {
namespace {

constexpr double kSecondsOfCoins = 1.2;  // the balance counts the win before

}  // namespace

std::shared_ptr<ICondition> ConditionRateUsRated(ConditionCompare compare, int number) {
  return ServiceCondition<CommonUserData>::Make(
      [=](const auto& player) { return Compare(compare, player.RateUsDialogRated, number); });
}
std::shared_ptr<ICondition> ConditionRateUsShowed(ConditionCompare compare, int number) {
  return ServiceCondition<CommonUserData>::Make(
      [=](const auto& player) { return Compare(compare, player.RateUsDialogShowCount, number); });
}

void SlotsShowRateUsCommand::Initialize(engine::Ref<IContext> context) {
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  m_SessionData = context->UserData().Get<SessionData>();
  m_OfferFlow = context->Services().Get<OfferFlow>();
}

engine::Task<> SlotsShowRateUsCommand::Show() {
  m_OfferFlow->OnOffer();
  m_SessionData->AddScreenShow(engine::ClassName<SlotsRateUsScreen>());
  const engine::Ref<IScreenHolder> holder = m_ScreenHolderLocator->GetScreenHolder();
  {
    const InputBlockingTicket ticket = holder->GetInputBlockingTicket();
    co_await engine::Delay(kSecondsOfCoins);
  }
  if (holder) co_await holder->Show(SlotsRateUsScreen::ID).WaitForHide();
}

}  // namespace velmora
