#pragma once

#include "economy/segmentation/AdSegmentationSettings.h"
#include "economy/segmentation/SegmentationData.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "services/ads/IAdsService.h"

namespace velmora {

// Marks players whose ads are worth so much that they will probably pay. It takes the value of the
// first interstitial that each run loads, and remembers the highest of each ad network. Once
// marked, a player stays so.
class AdsProviderSegmentationService final : public engine::Object,
                                             public IInitializeWithContext<IContext>,
                                             public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  bool IsIdentifiedPayer() const { return m_Data->IsIdentifiedPayer(); }
  // The settings' thresholds as the remote configuration changes them.
  AdsProviderSegmentationSettings::Providers GetProviderSegmentationSettings() const;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  void OnAdLoaded(AdType type, const AdLoadData& ad);
  void UpdateIdentifiedPayerInfo();

  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<AdsProviderSegmentationSettings> m_Settings;
  engine::Ref<SegmentationData> m_Data;
  AdsProviderSegmentationSettings::Providers m_ProvidersSettings;
};

}  // namespace velmora
