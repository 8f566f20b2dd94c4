/*
 * Declares the two analytics destinations behind one interface, and a second interface for cross
 * promotion that AppsFlyer also implements. A caller sets each backend up with a user id and may
 * replace that id later. Firebase holds no state of its own, while AppsFlyer remembers user
 * properties between calls.
 */
#pragma once

#include "services/analytics/IAnalyticsBackend.h"

namespace velmora {

// Tells the service that finds out where players come from of games that this one recommends.
class IAppsFlyerCrossPromoService {
 public:
  virtual ~IAppsFlyerCrossPromoService() = default;
  virtual void RecordCrossPromoImpression(const std::string& promoItemId,
                                          const std::string& promoCampaign,
                                          const AnalyticsParameters& parameters) = 0;
  virtual void OpenStore(const std::string& promoItemId, const std::string& promoCampaign,
                         const AnalyticsParameters& parameters) = 0;
};

// Takes 25 parameters an event, and no purchases. Crash reports go to the same account.
class FirebaseAnalyticsBackend final : public IAnalyticsBackend {
 public:
  // The settings are not needed here; setting the id is the whole set-up.
  void Initialize(const std::string& userId, ISettingsDataProvider&) override { SetUserId(userId); }
  void SetUserId(const std::string& userId) override;
  void SendInApp(const AnalyticsProduct&, const AnalyticsParameters&) override {}
  void SendEvent(const std::string& eventName, const AnalyticsParameters& parameters) override;
  void SetUserProperties(const std::string& name, const std::string& value) override;
};

// Takes texts only, and the user's properties with every event.
class AppsFlyerAnalyticsBackend final : public IAnalyticsBackend,
                                        public IAppsFlyerCrossPromoService {
 public:
  void Initialize(const std::string& userId, ISettingsDataProvider& settings) override;
  void SetUserId(const std::string& userId) override;
  void SendInApp(const AnalyticsProduct& product, const AnalyticsParameters& parameters) override;
  void SendEvent(const std::string& eventName, const AnalyticsParameters& parameters) override;
  // Only remembers the property, so it has to be set before the event that should carry it.
  void SetUserProperties(const std::string& name, const std::string& value) override;

  void RecordCrossPromoImpression(const std::string& promoItemId, const std::string& promoCampaign,
                                  const AnalyticsParameters& parameters) override;
  void OpenStore(const std::string& promoItemId, const std::string& promoCampaign,
                 const AnalyticsParameters& parameters) override;

 private:
  // Builds a new map on each call and leaves the remembered properties as they are.
  engine::Variant MergeEventParams(const AnalyticsParameters& parameters) const;

  // Starts as an empty map and not as an empty Variant, since MergeEventParams reads it as a map
  // even when no property was set.
  engine::Variant m_UserProperties = engine::Variant::Map();
};

}  // namespace velmora
