#include "economy/offers/OfferScreens.h"

#include "framework/core/ReadableTime.h"
#include "framework/services/Locator.h"
#include "services/ChannelId.h"

namespace velmora {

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
  if (m_Countdown) m_Countdown->SetText(ToReadableStringWithZeroes(left, 2));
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

template class OfferScreenBase<OfferScreen>;
template class OfferScreenBase<SpecialOfferScreen>;
template class OfferScreenBase<HotDealOfferScreen>;
template class OfferScreenBase<InsufficientCoinsScreen>;

ENGINE_DESCRIBE(OfferScreen) { OfferScreenBase::DescribeTo(fields); }
ENGINE_DESCRIBE(SpecialOfferScreen) { OfferScreenBase::DescribeTo(fields); }
ENGINE_DESCRIBE(HotDealOfferScreen) { OfferScreenBase::DescribeTo(fields); }
ENGINE_DESCRIBE(InsufficientCoinsScreen) { OfferScreenBase::DescribeTo(fields); }

void SpecialOfferScreen::OnSeen(ShopUserData& shop) {
  if (std::exchange(shop.SpecialOfferSeen, true)) return;
  shop.MarkAsDirty();
}

void HotDealOfferScreen::OnSeen(ShopUserData& shop) {
  if (std::exchange(shop.HotDealOfferSeen, true)) return;
  shop.MarkAsDirty();
}

}  // namespace velmora
