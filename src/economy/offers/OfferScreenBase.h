#pragma once

#include "economy/shop/ShopProductWidget.h"
#include "economy/ShopUserData.h"
#include "engine/time/DateTime.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/core/ReadableTime.h"
#include "framework/services/Locator.h"
#include "framework/visuals/HubEffects.h"
#include "services/ChannelId.h"
#include "services/player/SessionData.h"

namespace velmora {

struct OfferScreenData {
  std::string Placement;
  std::string OfferId;
  std::vector<ShopProductID> Products;
  engine::DateTime End;  // or none
  engine::TimeSpan Duration;
};

// A popup with products to buy. It closes when one was bought or its time is over.
template <typename TScreen>
class OfferScreenBase : public AnimatedScreenView<TScreen, OfferScreenData>,
                        public IInitializeWithContext<IContext> {
 public:
  void DescribeTo(engine::Fields& fields);
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 protected:
  engine::Task<> OnSetupBeforeShow(OfferScreenData data) override;
  void OnUpdate(float time, bool isTopScreen) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  // It was on view, and is closed now.
  virtual void OnSeen(ShopUserData& shop) {}

 private:
  void OnProductPurchased(SettingsID<ShopProductSettings> product, bool success);

  std::vector<engine::Ref<ShopProductWidget>> m_Cards;
  engine::Ref<engine::Label> m_Countdown;       // may be missing
  engine::Ref<InCircleDistrubutor> m_TimeRing;  // what is left of the time; may be missing

  OfferScreenData m_Data;
  engine::Ref<ITimeService> m_TimeService;
  engine::Ref<SessionData> m_SessionData;
  engine::Ref<ShopUserData> m_ShopUserData;
};

template <typename TScreen>
void OfferScreenBase<TScreen>::DescribeTo(engine::Fields& fields) {
  AnimatedScreenView<TScreen, OfferScreenData>::DescribeTo(fields);
  fields.Add("Cards", m_Cards);
  fields.Add("Countdown", m_Countdown);
  fields.Add("TimeRing", m_TimeRing);
}

template <typename TScreen>
void OfferScreenBase<TScreen>::Initialize(engine::Ref<IContext> context) {
  m_TimeService = context->Services().Get<ITimeService>();
  m_SessionData = context->UserData().Get<SessionData>();
  m_ShopUserData = context->UserData().Get<ShopUserData>();
  Messages().Subscribe(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, *this,
                       &OfferScreenBase::OnProductPurchased);
}

template <typename TScreen>
engine::Task<> OfferScreenBase<TScreen>::OnSetupBeforeShow(OfferScreenData data) {
  m_Data = std::move(data);
  const OfferImpressionEventData impression{.ImpressionId = ImpressionId::New(),
                                            .OfferId = m_Data.OfferId,
                                            .Placement = m_Data.Placement,
                                            .Products = m_Data.Products};
  for (size_t i = 0; i < m_Cards.size(); ++i) {
    m_Cards[i]->SetProduct(i < m_Data.Products.size() ? m_Data.Products[i] : ShopProductID(),
                           impression);
  }
  Messages().Publish(ChannelId::Analytics::PRODUCT_IMPRESSION_ANALYTICS, impression);
  return {};
}

template <typename TScreen>
void OfferScreenBase<TScreen>::OnUpdate(float, bool isTopScreen) {
  if (m_Data.End == engine::DateTime()) return;
  const engine::TimeSpan left = m_Data.End - m_TimeService->UtcNow();
  if (m_Countdown) m_Countdown->SetText(ToCountdownText(left, 2));
  if (m_TimeRing) {
    m_TimeRing->SetProgress(
        static_cast<float>(left.TotalSeconds() / m_Data.Duration.TotalSeconds()));
  }
  if (left > engine::TimeSpan() || !isTopScreen) return;
  m_Data.End = {};
  this->CloseScreen();
}

// Here and not in who has shown it: closing a popup may bring the next one at once.
template <typename TScreen>
void OfferScreenBase<TScreen>::OnHide(bool stayOnStack, bool isOnTop) {
  AnimatedScreenView<TScreen, OfferScreenData>::OnHide(stayOnStack, isOnTop);
  if (stayOnStack) return;
  m_SessionData->AddScreenShow(engine::ClassName<TScreen>());
  OnSeen(*m_ShopUserData);
}

template <typename TScreen>
void OfferScreenBase<TScreen>::OnProductPurchased(SettingsID<ShopProductSettings> product,
                                                  bool success) {
  if (success && std::ranges::count(m_Data.Products, product)) this->CloseScreen();
}

}  // namespace velmora
