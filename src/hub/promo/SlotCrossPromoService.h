#pragma once

#include "economy/levels/LevelProgressService.h"
#include "economy/segmentation/AdsProviderSegmentationService.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/time/ITimeService.h"
#include "framework/visuals/RemoteSprite.h"
#include "hub/promo/CrossPromoUserData.h"
#include "hub/promo/SlotCrossPromoSettings.h"
#include "services/analytics/AnalyticsBackendService.h"

namespace velmora {

// Another game of ours as it stands with this player.
struct SlotCrossPromoItem final : engine::Object {
  explicit SlotCrossPromoItem(const SlotCrossPromoItemSettings& settings);

  int Order = 0;  // for analytics
  const SlotCrossPromoItemSettings& ItemSettings;
  SlotCrossPromoPersistentItem PersistentData;
  std::shared_ptr<velmora::RemoteSprite> RemoteSprite;
};

// Recommends our other games, one at a time, and knows for which of them the player is still to get
// something. CrossPromoCommands.h shows that.
class SlotCrossPromoService final : public engine::Object,
                                    public IInitializeWithContext<IContext>,
                                    public IStarteable {
 public:
  using Item = SlotCrossPromoItem;

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void OnStart() override;

  // Loads the pictures. Ends with the first one that the player may see, or when that takes too
  // long; the others follow.
  engine::Task<> FetchCrossPromoSprites();
  std::shared_ptr<engine::Sprite> GetPicture(const Item& item) const;

  // The one to recommend. It stays the same until it may not be shown any more.
  engine::Ref<Item> GetActivePromoItem();
  // Whether the player has had a rest from all of them.
  bool IsCrossPromoReady(const Item& item) const;
  // One that the player was shown and has now, but hasn't been rewarded for. That it may not be
  // shown any more, or isn't the active one, takes nothing away.
  engine::Ref<Item> GetInstalledPromoItem() const;

  void RecordImpression(Item& item, const std::string& placement);
  // Opens the store.
  void RecordImpressionClick(Item& item);
  void RecordImpressionClose(Item& item);
  // Call it in the frame in which the reward is paid: both are saved together.
  void RecordInstallation(Item& item);

  // After they were recorded.
  engine::Signal<const Item&> impressed, clicked, closed, installed;

 private:
  bool IsValid(const Item& item) const;
  void SaveActiveItems();

  engine::Ref<ITimeService> m_TimeService;
  engine::Ref<SlotCrossPromoSettings> m_Settings;
  engine::Ref<ShopUserData> m_ShopUserData;
  engine::Ref<CrossPromoUserData> m_UserData;
  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<AdsProviderSegmentationService> m_AdsProviderSegmentationService;
  engine::Ref<AnalyticsBackendService> m_Analytics;
  std::vector<std::shared_ptr<Item>> m_CrossPromoItems;
  engine::DateTime m_LastImpressionTime;  // in this run, by the device's clock
};

class SlotCrossPromoImagePreloadJob final : public Job {
 public:
  explicit SlotCrossPromoImagePreloadJob(engine::Ref<IContext> context)
      : m_Context(std::move(context)) {}

 private:
  engine::Task<> OnExecute() override;

  engine::Ref<IContext> m_Context;
};

}  // namespace velmora
