#include "meta/gifts/PiggyBankService.h"

#include <algorithm>

#include "economy/shop/CoinPackageReward.h"
#include "engine/object/WhileAlive.h"
#include "framework/services/Locator.h"
#include "services/analytics/AnalyticsChannels.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {
namespace {

constexpr const char* kRewardedAd = "REW_PIGGY_BANK";

}  // namespace

void PiggyBankService::Initialize(engine::Ref<IContext> context) {
  m_Settings = context->Settings().Get<PiggyBankSettings>();
  m_Data = context->UserData().Get<PiggyBankUserData>();
  m_TimeService = context->Services().Get<ITimeService>();
  m_AdsService = context->Services().Get<IAdsService>();
  m_Inventory = context->Services().Get<CurrencyInventoryService>();
  m_CoinID = context->Settings().Get<CurrencySettingsCollection>()->CoinID;
  m_Context = std::move(context);
  m_Data->m_PiggyBankCoins = std::max<std::int64_t>(m_Data->m_PiggyBankCoins, 0);  // a damaged file
  Refresh();
  Messages().Subscribe(SlotChannelChannelId::Output::PAID_SPIN_STARTED, *this,
                       &PiggyBankService::OnPaidSpin);
  Messages().Subscribe(LevelMessagesChannelId::LEVEL_UP, *this, &PiggyBankService::OnLevelUp);
}

const PiggyBankSize& PiggyBankService::Size() const {
  const int last = static_cast<int>(m_Settings->Sizes.size()) - 1;
  return m_Settings->Sizes.at(std::clamp(m_Data->m_Size, 0, std::max(last, 0)));
}

void PiggyBankService::Refresh() {
  if (!IsEnabled()) return;
  const engine::DateTime now = m_TimeService->UtcNow();
  if (m_Data->m_SizeSince == engine::DateTime()) m_Data->m_SizeSince = now;
  while (m_Data->m_Size > 0 && now - m_Data->m_SizeSince > m_Settings->ShrinkTime) {
    --m_Data->m_Size;
    m_Data->m_SizeSince = m_Data->m_SizeSince + m_Settings->ShrinkTime;
  }
  CoinPackageReward package(Size().Percent);
  package.Initialize(m_Context);
  package.Evaluate();
  const std::int64_t before = std::exchange(m_Data->m_PiggyBankMaxCoins, package.Count());
  if (before > 0 && package.Count() > before) {
    m_Data->m_PiggyBankCoins = ScaleAmount(m_Data->m_PiggyBankCoins, package.Count(), before);
  }
  m_Data->MarkAsDirty();
}

float PiggyBankService::Fullness() const {
  const auto coins = static_cast<double>(m_Data->m_PiggyBankCoins);
  const auto most = static_cast<double>(std::max<std::int64_t>(m_Data->m_PiggyBankMaxCoins, 1));
  return static_cast<float>(std::min(coins / most, 1.0));
}

void PiggyBankService::OnPaidSpin(float, int) {
  if (!IsEnabled() || IsFull()) return;
  const std::int64_t most = m_Data->m_PiggyBankMaxCoins;
  const std::int64_t spins = m_Settings->SpinsToFull;
  m_Data->m_PiggyBankCoins = std::min(m_Data->m_PiggyBankCoins + (most + spins - 1) / spins, most);
  m_Data->MarkAsDirty();
}

void PiggyBankService::SetShownFull() {
  m_Data->m_WasShownFull = true;
  m_Data->MarkAsDirty();
}

void PiggyBankService::Promise() {
  m_Data->m_Seen.resize(m_Settings->Sizes.size());
  m_Data->m_Seen.at(&Size() - m_Settings->Sizes.data()) = m_Data->m_PiggyBankCoins;
  m_Data->MarkAsDirty();
}

// A purchase may arrive days later, when another one has emptied the pig.
CurrencyValue PiggyBankService::Empty(const ShopProductID& product) {
  const auto size = std::ranges::find(m_Settings->Sizes, product, &PiggyBankSize::Product);
  const auto index = static_cast<std::size_t>(size - m_Settings->Sizes.begin());
  const std::int64_t seen = index < m_Data->m_Seen.size() ? m_Data->m_Seen[index] : 0;
  const CurrencyValue coins{m_CoinID, std::max(m_Data->m_PiggyBankCoins, seen)};
  m_Data->m_PiggyBankCoins = 0;
  m_Data->m_WasShownFull = false;
  ++m_Data->m_BrokenCount;
  m_Data->m_Size = std::min(m_Data->m_Size + 1, static_cast<int>(m_Settings->Sizes.size()) - 1);
  m_Data->m_SizeSince = m_TimeService->UtcNow();
  Refresh();
  return coins;
}

bool PiggyBankService::CanBreakForAd() const {
  return IsForAd() && m_AdsService->IsRewardedVideoReady(kRewardedAd);
}

void PiggyBankService::BreakForAd(std::function<void(const CurrencyValue&)> onBroken,
                                  std::function<void()> onClosed) {
  if (!CanBreakForAd()) return onClosed();  // the ad has gone meanwhile
  const auto pay = WhileAlive<void>(*this, [this, onBroken = std::move(onBroken)] {
    if (!IsForAd()) return;
    const CurrencyValue coins = Coins();
    m_Data->m_PiggyBankCoins = 0;
    m_Data->m_WasShownFull = false;
    ++m_Data->m_BrokenCount;
    m_Data->MarkAsDirty();
    m_Inventory->Add(coins, true);
    Messages().Publish(AnalyticsChannels::ON_TRANSACTION_COMPLETED,
                       {.Source = "piggy_bank", .Value = coins.Value});
    onBroken(coins);
  });
  m_AdsService->ShowRewardedWithInterstitialBackfill(
      kRewardedAd, "", kRewardedAd, {.rewarded = pay, .failed = onClosed, .closed = onClosed});
}

}  // namespace velmora
