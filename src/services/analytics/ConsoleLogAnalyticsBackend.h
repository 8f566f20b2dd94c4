#pragma once

#include "services/analytics/IAnalyticsBackend.h"

namespace velmora {

// Writes each call to the log, for developers: add it to the AnalyticsBackendService.
class ConsoleLogAnalyticsBackend final : public IAnalyticsBackend {
 public:
  void Initialize(const std::string& userId, ISettingsDataProvider& settings) override;
  void OnStart() override;
  void DeInitialize() override;
  void SetUserId(const std::string& userId) override;
  void SendInApp(const AnalyticsProduct& product, const AnalyticsParameters& parameters) override;
  void SendEvent(const std::string& eventName, const AnalyticsParameters& parameters) override;
  void SetUserProperties(const std::string& name, const std::string& value) override;
};

}  // namespace velmora
