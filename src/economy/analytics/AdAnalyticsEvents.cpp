/*
 * Turns the ad service's signals into analytics events. Initialize connects four handlers to three
 * signals, as the revenue signal feeds two of them: one reports each impression with its revenue,
 * the other counts impressions. Two things are remembered between signals: the ad types already
 * reported as loaded, kept here, and the impression count, kept in StatisticData. DeInitialize
 * must mirror the connections one for one.
 */
#include "economy/analytics/AdAnalyticsEvents.h"

#include "engine/data/EnumNames.h"
#include "engine/log/Log.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "platform/IAnalyticsSdk.h"
#include "services/analytics/AnalyticsSettings.h"

namespace velmora {
namespace {

constexpr int kBatch = 10;

}  // namespace

void AdAnalyticsEvents::Initialize(engine::Ref<IContext> context) {
  m_AdsService = context->Services().Get<IAdsService>();
  m_Backend = context->Services().Get<AnalyticsBackendService>();
  m_StatisticData = context->UserData().Get<StatisticData>();
  // The adRequest event is sent from the impression signal and carries the status given with it.
  m_AdsService->AdImpressionEvent.Connect(*this, &AdAnalyticsEvents::AdRequestAnalyticsEvent);
  m_AdsService->AdLoadedEvent.Connect(*this, &AdAnalyticsEvents::AdLoadedAnalyticsEvent);
  auto& revenue = m_AdsService->CustomAdImpressionInfoEvent;
  revenue.Connect(*this, &AdAnalyticsEvents::AdImpressionAnalyticsEvent);
  revenue.Connect(*this, &AdAnalyticsEvents::BatchAdImpressionAnalyticsEvent);
}

void AdAnalyticsEvents::DeInitialize() {
  m_AdsService->AdImpressionEvent.Disconnect(*this, &AdAnalyticsEvents::AdRequestAnalyticsEvent);
  m_AdsService->AdLoadedEvent.Disconnect(*this, &AdAnalyticsEvents::AdLoadedAnalyticsEvent);
  auto& revenue = m_AdsService->CustomAdImpressionInfoEvent;
  revenue.Disconnect(*this, &AdAnalyticsEvents::AdImpressionAnalyticsEvent);
  revenue.Disconnect(*this, &AdAnalyticsEvents::BatchAdImpressionAnalyticsEvent);
}

void AdAnalyticsEvents::AdRequestAnalyticsEvent(AdType type, const std::string& placement,
                                                const std::string& category, AdStatus status) {
  m_Backend->SendEvent("adRequest", {{"ad_mediation_placement", placement},
                                     {"ad_type", engine::EnumName(type)},
                                     {"ad_status", engine::EnumName(status)},
                                     {"ad_name", category}});
}

void AdAnalyticsEvents::AdLoadedAnalyticsEvent(AdType type, const AdLoadData& ad) {
  // The insertion tells whether the type is new, so the first ad of a type is sent and later ones
  // are dropped. DeInitialize doesn't clear m_Loaded, so this holds for the object's whole life.
  if (!m_Loaded.insert(type).second) return;
  m_Backend->SendEvent("ad_loaded", {{"ad_platform", ad.AdPlatform},
                                     {"ad_source", ad.AdSource},
                                     {"ad_unit_name", ad.AdUnitName},
                                     {"ad_format", ad.AdFormat},
                                     {"value", ad.Revenue},
                                     {"value_precision", ad.RevenuePrecision},
                                     {"placement", ad.Placement},
                                     {"country", ad.CountryCode}});
}

void AdAnalyticsEvents::AdImpressionAnalyticsEvent(const CustomAdRoasData& ad) {
  m_Backend->SendEvent("ad_impression", {{"ad_platform", ad.AdPlatform},
                                         {"ad_source", ad.AdSource},
                                         {"ad_unit_name", ad.AdUnitName},
                                         {"ad_format", ad.AdFormat},
                                         {"value", ad.RevenueValue},
                                         {"currency", ad.Currency}});
  // The switch covers what follows; the backend has been given its event by now either way.
  if (!BaseSettingsManager::Get<AppsFlyerSettings>()->Roi360Enabled) return;
  engine::LogInfo(
      "#### appsflyer roi, monetizationNetwork: {}, revenue: {}, currency: {}, country: {}, "
      "placement: {}, AdFormat: {}, adUnitIdentifier: {}",
      ad.AdSource, ad.RevenueValue, ad.Currency, ad.CountryCode, ad.Placement, ad.AdFormat,
      ad.AdUnitName);
  // The mediation network is a fixed name, while the monetization network is the ad's own source.
  AppsFlyer()->Call("logAdRevenue",
                    {{"MonetizationNetwork", ad.AdSource},
                     {"MediationNetwork", "ApplovinMax"},
                     {"Currency", ad.Currency},
                     {"Revenue", ad.RevenueValue},
                     {"Parameters", engine::Variant::Map{{"country", ad.CountryCode},
                                                         {"ad_unit", ad.AdUnitName},
                                                         {"ad_type", ad.AdFormat},
                                                         {"placement", ad.Placement}}}});
}

void AdAnalyticsEvents::BatchAdImpressionAnalyticsEvent(const CustomAdRoasData& ad) {
  // Banners are left out of the count, though AdImpressionAnalyticsEvent reports them.
  if (ad.AdFormat == "BANNER") return;
  const int count = ++m_StatisticData->AdImpressionCount;
  // On each counted impression, not only on the tenth, as the numbers between must be kept too.
  m_StatisticData->MarkAsDirty();
  // The count belongs to the player's data, so a batch needn't begin with this object: from 17,
  // the third further ad makes 20 and sends an event with the value 20.
  if (count % kBatch == 0) {
    m_Backend->SendEvent("n_ads_watched", {{"value", std::to_string(count)}});
  }
}

}  // namespace velmora
