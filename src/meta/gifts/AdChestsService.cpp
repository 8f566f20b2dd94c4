#include "meta/gifts/AdChestsService.h"

#include "engine/object/WhileAlive.h"
#include "framework/random/DynamicRandomSelector.h"
#include "framework/services/Locator.h"
#include "services/analytics/AnalyticsChannels.h"

namespace velmora {
namespace {

constexpr const char* kRewardedAd = "REW_AD_CHEST";
constexpr const char* kReminder = "NotificationFreeAdChest";

}  // namespace

void AdChestsService::Initialize(engine::Ref<IContext> context) {
  m_Settings = context->Settings().Get<AdChestsSettings>();
  m_UserData = context->UserData().Get<AdChestsUserData>();
  m_AdsService = context->Services().Get<IAdsService>();
  m_Inventory = context->Services().Get<CurrencyInventoryService>();
  m_BetsUnlockService = context->Services().Get<PlayerBetsUnlockService>();
  m_NotificationService = context->Services().Get<NotificationService>();
  m_TimerService = context->Services().Get<ITimerService>();
  m_TimerService->RegisterTimer(*this, m_UserData->m_Timer, m_UserData);
}

const AdChestsRow& AdChestsService::Row() const {
  static const AdChestsRow kEmpty{.Chests = std::vector<std::int64_t>(kChests)};
  const auto& rows = m_Settings->Rows;
  if (rows.empty()) return kEmpty;
  return rows[std::clamp<std::size_t>(m_UserData->m_LevelIndex, 0, rows.size() - 1)];
}

bool AdChestsService::CanOpen(int chest) const {
  return !IsOpened(chest) && (!NeedsAd(chest) || m_AdsService->IsRewardedVideoReady(kRewardedAd));
}

bool AdChestsService::CanOpenAny() const {
  for (int chest = 0; chest < kChests; ++chest) {
    if (CanOpen(chest)) return true;
  }
  return false;
}

engine::TimeSpan AdChestsService::GetTimeToFreeCoins() {
  return IsOpened(0) ? std::max(m_TimerService->GetTimeRemainingTime(*this), engine::TimeSpan())
                     : engine::TimeSpan();
}

CurrencyValue AdChestsService::GetCoins(int chest) const {
  return m_BetsUnlockService->GetSuggestedBet() * Row().Chests[chest];
}

CurrencyValue AdChestsService::GetVaultCoins(int multiplier) const {
  return m_BetsUnlockService->GetSuggestedBet() * (Row().Vault * multiplier);
}

void AdChestsService::Open(int chest, std::function<void(const OpenedAdChest&)> onOpened) {
  const auto open = WhileAlive<void>(*this, [this, chest, onOpened = std::move(onOpened)] {
    if (const auto opened = Pay(chest)) onOpened(*opened);
  });
  if (!CanOpen(chest)) return;
  if (!NeedsAd(chest)) return open();
  m_AdsService->ShowRewardedWithInterstitialBackfill(kRewardedAd, "", kRewardedAd,
                                                     {.rewarded = open});
}

std::optional<OpenedAdChest> AdChestsService::Pay(int chest) {
  if (IsOpened(chest)) return std::nullopt;
  OpenedAdChest opened{.Chest = chest, .Coins = GetCoins(chest)};
  m_UserData->SetOpened(chest);
  if (m_UserData->m_ChestIndex >= kChests) {
    ++m_UserData->m_MysteryChestUnlockedCount;
    opened.VaultMultiplier = DrawMultiplier();
    opened.VaultCoins = GetVaultCoins(opened.VaultMultiplier);
  }
  if (m_UserData->m_ChestIndex == 1) {  // an ad must not put the next free chest off
    m_TimerService->SetTimeRemainingTime(*this, m_Settings->Cooldown);
    if (m_NotificationService)
      m_NotificationService->SendNotification(kReminder, m_Settings->Cooldown);
  }
  m_Inventory->Add(opened.Coins + opened.VaultCoins, true);

  const auto tell = [](std::string source, const CurrencyValue& coins) {
    Messages().Publish(AnalyticsChannels::ON_TRANSACTION_COMPLETED,
                       {.Source = std::move(source), .Value = coins.Value});
  };
  tell(fmt::format("ad_chest_{}", chest), opened.Coins);
  if (opened.VaultMultiplier > 0) tell("ad_chest_mystery", opened.VaultCoins);
  return opened;
}

int AdChestsService::DrawMultiplier() {
  DynamicRandomSelector<int> multipliers(m_Random.Next());
  for (const VaultMultiplier& each : m_Settings->VaultMultipliers) {
    multipliers.Add(each.Multiplier, each.Weight);
  }
  return multipliers.HasItems() ? multipliers.Build().SelectRandomItem() : 1;
}

void AdChestsService::OnTimerExpired(std::int64_t) {
  if (m_UserData->m_ChestIndex == 0) return;
  const bool wasEmptied = m_UserData->m_ChestIndex >= kChests;
  m_UserData->BeginRow(m_UserData->m_LevelIndex + (wasEmptied ? 1 : 0));
}

}  // namespace velmora
