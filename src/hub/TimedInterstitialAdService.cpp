#include "hub/TimedInterstitialAdService.h"

#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using engine::DateTime;

void TimedInterstitialAdService::Initialize(engine::Ref<IContext> context) {
  m_AdsService = context->Services().Get<IAdsService>();
  m_AdsSettings = context->Settings().Get<AdsSettings>();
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
  m_AdReadyTime = DateTime::DeviceUtcNow();
}

bool TimedInterstitialAdService::CanShowTimedInterstitial() const {
  return m_AdsSettings->TimedInterstitialsEnabled && m_AdReadyTime &&
         DateTime::DeviceUtcNow() - *m_AdReadyTime >= m_AdsSettings->TimedInterstitialsDelay;
}

void TimedInterstitialAdService::OnAdImpression(AdType type, const std::string&, const std::string&,
                                                AdStatus status) {
  if (type == AdType::Interstitial && status == AdStatus::Shown) m_AdReadyTime.reset();
}

}  // namespace velmora
