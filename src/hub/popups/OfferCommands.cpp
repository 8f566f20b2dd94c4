#include "hub/popups/OfferCommands.h"

#include "framework/core/ServiceCondition.h"
#include "meta/gifts/PiggyBankScreen.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {

std::shared_ptr<ICondition> AskOffers(std::function<bool(OfferService&)> test) {
  return ServiceCondition<OfferService>::Make(std::move(test));
}

class LevelUpOfferCondition final : public engine::Object,
                                    public ICondition,
                                    public IInitializeWithContext<IContext> {
 public:
  explicit LevelUpOfferCondition(SpecialOfferType type) : m_Type(type) {}
  void Initialize(Ref<IContext> context) override {
    m_Settings = context->Settings().Get<GeneralSlotSettings>();
    m_SessionData = context->UserData().Get<SessionData>();
    m_CommonData = context->UserData().Get<CommonUserData>();
  }
  void DeInitialize() override {}
  bool IsTrue() const override {
    const int level = m_CommonData->Level;
    return std::ranges::any_of(m_Settings->SpecialOfferLevelShows,
                               [&](const SpecialOfferLevelShow& show) {
                                 return show.Type == m_Type && show.Level == level;
                               }) &&
           !m_SessionData->WasOfferShowedOnLevel(m_Type, level);
  }

 private:
  SpecialOfferType m_Type;
  Ref<GeneralSlotSettings> m_Settings;
  Ref<SessionData> m_SessionData;
  Ref<CommonUserData> m_CommonData;
};

}  // namespace

std::shared_ptr<ICondition> MayBringNews() {
  return ServiceCondition<OfferFlow>::Make([](OfferFlow& flow) { return flow.MayBringNews(); });
}
std::shared_ptr<ICondition> MayInterrupt() {
  return ServiceCondition<OfferFlow>::Make([](OfferFlow& flow) { return flow.MayInterrupt(); });
}
std::shared_ptr<ICondition> HaveOffersRested() {
  return ServiceCondition<OfferFlow>::Make([](OfferFlow& flow) { return flow.HaveOffersRested(); });
}
std::shared_ptr<ICondition> IsAnyOffersActive() {
  return AskOffers([](OfferService& offers) { return !offers.GetActiveOffers().empty(); });
}
std::shared_ptr<ICondition> IsOffersLevelMilestone() {
  return AskOffers([](OfferService& offers) { return offers.IsLevelMilestone(); });
}
std::shared_ptr<ICondition> ShowedOfferOnCurrentLevel(bool value) {
  return AskOffers(
      [value](OfferService& offers) { return offers.WasShownOnCurrentLevel() == value; });
}
std::shared_ptr<ICondition> IsHotDealOfferActiveCondition(bool value) {
  return AskOffers([value](OfferService& offers) { return offers.IsHotDealActive() == value; });
}
std::shared_ptr<ICondition> IsFullPiggyUnseen() {
  return ServiceCondition<PiggyBankService>::Make(
      [](PiggyBankService& pig) { return pig.IsFull() && pig.CanShowWhenFull(); });
}
std::shared_ptr<ICondition> CanShowOfferOnLevelUpCondition(SpecialOfferType type) {
  return engine::Make<LevelUpOfferCondition>(type);
}

void OfferCommand::Initialize(Ref<IContext> context) {
  m_OfferService = context->Services().Get<OfferService>();
  m_PiggyBank = context->Services().Get<PiggyBankService>();
  m_Settings = context->Settings().Get<GeneralSlotSettings>();
  m_SessionData = context->UserData().Get<SessionData>();
  m_CommonData = context->UserData().Get<CommonUserData>();
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  m_SlotStateAwaiter = context->Services().Get<SlotStateAwaiter>();
  m_OfferFlow = context->Services().Get<OfferFlow>();
}

void OfferCommand::OnExecute() {
  m_OfferFlow->RunUnasked([this] { return ShowWhileSlotWaits(); });
  Finish();
}

Task<> OfferCommand::ShowWhileSlotWaits() {
  const auto ticket = m_SlotStateAwaiter->SpinFinishedSlotState.GetTicket();
  co_await Show(m_ScreenHolderLocator->GetScreenHolder());
}

Task<> OfferCommand::ShowActiveOffers(Ref<IScreenHolder> holder, int maxCount) {
  for (const ActiveOffer& offer : m_OfferService->GetActiveOffers()) {
    if (maxCount-- <= 0) break;
    m_OfferService->SetShown();
    const OfferScreenData data{
        m_Placement, offer.Id->GetName(), {offer.Product}, offer.End, offer.Id->Duration};
    co_await holder->Show(OfferScreen::ID, data).WaitForHide();
  }
}

Task<> OfferCommand::ShowPiggyBank(Ref<IScreenHolder> holder) {
  co_await holder->Show(PiggyBankScreen::ID, {m_Placement}).WaitForHide();
}

Task<> ShowPiggyOrOffersCommand::Show(Ref<IScreenHolder> holder) {
  const bool showsPig = m_PiggyBank->IsFull() && m_PiggyBank->CanShowWhenFull();
  if (showsPig) co_await ShowPiggyBank(holder);
  co_await ShowActiveOffers(holder, m_MaxCount - (showsPig ? 1 : 0));
}

Task<> ShowSpecialOfferCommand::Show(Ref<IScreenHolder> holder) {
  const ShopProductID product =
      BaseSettingsManager::Get<CoreShopSettingCollection>()->SpecialOfferProduct;
  if (!product.IsValid()) co_return;
  const OfferScreenData data{m_Placement, product->ProductId, {product}, {}, {}};
  co_await holder->Show(SpecialOfferScreen::ID, data).WaitForHide();
}

Task<> ShowHotDealOfferCommand::Show(Ref<IScreenHolder> holder) {
  const ShopProductID product =
      BaseSettingsManager::Get<CoreShopSettingCollection>()->HotDealProduct;
  if (!product.IsValid()) co_return;
  m_OfferService->StartHotDeal(m_Settings->HotDealTimeLimit);
  const OfferScreenData data{m_Placement,
                             product->ProductId,
                             {product},
                             m_OfferService->GetHotDealEnd(),
                             m_Settings->HotDealTimeLimit};
  co_await holder->Show(HotDealOfferScreen::ID, data).WaitForHide();
}

Task<> ShowSpecialOfferOnLevelUpCommand::Show(Ref<IScreenHolder> holder) {
  m_SessionData->MarkOfferOnLevelUpShowed(SpecialOfferType::SpecialOffer, m_CommonData->Level);
  return ShowSpecialOfferCommand::Show(holder);
}

Task<> ShowHotDealOfferOnLevelUpCommand::Show(Ref<IScreenHolder> holder) {
  m_SessionData->MarkOfferOnLevelUpShowed(SpecialOfferType::HotDeal, m_CommonData->Level);
  return ShowHotDealOfferCommand::Show(holder);
}

Task<> ShowOffersOnLevelCommand::Show(Ref<IScreenHolder> holder) {
  m_OfferService->ActivateNextOffer();
  return ShowOffersCommand::Show(std::move(holder));
}

Task<> TryActivateAndShowOfferCommandOnLevel::Show(Ref<IScreenHolder> holder) {
  m_OfferService->ActivateNextOffer();
  return ShowActiveOffers(holder, 1);
}

}  // namespace velmora
