#include "hub/lobby/ShopBarWidget.h"

#include "economy/shop/ShopScreen.h"
#include "framework/services/Locator.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

ENGINE_DESCRIBE(ShopBarWidget) {
  fields.Add("ShopButton", m_ShopButton);
  fields.Add("CoinsButton", m_CoinsButton);
  fields.Add("UpdateNotification", m_UpdateNotification);
  fields.Add("ShopUpdateButtonShine", m_ShopUpdateButtonShine);
  fields.Add("UpdateAnimation", m_UpdateAnimation);
}

void ShopBarWidget::Initialize(engine::Ref<IContext> context) {
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_OfferService = context->Services().Get<OfferService>();
  if (m_ShopButton) m_ShopButton->clicked.Connect(*this, &ShopBarWidget::OpenShop);
  if (m_CoinsButton) {
    m_CoinsButton->clicked.Connect([this] { Open(ShopCategory::Coins); });
  }
}

void ShopBarWidget::OnShow(bool) {
  Messages().Subscribe(SlotChannelChannelId::Output::OPEN_SHOP, *this, &ShopBarWidget::OpenCoins);
}

void ShopBarWidget::OnHide(bool, bool) {
  Messages().Unsubscribe(SlotChannelChannelId::Output::OPEN_SHOP, *this, &ShopBarWidget::OpenCoins);
}

void ShopBarWidget::OnUpdate(float, bool) {
  const bool isPending =
      m_LevelProgressService->GetShopUpdateStatus() == ShopUpdateStatus::UpdatePending;
  m_UpdateNotification->SetActive(isPending);
  if (m_ShopUpdateButtonShine) m_ShopUpdateButtonShine->SetEnabled(isPending);
}

engine::Task<> ShopBarWidget::PlayShopUpgradeAnimation() { return m_UpdateAnimation.PlayTask(); }

void ShopBarWidget::OpenShop() {
  const bool hasOffers =
      m_OfferService->IsHotDealActive() || !m_OfferService->GetActiveOffers().empty();
  Open(hasOffers ? ShopCategory::HotOffers : ShopCategory::Coins);
}

void ShopBarWidget::Open(ShopCategory category) {
  GetWidgetProvider()->GetScreenHolder()->Show(ShopScreen::ID, {category});
}

}  // namespace velmora
