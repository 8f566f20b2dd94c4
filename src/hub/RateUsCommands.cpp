#include "hub/RateUsCommands.h"

#include "framework/core/ServiceCondition.h"
#include "meta/gifts/RateUsScreen.h"

namespace velmora {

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
  m_OfferFlow->OnInterruption();
  m_SessionData->AddScreenShow(engine::ClassName<SlotsRateUsScreen>());
  co_await m_ScreenHolderLocator->GetScreenHolder()->Show(SlotsRateUsScreen::ID).WaitForHide();
}

}  // namespace velmora
