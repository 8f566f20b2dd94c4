#include "services/analytics/AnalyticsBackends.h"

#include "engine/text/Guid.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "platform/IAnalyticsSdk.h"
#include "services/analytics/AnalyticsSettings.h"

namespace velmora {

using engine::Variant;

namespace {

constexpr std::size_t kMostFirebaseParameters = 25;

std::string ToText(const Variant& value) {
  if (const bool* flag = value.If<bool>()) return *flag ? "True" : "False";
  return value.ToText();
}

}  // namespace

void FirebaseAnalyticsBackend::Initialize(const std::string& userId, ISettingsDataProvider&) {
  FirebaseAnalytics()->Call("SetUserId", {{"Id", userId}});
}

void FirebaseAnalyticsBackend::SendEvent(const std::string& eventName,
                                         const AnalyticsParameters& parameters) {
  Variant::Map sent(parameters.begin(),
                    parameters.begin() + std::min(parameters.size(), kMostFirebaseParameters));
  for (auto& [name, value] : sent) {
    if (!value.If<std::int64_t>() && !value.If<double>()) value = ToText(value);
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
  AppsFlyer()->Call("setCustomerUserId", {{"Id", userId}});
  AppsFlyer()->Call("initSDK", {{"AppKey", settings->AppKey}, {"AppleId", settings->AppleId}});
  AppsFlyer()->Call("enableTCFDataCollection", {{"On", true}});
  if (settings->DisableAdvertisingIdentifiers) {
    AppsFlyer()->Call("setDisableAdvertisingIdentifiers", {{"On", true}});
  }
  AppsFlyer()->Call("startSDK", {});
}

// A property counts more than a parameter of its name.
Variant AppsFlyerAnalyticsBackend::MergeEventParams(const AnalyticsParameters& parameters) const {
  Variant merged = Variant::Map();
  for (const auto& [name, value] : parameters) merged[name] = ToText(value);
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
  m_UserProperties[name] = value;
}

void AppsFlyerAnalyticsBackend::SendInApp(const AnalyticsProduct& product,
                                          const AnalyticsParameters& parameters) {
  Variant merged = MergeEventParams(parameters);
  merged["ProductId"] = product.ProductId;
  merged["TransactionId"] = product.TransactionId;
  if (product.IapReceipt.StoreType == StoreType::GooglePlay) {
    merged["PurchaseToken"] = product.IapReceipt.Google.PurchaseToken;
  }
  const auto settings = BaseSettingsManager::Get<AppsFlyerSettings>();
  AppsFlyer()->Call("validateAndSendInAppPurchase",
                    {{"PublicKey", settings ? settings->StoreKey : ""},
                     {"Signature", product.Signature},
                     {"PurchaseData", product.Json},
                     {"Price", product.LocalizedPrice.AfterFees().ToText(4)},
                     {"Currency", product.IsoCurrencyCode},
                     {"Parameters", std::move(merged)}});
}

AnalyticsBackendService::AnalyticsBackendService() {
  m_Backends.push_back(std::make_unique<FirebaseAnalyticsBackend>());
  m_Backends.push_back(std::make_unique<AppsFlyerAnalyticsBackend>());
}

void AnalyticsBackendService::Initialize(engine::Ref<IContext> context) {
  const std::string userId = context->Services().Get<IIdService>()->QeltId();
  for (const auto& backend : m_Backends) backend->Initialize(userId, context->Settings());
  SetUserProperties("session_guid", engine::Guid::Random().ToText());
}

void AnalyticsBackendService::SendEvent(const std::string& eventName,
                                        const AnalyticsParameters& parameters) {
  for (const auto& backend : m_Backends) backend->SendEvent(eventName, parameters);
}

void AnalyticsBackendService::SetUserProperties(const std::string& name, const std::string& value) {
  for (const auto& backend : m_Backends) backend->SetUserProperties(name, value);
}

void AnalyticsBackendService::SendInApp(const AnalyticsProduct& product,
                                        const AnalyticsParameters& parameters) {
  for (const auto& backend : m_Backends) backend->SendInApp(product, parameters);
}

}  // namespace velmora
