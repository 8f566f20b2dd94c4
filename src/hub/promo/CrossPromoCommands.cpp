#include "hub/promo/CrossPromoCommands.h"

#include "economy/rewards/RewardClaimScreen.h"
#include "engine/task/Waits.h"
#include "framework/core/ServiceCondition.h"
#include "hub/promo/CrossPromoOfferScreen.h"
#include "platform/IAnalyticsSdk.h"
#include "services/ChannelId.h"

namespace velmora {

using engine::Task;

namespace {

// The game has not paused below a store that lies over it: it must be told of the way back.
Task<> ComeBackFromStore() {
  if (!AppsFlyer()->IsStoreOpen()) co_return;
  co_await engine::Until([] { return !AppsFlyer()->IsStoreOpen(); });
  Messages().Publish(ChannelId::ON_APP_RESUME);
}

}  // namespace

std::shared_ptr<ICondition> IsCrossPromoAvailableCondition() {
  return ServiceCondition<SlotCrossPromoService>::Make([](SlotCrossPromoService& service) {
    const auto item = service.GetActivePromoItem();
    return item && service.IsCrossPromoReady(*item);
  });
}
std::shared_ptr<ICondition> IsCrossPromoInstalledCondition() {
  return ServiceCondition<SlotCrossPromoService>::Make(
      [](SlotCrossPromoService& service) { return bool(service.GetInstalledPromoItem()); });
}

void CrossPromoCommand::Initialize(engine::Ref<IContext> context) {
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  m_CrossPromoService = context->Services().Get<SlotCrossPromoService>();
  m_RewardService = context->Services().Get<RewardService>();
  m_OfferFlow = context->Services().Get<OfferFlow>();
}

Task<> ShowCrossPromoOfferCommand::Show() {
  AsBlocking(false);
  const auto item = m_CrossPromoService->GetActivePromoItem();
  if (!item) co_return;
  m_OfferFlow->OnInterruption();
  const auto shown = m_ScreenHolderLocator->GetScreenHolder()->Show(
      CrossPromoOfferScreen::ID, {m_CrossPromoService->GetPicture(*item),
                                  m_RewardService->ProcessRewards(item->ItemSettings.Rewards)});
  co_await shown.WaitForShow();
  m_CrossPromoService->RecordImpression(*item, m_Placement);
  const auto screen = co_await shown.WaitForHide();
  if (screen && screen->IsClaimed()) {
    AsBlocking();
    m_CrossPromoService->RecordImpressionClick(*item);
    m_OfferFlow->Run(&ComeBackFromStore);
  } else {
    m_CrossPromoService->RecordImpressionClose(*item);
  }
}

Task<> ShowCrossPromoRewardScreenCommand::Show() {
  const auto item = m_CrossPromoService->GetInstalledPromoItem();
  if (!item) co_return;
  const auto rewards = m_RewardService->ProcessRewards(item->ItemSettings.Rewards);
  rewards->ClaimAll();
  m_CrossPromoService->RecordInstallation(*item);
  m_OfferFlow->OnInterruption();
  const RewardClaimScreenData data{.Rewards = rewards,
                                   .Picture = m_CrossPromoService->GetPicture(*item)};
  co_await m_ScreenHolderLocator->GetScreenHolder()
      ->Show(RewardClaimScreen::ID.WithPrefabKey("CrossPromo"), data)
      .WaitForHide();
}

}  // namespace velmora
