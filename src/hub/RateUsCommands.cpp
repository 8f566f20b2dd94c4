#include "hub/RateUsCommands.h"

#include "framework/services/Locator.h"
#include "meta/gifts/RateUsScreen.h"

namespace velmora {
namespace {

class RateUsCondition final : public engine::Object,
                              public ICondition,
                              public IInitializeWithContext<IContext> {
 public:
  RateUsCondition(int CommonUserData::*count, ConditionCompare compare, int number)
      : m_Count(count), m_Compare(compare), m_Number(number) {}
  void Initialize(engine::Ref<IContext> context) override {
    m_UserData = context->UserData().Get<CommonUserData>();
  }
  void DeInitialize() override {}
  bool IsTrue() const override { return Compare(m_Compare, (*m_UserData).*m_Count, m_Number); }

 private:
  int CommonUserData::*m_Count;
  ConditionCompare m_Compare;
  int m_Number;
  engine::Ref<CommonUserData> m_UserData;
};

}  // namespace

std::shared_ptr<ICondition> ConditionRateUsRated(ConditionCompare compare, int number) {
  return engine::Make<RateUsCondition>(&CommonUserData::RateUsDialogRated, compare, number);
}
std::shared_ptr<ICondition> ConditionRateUsShowed(ConditionCompare compare, int number) {
  return engine::Make<RateUsCondition>(&CommonUserData::RateUsDialogShowCount, compare, number);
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
