#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/data/Variant.h"
#include "framework/app/Context.h"
#include "framework/core/IdService.h"
#include "services/analytics/AnalyticsProduct.h"

namespace velmora {

using AnalyticsParameters = engine::Variant::Map;

// Takes all that the game reports of itself.
class IAnalyticsBackend {
 public:
  virtual ~IAnalyticsBackend() = default;
  virtual void Initialize(const std::string& userId, ISettingsDataProvider& settings) = 0;
  virtual void SendEvent(const std::string& eventName, const AnalyticsParameters& parameters) = 0;
  // Holds from now on.
  virtual void SetUserProperties(const std::string& name, const std::string& value) = 0;
  virtual void SendInApp(const AnalyticsProduct& product,
                         const AnalyticsParameters& parameters) = 0;
};

// Takes 25 parameters an event, and no purchases.
class FirebaseAnalyticsBackend final : public IAnalyticsBackend {
 public:
  void Initialize(const std::string& userId, ISettingsDataProvider& settings) override;
  void SendEvent(const std::string& eventName, const AnalyticsParameters& parameters) override;
  void SetUserProperties(const std::string& name, const std::string& value) override;
  void SendInApp(const AnalyticsProduct&, const AnalyticsParameters&) override {}
};

// Takes texts only, and the user's properties with every event.
class AppsFlyerAnalyticsBackend final : public IAnalyticsBackend {
 public:
  void Initialize(const std::string& userId, ISettingsDataProvider& settings) override;
  void SendEvent(const std::string& eventName, const AnalyticsParameters& parameters) override;
  void SetUserProperties(const std::string& name, const std::string& value) override;
  void SendInApp(const AnalyticsProduct& product, const AnalyticsParameters& parameters) override;

 private:
  engine::Variant MergeEventParams(const AnalyticsParameters& parameters) const;

  engine::Variant m_UserProperties = engine::Variant::Map();
};

// Gives each call to both.
class AnalyticsBackendService final : public engine::Object,
                                      public IInitializeWithContext<IContext> {
 public:
  AnalyticsBackendService();
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void SendEvent(const std::string& eventName, const AnalyticsParameters& parameters = {});
  void SetUserProperties(const std::string& name, const std::string& value);
  void SendInApp(const AnalyticsProduct& product, const AnalyticsParameters& parameters);

 private:
  std::vector<std::unique_ptr<IAnalyticsBackend>> m_Backends;
};

}  // namespace velmora
