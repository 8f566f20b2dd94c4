#pragma once

#include "framework/settings/SettingsCollection.h"

namespace velmora {

// The account at the service that finds out where players come from.
class AppsFlyerSettings final : public SettingObject {
  ENGINE_TYPE(AppsFlyerSettings)
 public:
  std::string AppKey;
  std::string AppleId;
  std::string StoreKey;        // with which the store signs its receipts
  bool Roi360Enabled = false;  // it hears what ads earn, too
  bool DisableAdvertisingIdentifiers = false;
};

class AnalyticsSettingsCollection final : public SettingsCollection {
  ENGINE_TYPE(AnalyticsSettingsCollection)

  void OnInitialize() override { ConstructSettings<AppsFlyerSettings>("AppsFlyerSettings"); }
};

}  // namespace velmora
