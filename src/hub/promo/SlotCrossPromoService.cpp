#include "hub/promo/SlotCrossPromoService.h"

#include <algorithm>

#include "engine/task/Waits.h"
#include "engine/text/Guid.h"
#include "framework/services/Locator.h"
#include "platform/ICrashReporter.h"
#include "platform/IInstalledApps.h"

namespace velmora {

using engine::DateTime;
using engine::Ref;
using engine::Task;

namespace {

constexpr int kRetries = 4;
constexpr double kRetryDelay = 4;

bool IsInstalled(const SlotCrossPromoItem& item) {
  return InstalledApps()->Has(item.ItemSettings.PackageName);
}

Task<> Fetch(Ref<SlotCrossPromoItem> item) {
  const std::string id = item->ItemSettings.Id;
  try {
    co_await item->RemoteSprite->FetchAsync();
  } catch (const std::exception& error) {
    CrashReporter()->Record(std::runtime_error(
        fmt::format("Failed to download CrossPromo image for {}: {}", id, error.what())));
  }
}

}  // namespace

SlotCrossPromoItem::SlotCrossPromoItem(const SlotCrossPromoItemSettings& settings)
    : ItemSettings(settings),
      PersistentData{.Id = settings.Id},
      RemoteSprite(engine::Make<velmora::RemoteSprite>(settings.ImageUrl, kRetries, kRetryDelay)) {}

void SlotCrossPromoService::Initialize(Ref<IContext> context) {
  m_TimeService = context->Services().Get<ITimeService>();
  m_Settings = context->Settings().Get<SlotCrossPromoSettings>();
  m_ShopUserData = context->UserData().Get<ShopUserData>();
  m_UserData = context->UserData().Get<CrossPromoUserData>();
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_AdsProviderSegmentationService = context->Services().Get<AdsProviderSegmentationService>();
  m_Analytics = context->Services().Get<AnalyticsBackendService>();
}

// Those that the player knows come first, in their old order.
void SlotCrossPromoService::OnStart() {
  const auto& listed = m_Settings->PromoItems;
  const auto& known = m_UserData->ActiveItems;
  for (const SlotCrossPromoPersistentItem& data : known) {
    const auto settings = std::ranges::find(listed, data.Id, &SlotCrossPromoItemSettings::Id);
    if (settings == listed.end()) continue;
    const auto& item = m_CrossPromoItems.emplace_back(engine::Make<Item>(*settings));
    item->Order = int(settings - listed.begin());
    item->PersistentData = data;
  }
  for (const SlotCrossPromoItemSettings& settings : listed) {
    if (std::ranges::count(known, settings.Id, &SlotCrossPromoPersistentItem::Id)) continue;
    const auto item = engine::Make<Item>(settings);
    item->Order = int(m_CrossPromoItems.size());
    m_CrossPromoItems.push_back(item);
  }
}

Task<> SlotCrossPromoService::FetchCrossPromoSprites() {
  const auto active = GetActivePromoItem();
  for (const auto& item : m_CrossPromoItems) {
    if (item.get() != active.Get()) Forget(Fetch(*item));
  }
  if (!active) co_return;
  co_await engine::EndsWithin(Fetch(active), m_Settings->RemoteSpriteDownloadTimeoutMilis / 1000.0);
}

std::shared_ptr<engine::Sprite> SlotCrossPromoService::GetPicture(const Item& item) const {
  const auto& picture = item.RemoteSprite->Sprite();
  return picture ? picture : engine::Sprite::FindByName(m_Settings->GlobalDefaultSprite);
}

bool SlotCrossPromoService::IsValid(const Item& item) const {
  const auto& [settings, data] = std::tie(item.ItemSettings, item.PersistentData);
  const bool isOver = data.ExpireAt != DateTime() && m_TimeService->UtcNow() >= data.ExpireAt;
  return !data.Rewarded && !isOver && data.Impressions < settings.MaxImpressions &&
         m_LevelProgressService->GetLevel() >= settings.RequiredLevel &&
         (settings.EnableForPayer || !m_ShopUserData->IsPayer) &&
         (settings.EnableForIdentifiedPayer ||
          !m_AdsProviderSegmentationService->IsIdentifiedPayer());
}

Ref<SlotCrossPromoItem> SlotCrossPromoService::GetActivePromoItem() {
  const auto isCurrent = [&](const auto& item) {
    return item->ItemSettings.Id == m_UserData->CurrentItemID && IsValid(*item);
  };
  const auto mayBecomeCurrent = [&](const auto& item) {
    return IsValid(*item) && !IsInstalled(*item);
  };
  auto found = std::ranges::find_if(m_CrossPromoItems, isCurrent);
  if (found != m_CrossPromoItems.end()) return **found;
  found = std::ranges::find_if(m_CrossPromoItems, mayBecomeCurrent);
  const Ref<Item> item = found == m_CrossPromoItems.end() ? nullptr : found->get();
  const std::string id = item ? item->ItemSettings.Id : "";
  if (std::exchange(m_UserData->CurrentItemID, id) != id) m_UserData->MarkAsDirty();
  return item;
}

bool SlotCrossPromoService::IsCrossPromoReady(const Item& item) const {
  return DateTime::DeviceUtcNow() - m_LastImpressionTime > item.ItemSettings.ImpressionCooldown;
}

Ref<SlotCrossPromoItem> SlotCrossPromoService::GetInstalledPromoItem() const {
  const auto found = std::ranges::find_if(m_CrossPromoItems, [](const auto& item) {
    const auto& data = item->PersistentData;
    return !data.Rewarded && data.Impressions > 0 && IsInstalled(*item);
  });
  return found == m_CrossPromoItems.end() ? nullptr : found->get();
}

void SlotCrossPromoService::RecordImpression(Item& item, const std::string& placement) {
  auto& data = item.PersistentData;
  ++data.Impressions;
  if (data.ExpireAt == DateTime()) {
    data.ExpireAt = m_TimeService->UtcNow() + item.ItemSettings.Duration;
  }
  data.ImpressionGuid = engine::Guid::Random().ToText();
  data.Placement = placement;
  SaveActiveItems();
  m_LastImpressionTime = DateTime::DeviceUtcNow();
  impressed.Emit(item);
  m_Analytics->CrossPromoService().RecordCrossPromoImpression(item.ItemSettings.PackageName,
                                                              item.ItemSettings.CampaignName, {});
}

void SlotCrossPromoService::RecordImpressionClick(Item& item) {
  clicked.Emit(item);
  m_Analytics->CrossPromoService().OpenStore(item.ItemSettings.PackageName,
                                             item.ItemSettings.CampaignName, {});
}

void SlotCrossPromoService::RecordImpressionClose(Item& item) { closed.Emit(item); }

void SlotCrossPromoService::RecordInstallation(Item& item) {
  item.PersistentData.Rewarded = true;
  SaveActiveItems();
  installed.Emit(item);
}

void SlotCrossPromoService::SaveActiveItems() {
  auto& saved = m_UserData->ActiveItems;
  for (const auto& item : m_CrossPromoItems) {
    const auto found =
        std::ranges::find(saved, item->PersistentData.Id, &SlotCrossPromoPersistentItem::Id);
    if (found == saved.end()) {
      saved.push_back(item->PersistentData);
    } else {
      *found = item->PersistentData;
    }
  }
  m_UserData->MarkAsDirty();
}

Task<> SlotCrossPromoImagePreloadJob::OnExecute() {
  return m_Context->Services().Get<SlotCrossPromoService>()->FetchCrossPromoSprites();
}

}  // namespace velmora
