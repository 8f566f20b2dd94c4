#pragma once

#include <optional>

#include "framework/time/SimpleTimersService.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// To which segments the player belongs.
class SegmentationData final : public DataModule {
  ENGINE_TYPE(SegmentationData)
 public:
  static constexpr const char* kModuleId = "UserSegmentation";

  // The level of the first payment; -1 before that.
  int SegmentationStartLevel() const { return m_SegmentationStartLevel; }
  void SetSegmentationStartLevel(int level);

  // Advertisements.
  bool InitialBannerSafeZoneTriggered() const { return m_InitialBannerSafeZoneTriggered; }
  void SetInitialBannerSafeZoneTriggered(bool triggered);
  const std::shared_ptr<TimerUserData>& BannerSafeZoneTime() const { return m_BannerSafeZoneTime; }
  bool IsIdentifiedPayer() const { return m_IsIdentifiedPayer; }
  void SetIsIdentifiedPayer(bool isPayer);

  // The most that a single ad of a provider has earned. Upper and lower case are the same.
  struct AdsProviderMaxAdValue {
    std::string Identifier;
    double Value = 0;
    void DescribeTo(engine::Fields& fields);
  };
  std::optional<double> GetAdsProviderMaxAdValue(std::string_view providerIdentifier) const;
  void SetAdsProviderMaxAdValue(std::string_view providerIdentifier, double value);
  const std::vector<AdsProviderMaxAdValue>& GetAdsProviderMaxAdValues() const {
    return m_AdsProviderMaxAdValues;
  }

 private:
  std::int32_t m_SegmentationStartLevel = -1;
  bool m_InitialBannerSafeZoneTriggered = false;
  std::shared_ptr<TimerUserData> m_BannerSafeZoneTime = engine::Make<TimerUserData>();
  bool m_IsIdentifiedPayer = false;
  std::vector<AdsProviderMaxAdValue> m_AdsProviderMaxAdValues;
};

using SegmentationDataLoader = VersionedLoader<SegmentationData>;

}  // namespace velmora
