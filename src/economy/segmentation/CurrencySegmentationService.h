#pragma once

#include "economy/CurrencyLevelConverter.h"
#include "economy/levels/LevelProgressService.h"
#include "economy/segmentation/SegmentationData.h"
#include "economy/segmentation/SegmentationSettings.h"
#include "economy/ShopUserData.h"
#include "framework/core/IBecomePayingUserListener.h"

namespace velmora {

// Gives players who have paid amounts on a curve of their own. One factor holds for the player's
// level; the converter applies it.
class CurrencySegmentationService final : public engine::Object,
                                          public ICurrencySegmentationProvider,
                                          public IBecomePayingUserListener,
                                          public IInitializeWithContext<IContext>,
                                          public IStarteable {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void OnStart() override { RecalculateCurrencyMultiplier(); }
  void OnBecamePayer() override;

  bool IsCurrencySegmentationActive() const;
  // That of the player's level, whatever is asked for; 1 for who has not paid.
  double GetCurrencyMultiplierForLevel(int level) const override;

 private:
  void OnExperiencesIncreased(const ProgressUpdateInfo& progress);
  void RecalculateCurrencyMultiplier();

  double m_CurrentCurrencySegmentationMultiplier = 1;
  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<CurrencyLevelConverter> m_CurrencyLevelConverter;
  engine::Ref<SegmentationSettings> m_SegmentationSettings;
  engine::Ref<ShopUserData> m_ShopUserData;
  engine::Ref<SegmentationData> m_SegmentationData;
};

}  // namespace velmora
