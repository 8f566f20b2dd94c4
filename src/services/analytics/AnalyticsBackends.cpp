/*
 * Translates the game's reports into named calls with argument maps for the Firebase and AppsFlyer
 * SDKs. Firebase gets each user property at once and keeps numbers as numbers. AppsFlyer gets
 * parameters as text, and its user properties are kept here and merged into each event and
 * purchase.
 */
#include "services/analytics/AnalyticsBackends.h"

#include "framework/settings/SettingsManager.h"
#include "platform/IAnalyticsSdk.h"
#include "platform/ICrashReporter.h"
#include "services/analytics/AnalyticsSettings.h"

namespace velmora {

using engine::Variant;

namespace {

constexpr std::size_t kMostFirebaseParameters = 25;

}  // namespace

std::string ToAnalyticsText(const Variant& value) {
  if (const bool* flag = value.If<bool>()) return *flag ? "True" : "False";
  return value.ToText();
}

void FirebaseAnalyticsBackend::SetUserId(const std::string& userId) {
  // The crash reporter gets the same id, so crashes and events can be matched by user.
  CrashReporter()->SetUserId(userId);
  FirebaseAnalytics()->Call("SetUserId", {{"Id", userId}});
}

void FirebaseAnalyticsBackend::SendEvent(const std::string& eventName,
                                         const AnalyticsParameters& parameters) {
  // Copies at most the first 25 entries in the map's order: of 30 the last 5 are dropped, while 7
  // all go. The min keeps the end of the range inside the map.
  Variant::Map sent(parameters.begin(),
                    parameters.begin() + std::min(parameters.size(), kMostFirebaseParameters));
  for (auto& [name, value] : sent) {
    // Whole numbers and doubles stay as they are; other values become text, so a true flag is sent
    // as "True".
    if (!value.If<std::int64_t>() && !value.If<double>()) value = ToAnalyticsText(value);
  }
  FirebaseAnalytics()->Call("LogEvent", {{"Name", eventName}, {"Parameters", std::move(sent)}});
}

void FirebaseAnalyticsBackend::SetUserProperties(const std::string& name,
                                                 const std::string& value) {
  FirebaseAnalytics()->Call("SetUserProperty", {{"Name", name}, {"Value", value}});
}

void AppsFlyerAnalyticsBackend::Initialize(const std::string& userId,
                                           ISettingsDataProvider& provider) {
  const auto settings = provider.Get<AppsFlyerSettings>();
  AppsFlyer()->Call("setIsDebug", {{"On", false}});
  // The id, the keys and the switches all go in before startSDK, so that they already hold when
  // the SDK starts.
  SetUserId(userId);
  AppsFlyer()->Call("initSDK", {{"AppKey", settings->AppKey}, {"AppleId", settings->AppleId}});
  AppsFlyer()->Call("enableTCFDataCollection", {{"On", true}});
  if (settings->DisableAdvertisingIdentifiers) {
    AppsFlyer()->Call("setDisableAdvertisingIdentifiers", {{"On", true}});
  }
  AppsFlyer()->Call("startSDK", {});
}

void AppsFlyerAnalyticsBackend::SetUserId(const std::string& userId) {
  AppsFlyer()->Call("setCustomerUserId", {{"Id", userId}});
}

// A property counts more than a parameter of its name.
Variant AppsFlyerAnalyticsBackend::MergeEventParams(const AnalyticsParameters& parameters) const {
  Variant merged = Variant::Map();
  for (const auto& [name, value] : parameters) merged[name] = ToAnalyticsText(value);
  // Written second so that it overwrites: a parameter mode=1 and a property mode=2 send 2. The
  // dereference relies on m_UserProperties being a map at all times.
  for (const auto& [name, value] : *m_UserProperties.If<Variant::Map>()) merged[name] = value;
  return merged;
}

void AppsFlyerAnalyticsBackend::SendEvent(const std::string& eventName,
                                          const AnalyticsParameters& parameters) {
  AppsFlyer()->Call("sendEvent",
                    {{"Name", eventName}, {"Parameters", MergeEventParams(parameters)}});
}

void AppsFlyerAnalyticsBackend::SetUserProperties(const std::string& name,
                                                  const std::string& value) {
  // Nothing is sent now; the value goes out with the next event or purchase. Setting a name again
  // replaces its value.
  m_UserProperties[name] = value;
}

void AppsFlyerAnalyticsBackend::SendInApp(const AnalyticsProduct& product,
                                          const AnalyticsParameters& parameters) {
  Variant merged = MergeEventParams(parameters);
  // Set after the merge, so these replace parameters and properties of the same names.
  merged["ProductId"] = product.ProductId;
  merged["TransactionId"] = product.TransactionId;
  if (product.IapReceipt.StoreType == StoreType::GooglePlay) {
    merged["PurchaseToken"] = product.IapReceipt.Google.PurchaseToken;
  }
  // The provider given to Initialize is not kept, so the settings are looked up again. Without
  // them the key is sent as an empty text.
  const auto settings = BaseSettingsManager::Get<AppsFlyerSettings>();
  // The price is what remains after fees, with at least four decimals: 4.99 is 4990000 micros,
  // times 6 / 10 gives 2994000, sent as "2.9940".
  AppsFlyer()->Call("validateAndSendInAppPurchase",
                    {{"PublicKey", settings ? settings->StoreKey : ""},
                     {"Signature", product.Signature},
                     {"PurchaseData", product.Json},
                     {"Price", product.LocalizedPrice.AfterFees().ToText(4)},
                     {"Currency", product.IsoCurrencyCode},
                     {"Parameters", std::move(merged)}});
}

void AppsFlyerAnalyticsBackend::RecordCrossPromoImpression(const std::string& promoItemId,
                                                           const std::string& promoCampaign,
                                                           const AnalyticsParameters& parameters) {
  // The parameters go as they were given, without the user properties and without being turned
  // into text.
  AppsFlyer()->Call("recordCrossPromoteImpression",
                    {{"Id", promoItemId}, {"Campaign", promoCampaign}, {"Parameters", parameters}});
}

void AppsFlyerAnalyticsBackend::OpenStore(const std::string& promoItemId,
                                          const std::string& promoCampaign,
                                          const AnalyticsParameters& parameters) {
  AppsFlyer()->Call("attributeAndOpenStore",
                    {{"Id", promoItemId}, {"Campaign", promoCampaign}, {"Parameters", parameters}});
}

}  // namespace velmora
