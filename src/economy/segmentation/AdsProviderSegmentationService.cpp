/*
 * Decides from ad revenue whether a player counts as a likely payer. Initialize settles the
 * thresholds once, from the local settings and the remote value, then listens for the first
 * interstitial of the run. A new record for its network is stored in SegmentationData, and all
 * stored records are compared with the thresholds again. With the setting off, the mark is cleared
 * and nothing is listened to.
 */
#include "economy/segmentation/AdsProviderSegmentationService.h"

#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "platform/IRemoteConfiguration.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Ads";
constexpr const char* kRemoteKey = "AdsProviderSegmentation";
constexpr const char* kMarkButton = "Set IsIdentifiedPayer True";
constexpr const char* kUnmarkButton = "Set IsIdentifiedPayer False";

}  // namespace

void AdsProviderSegmentationService::Initialize(engine::Ref<IContext> context) {
  m_AdsService = context->Services().Get<IAdsService>();
  m_Settings = context->Settings().Get<AdsProviderSegmentationSettings>();
  m_Data = context->UserData().Get<SegmentationData>();
  if (!m_Settings->IsEnabled) return m_Data->SetIsIdentifiedPayer(false);
  m_ProvidersSettings = GetProviderSegmentationSettings();
  m_AdsService->AdLoadedEvent.Connect(*this, &AdsProviderSegmentationService::OnAdLoaded);
  UpdateIdentifiedPayerInfo();  // the thresholds may have changed
}

void AdsProviderSegmentationService::DeInitialize() {
  m_AdsService->AdLoadedEvent.Disconnect(*this, &AdsProviderSegmentationService::OnAdLoaded);
}

AdsProviderSegmentationSettings::Providers
AdsProviderSegmentationService::GetProviderSegmentationSettings() const {
  using Settings = AdsProviderSegmentationSettings;
  Settings::Providers providers = m_Settings->ProvidersSettings;
  const std::string value = RemoteConfiguration()->GetValue(kRemoteKey);
  if (value.empty()) return providers;
  try {
    const auto remote = engine::FromJson<Settings::ProvidersRemote>(value, kRemoteKey);
    // Override drops the local list entirely, even if the remote one is empty. Merge replaces or
    // adds only the networks named remotely, so local A=1, B=2 with remote B=3 gives A=1, B=3.
    if (remote.Merge == Settings::MergeType::Override) return remote.Settings;
    for (const Settings::Provider& provider : remote.Settings.Setting) providers.Put(provider);
  } catch (const std::exception& error) {
    // Parsing throws before the first Put, so the local list is still unchanged here.
    engine::LogError("The local thresholds of ad networks hold: {}", error.what());
  }
  return providers;
}

void AdsProviderSegmentationService::OnAdLoaded(AdType type, const AdLoadData& ad) {
  if (type != AdType::Interstitial) return;
  // The first interstitial ends the listening whatever it is worth, even if it brings no new
  // record. Other ad types leave the connection in place.
  m_AdsService->AdLoadedEvent.Disconnect(*this, &AdsProviderSegmentationService::OnAdLoaded);
  const auto highest = m_Data->GetAdsProviderMaxAdValue(ad.AdSource);
  if (ad.Revenue <= 0 || (highest && *highest >= ad.Revenue)) return;
  m_Data->SetAdsProviderMaxAdValue(ad.AdSource, ad.Revenue);
  UpdateIdentifiedPayerInfo();
}

void AdsProviderSegmentationService::UpdateIdentifiedPayerInfo() {
  // Starts from the stored mark and only ever adds to it, so raised thresholds don't unmark
  // anyone. A network without a threshold of its own uses the default; without that either, its
  // record is ignored.
  bool isIdentified = m_Data->IsIdentifiedPayer();
  for (const auto& highest : m_Data->GetAdsProviderMaxAdValues()) {
    auto threshold = m_ProvidersSettings.GetThreshold(highest.Identifier);
    if (!threshold) threshold = m_ProvidersSettings.GetDefaultThreshold();
    isIdentified |= threshold && highest.Value >= *threshold;
  }
  m_Data->SetIsIdentifiedPayer(isIdentified);
}

void AdsProviderSegmentationService::RegisterDebugCommands(IDebugService& debugService) {
  for (const bool isPayer : {true, false}) {
    debugService.RegisterGenericKey(kDebugGroup, isPayer ? kMarkButton : kUnmarkButton,
                                    [this, isPayer] { m_Data->SetIsIdentifiedPayer(isPayer); });
  }
}

void AdsProviderSegmentationService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.UnregisterGenericKey(kDebugGroup, kMarkButton);
  debugService.UnregisterGenericKey(kDebugGroup, kUnmarkButton);
}

}  // namespace velmora
