#include "economy/segmentation/SegmentationData.h"

#include <strings.h>

namespace velmora {
namespace {

template <typename Records>
auto FindProvider(Records& records, std::string_view identifier) {
  return std::ranges::find_if(records, [&](const auto& record) {
    return record.Identifier.size() == identifier.size() &&
           strncasecmp(record.Identifier.data(), identifier.data(), identifier.size()) == 0;
  });
}

}  // namespace

void SegmentationData::AdsProviderMaxAdValue::DescribeTo(engine::Fields& fields) {
  fields.Add("Identifier", Identifier);
  fields.Add("Value", Value);
}

ENGINE_DESCRIBE(SegmentationData) {
  fields.Add("m_SegmentationStartLevel", m_SegmentationStartLevel);
  fields.Add("m_InitialBannerSafeZoneTriggered", m_InitialBannerSafeZoneTriggered);
  fields.Add("m_BannerSafeZoneTime", m_BannerSafeZoneTime);
  fields.Add("m_IsIdentifiedPayer", m_IsIdentifiedPayer);
  fields.Add("m_AdsProviderMaxAdValues", m_AdsProviderMaxAdValues);
}

void SegmentationData::SetSegmentationStartLevel(int level) {
  m_SegmentationStartLevel = level;
  MarkAsDirty();
}

void SegmentationData::SetInitialBannerSafeZoneTriggered(bool triggered) {
  m_InitialBannerSafeZoneTriggered = triggered;
  MarkAsDirty();
}

void SegmentationData::SetIsIdentifiedPayer(bool isPayer) {
  m_IsIdentifiedPayer = isPayer;
  MarkAsDirty();
}

std::optional<double> SegmentationData::GetAdsProviderMaxAdValue(
    std::string_view providerIdentifier) const {
  const auto found = FindProvider(m_AdsProviderMaxAdValues, providerIdentifier);
  return found == m_AdsProviderMaxAdValues.end() ? std::nullopt : std::optional(found->Value);
}

void SegmentationData::SetAdsProviderMaxAdValue(std::string_view providerIdentifier, double value) {
  auto found = FindProvider(m_AdsProviderMaxAdValues, providerIdentifier);
  if (found == m_AdsProviderMaxAdValues.end()) {
    found = m_AdsProviderMaxAdValues.insert(found, {std::string(providerIdentifier), 0});
  }
  found->Value = value;
  MarkAsDirty();
}

}  // namespace velmora
