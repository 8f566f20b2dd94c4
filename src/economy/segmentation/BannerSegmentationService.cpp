/*
 * Switches the ad banner on or off by three conditions: the segmentation is enabled, the player is
 * no payer and the safe zone timer has run out. The timer's end only sets a flag; the banner
 * follows at the next UpdateCurrentBannerShowState, which runs on start, when the loading scene
 * goes away and after a rewarded ad. Until OnStart has run, those updates do nothing.
 */
#include "economy/segmentation/BannerSegmentationService.h"

#include "engine/log/Log.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "services/ChannelId.h"

namespace velmora {

void BannerSegmentationService::Initialize(engine::Ref<IContext> context) {
  m_AdsService = context->Services().Get<IAdsService>();
  m_TimerService = context->Services().Get<ITimerService>();
  m_Settings = context->Settings().Get<BannerSegmentationSettings>();
  m_ShopUserData = context->UserData().Get<ShopUserData>();
  m_Data = context->UserData().Get<SegmentationData>();
  if (!m_Settings->IsEnabled) return;
  if (!m_Settings->CheckIfBannersAreEnabled()) engine::LogWarning("The ad banner itself is off");
  m_AdsService->AdImpressionEvent.Connect(*this, &BannerSegmentationService::OnAdImpression);
  Messages().Subscribe(ChannelId::ON_LOADING_SCENE_DEACTIVATE, *this,
                       &BannerSegmentationService::UpdateCurrentBannerShowState);
  // The timer must be registered before it is asked or changed below. It takes up the time held in
  // the segmentation data, so a later run doesn't begin with the initial zone again.
  m_TimerService->RegisterTimer(*this, m_Data->BannerSafeZoneTime(), m_Data);
  m_IsTimerExpired = m_TimerService->IsExpired(*this);
  if (m_Data->InitialBannerSafeZoneTriggered()) return;
  m_Data->SetInitialBannerSafeZoneTriggered(true);
  SetBannerTimerSafeZone(m_Settings->InitialBannerSaveZone);
}

void BannerSegmentationService::DeInitialize() {
  m_AdsService->AdImpressionEvent.Disconnect(*this, &BannerSegmentationService::OnAdImpression);
  Messages().Unsubscribe(ChannelId::ON_LOADING_SCENE_DEACTIVATE, *this,
                         &BannerSegmentationService::UpdateCurrentBannerShowState);
  m_TimerService->UnRegisterTimer(*this);
}

void BannerSegmentationService::OnStart() {
  m_IsStarted = true;
  UpdateCurrentBannerShowState();
}

void BannerSegmentationService::SetBannerTimerSafeZone(engine::TimeSpan delay) {
  m_TimerService->SetTimeRemainingTime(*this, delay);
  // Read back at once, because the flag may still be true from the previous zone and would let the
  // banner show.
  m_IsTimerExpired = m_TimerService->IsExpired(*this);
}

void BannerSegmentationService::UpdateCurrentBannerShowState() {
  if (!m_IsStarted) return;
  if (m_Settings->IsEnabled && !m_ShopUserData->IsPayer && m_IsTimerExpired) {
    m_AdsService->ShowBanner();
  } else {
    m_AdsService->HideBanner();
  }
}

void BannerSegmentationService::OnAdImpression(AdType type, const std::string&, const std::string&,
                                               AdStatus status) {
  // Only a rewarded video that was really shown starts a new zone. The update right after it hides
  // the banner without waiting for a scene change.
  if (type != AdType::RewardedVideo || status != AdStatus::Shown) return;
  SetBannerTimerSafeZone(m_Settings->BannerSaveZone);
  UpdateCurrentBannerShowState();
}

}  // namespace velmora
