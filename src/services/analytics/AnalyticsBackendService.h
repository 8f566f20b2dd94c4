/*
 * Declares the single entry point through which the game reports to its analytics backends. It
 * owns the storage, shares ownership of the backends and gives access to cross promotion.
 * Initialize has to come before Init, which uses the context.
 */
#pragma once

#include <memory>
#include <vector>

#include "framework/app/Context.h"
#include "services/analytics/AnalyticsBackends.h"
#include "services/analytics/IAnalyticsStorage.h"

namespace velmora {

// Gives each call to all backends.
class AnalyticsBackendService final : public engine::Object,
                                      public IInitializeWithContext<IContext>,
                                      public IStarteable {
 public:
  AnalyticsBackendService();
  void Initialize(engine::Ref<IContext> context) override { m_Context = std::move(context); }
  void DeInitialize() override;
  void OnStart() override;

  // Start-up calls it once the ads are there.
  void Init();

  void SendInApp(const AnalyticsProduct& product, const AnalyticsParameters& parameters);
  void SendEvent(const std::string& eventName, const AnalyticsParameters& parameters = {});
  void SetUserProperties(const std::string& name, const std::string& value);

  IAppsFlyerCrossPromoService& CrossPromoService() const { return *m_CrossPromoService; }
  // The reference is valid only as long as this service lives.
  IAnalyticsStorage& AnalyticsStorage() const { return *m_AnalyticsStorage; }

 private:
  void OnQeltIdChanged(const std::string& oldId, const std::string& newId);

  engine::Ref<IContext> m_Context;
  std::vector<std::shared_ptr<IAnalyticsBackend>> m_Backends;
  // Also held in m_Backends. The constructor fills it, so CrossPromoService can dereference it
  // without a check.
  std::shared_ptr<IAppsFlyerCrossPromoService> m_CrossPromoService;
  std::unique_ptr<IAnalyticsStorage> m_AnalyticsStorage;
};

}  // namespace velmora
