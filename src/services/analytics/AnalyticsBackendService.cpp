/*
 * Hands each analytics call to the backends in the order the constructor lists them, Firebase
 * before AppsFlyer. Initialize only keeps the context, which Init then needs to find the id
 * service and the settings. From Init on, a changed id reaches the backends too.
 */
#include "services/analytics/AnalyticsBackendService.h"

#include "engine/text/Guid.h"
#include "framework/core/IdService.h"
#include "framework/services/Locator.h"

namespace velmora {

AnalyticsBackendService::AnalyticsBackendService()
    : m_AnalyticsStorage(std::make_unique<PrefsAnalyticsStorage>("Analytics")) {
  const auto appsFlyer = std::make_shared<AppsFlyerAnalyticsBackend>();
  // One object plays both roles, so cross promotion and events go through the same backend.
  m_CrossPromoService = appsFlyer;
  m_Backends = {std::make_shared<FirebaseAnalyticsBackend>(), appsFlyer};
}

void AnalyticsBackendService::Init() {
  const auto ids = m_Context->Services().Get<IIdService>();
  for (const auto& backend : m_Backends) backend->Initialize(ids->QeltId(), m_Context->Settings());
  // Connected after the loop, so a change of id finds the backends initialized.
  ids->QeltIdChangedEvent.Connect(*this, &AnalyticsBackendService::OnQeltIdChanged);
}

void AnalyticsBackendService::OnQeltIdChanged(const std::string&, const std::string& newId) {
  for (const auto& backend : m_Backends) backend->SetUserId(newId);
}

void AnalyticsBackendService::OnStart() {
  for (const auto& backend : m_Backends) backend->OnStart();
  // A new random id for each start, set once the backends have started; AppsFlyer then adds it to
  // its later events.
  SetUserProperties("session_guid", engine::Guid::Random().ToText());
}

void AnalyticsBackendService::DeInitialize() {
  for (const auto& backend : m_Backends) backend->DeInitialize();
}

void AnalyticsBackendService::SendInApp(const AnalyticsProduct& product,
                                        const AnalyticsParameters& parameters) {
  for (const auto& backend : m_Backends) backend->SendInApp(product, parameters);
}

void AnalyticsBackendService::SendEvent(const std::string& eventName,
                                        const AnalyticsParameters& parameters) {
  for (const auto& backend : m_Backends) backend->SendEvent(eventName, parameters);
}

void AnalyticsBackendService::SetUserProperties(const std::string& name, const std::string& value) {
  for (const auto& backend : m_Backends) backend->SetUserProperties(name, value);
}

}  // namespace velmora
