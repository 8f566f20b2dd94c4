#include "hub/popups/TimedInterstitialAdService.h"

#include "economy/offers/OfferFlow.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

void TimedInterstitialAdService::Initialize(engine::Ref<IContext> context) {
  m_AdsService = context->Services().Get<IAdsService>();
  m_AdsSettings = context->Settings().Get<AdsSettings>();
  m_OfferFlow = context->Services().Get<OfferFlow>();
  m_AdsService->AdImpressionEvent.Connect(*this, &TimedInterstitialAdService::OnAdImpression);
  Messages().Subscribe(SlotChannelChannelId::Input::IDLE_STATE_ENTERED, *this,
                       &TimedInterstitialAdService::CheckAdStatus);
}

void TimedInterstitialAdService::DeInitialize() {
  m_AdsService->AdImpressionEvent.Disconnect(*this, &TimedInterstitialAdService::OnAdImpression);
  Messages().Unsubscribe(SlotChannelChannelId::Input::IDLE_STATE_ENTERED, *this,
                         &TimedInterstitialAdService::CheckAdStatus);
}

void TimedInterstitialAdService::CheckAdStatus() {
  if (!m_AdsSettings->TimedInterstitialsEnabled || m_AdReadyTime) return;
  if (m_AdsService->GetInterstitialStatus(false) != AdStatus::Ready) return;
  m_AdReadyTime = engine::GameClock().RealNow();
}

bool TimedInterstitialAdService::CanShowTimedInterstitial() const {
  return m_AdsSettings->TimedInterstitialsEnabled && m_AdReadyTime &&
         engine::GameClock().RealNow() - *m_AdReadyTime >=
             m_AdsSettings->TimedInterstitialsDelay.TotalSeconds();
}

void TimedInterstitialAdService::OnAdImpression(AdType type, const std::string&, const std::string&,
                                                AdStatus status) {
  if (type != AdType::Interstitial || status != AdStatus::Shown) return;
  m_AdReadyTime.reset();
  m_OfferFlow->OnAd();
}

}  // namespace velmora
