#pragma once

#include <string>

#include "engine/data/Variant.h"
#include "services/analytics/AnalyticsProduct.h"

namespace velmora {

class ISettingsDataProvider;

using AnalyticsParameters = engine::Variant::Map;

// As analytics write a value in a text: flags begin with a capital.
std::string ToAnalyticsText(const engine::Variant& value);

// Takes all that the game reports of itself.
class IAnalyticsBackend {
 public:
  virtual ~IAnalyticsBackend() = default;
  virtual void Initialize(const std::string& userId, ISettingsDataProvider& settings) = 0;
  virtual void OnStart() {}
  virtual void DeInitialize() {}
  virtual void SetUserId(const std::string& userId) = 0;
  virtual void SendInApp(const AnalyticsProduct& product,
                         const AnalyticsParameters& parameters) = 0;
  virtual void SendEvent(const std::string& eventName, const AnalyticsParameters& parameters) = 0;
  // Holds from now on.
  virtual void SetUserProperties(const std::string& name, const std::string& value) = 0;
};

}  // namespace velmora
