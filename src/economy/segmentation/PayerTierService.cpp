/*
 * Sorts players into tiers by what they have spent, and lets that spending decay with time.
 * Purchases, decay and debug commands all change the stored sum, from which FindTier picks the
 * tier and SetPayerTier publishes it. The current tier is held both here and in the saved data;
 * the saved one tells whether listeners must hear of a change. Decay is measured in UTC, so time
 * away from the game counts, while the game clock only spaces the checks.
 */
#include "economy/segmentation/PayerTierService.h"

#include <algorithm>

#include "engine/log/Log.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"
#include "services/ChannelId.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Payer Tier";
constexpr int kMostSteps = 10001;  // of one check

}  // namespace

ENGINE_DESCRIBE(PayerTierDataModule) {
  fields.Add("m_CurrentPayerTier", m_CurrentPayerTier);
  fields.Add("m_CumulativeSpending", m_CumulativeSpending);
  fields.Add("m_LastDecayTime", m_LastDecayTime);
}

void PayerTierService::Initialize(engine::Ref<IContext> context) {
  m_TierCollectionSettings = context->Settings().Get<PayerTierCollectionSettings>();
  m_PayerTierData = context->UserData().Get<PayerTierDataModule>();
  m_ShopUserData = context->UserData().Get<ShopUserData>();
  m_TimeService = context->Services().Get<ITimeService>();
  // Chosen anew from the saved sum, as the tier settings may differ from those of the last run. It
  // must precede CheckDecay, which starts from the current tier.
  SetPayerTier(FindTier(m_PayerTierData->m_CumulativeSpending));
  Messages().Subscribe(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, *this,
                       &PayerTierService::OnProductPurchased);
  CheckDecay();
}

void PayerTierService::DeInitialize() {
  Messages().Unsubscribe(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, *this,
                         &PayerTierService::OnProductPurchased);
}

bool PayerTierService::IsValidPayerTier(const PayerTierID& tier) const {
  return std::ranges::count(m_TierCollectionSettings->Tiers(), tier.GetID(),
                            &PayerTierSettings::GetGuid) > 0;
}

void PayerTierService::OnProductPurchased(SettingsID<ShopProductSettings> product, bool success) {
  if (success) SetSpending(m_PayerTierData->m_CumulativeSpending + product->UsdPrice());
}

void PayerTierService::SetSpending(double dollars) {
  m_PayerTierData->m_CumulativeSpending = dollars;
  m_PayerTierData->MarkAsDirty();
  UpdatePayerTierFromCurrentData();
}

// Null without tiers.
PayerTierSettings* PayerTierService::FindTier(double spending) const {
  const auto& tiers = m_TierCollectionSettings->Tiers();
  if (tiers.empty()) return nullptr;
  // Searched from the back, so where several tiers match, the last in the list wins.
  const auto found = std::find_if(tiers.rbegin(), tiers.rend(), [&](const auto* tier) {
    return tier->IsMatch(m_ShopUserData->IsPayer, spending);
  });
  if (found != tiers.rend()) return *found;
  engine::LogError("No valid Payer Tier is found. Fallback to first");
  return tiers.front();
}

void PayerTierService::SetPayerTier(PayerTierSettings* tier) {
  if (!tier) return;
  m_CurrentPayerTier = PayerTierID(*tier);
  // The member is set even when the saved tier is the same, as it is on a normal start. Only a
  // difference marks the data as dirty and emits the event.
  const PayerTierID previous =
      std::exchange(m_PayerTierData->m_CurrentPayerTier, m_CurrentPayerTier);
  if (previous == m_CurrentPayerTier) return;
  m_PayerTierData->MarkAsDirty();
  OnPayerTierChanged.Emit(m_CurrentPayerTier, previous);
}

void PayerTierService::UpdatePayerTierFromCurrentData() {
  PayerTierSettings* const tier = FindTier(m_PayerTierData->m_CumulativeSpending);
  if (!tier || tier->GetGuid() == m_CurrentPayerTier.GetID()) return;
  // A new tier starts its decay interval afresh. A purchase that leaves the tier unchanged returns
  // above and keeps the running interval.
  m_PayerTierData->m_LastDecayTime = m_TimeService->UtcNow();
  m_PayerTierData->MarkAsDirty();
  SetPayerTier(tier);
}

void PayerTierService::OnUpdate() {
  if (engine::GameClock().Now() >= m_NextDecayCheck) CheckDecay();
}

// Each step is that of the tier which the one before has led to.
void PayerTierService::CheckDecay() {
  m_NextDecayCheck =
      engine::GameClock().Now() + m_TierCollectionSettings->CheckPayerTierDecayInterval;
  PayerTierSettings* tier = m_CurrentPayerTier.GetSettings();
  const engine::DateTime now = m_TimeService->UtcNow();
  engine::DateTime last = m_PayerTierData->m_LastDecayTime;
  const auto decays = [&] { return tier->EnableDecay && now - last >= tier->DecayInterval; };
  // The null test must come first, as decays() uses the tier.
  if (!tier || !decays()) return;

  double spending = m_PayerTierData->m_CumulativeSpending;
  // Catches up on all intervals missed. With 7 days per step and 15 days gone, it decays twice and
  // leaves 1 day towards the next step. A step may lead to a tier with another interval or without
  // decay, so the condition is tested anew each time.
  for (int step = 0; step < kMostSteps && spending > 0 && decays(); ++step) {
    last = last + tier->DecayInterval;
    spending = tier->ApplyDecay(spending);
    tier = FindTier(spending);
  }
  // In whole intervals, so that the next step comes in time.
  const auto interval = tier->DecayInterval.Ticks();
  // Skips whole intervals that the loop left over, for example when spending reached 0. If 30 days
  // have passed and two steps of 7 were used, 16 remain; two more intervals are skipped, which
  // puts the time at day 28. A tier without decay takes the present time.
  m_PayerTierData->m_LastDecayTime =
      tier->EnableDecay ? last + engine::TimeSpan((now - last).Ticks() / interval * interval) : now;
  m_PayerTierData->m_CumulativeSpending = spending;
  m_PayerTierData->MarkAsDirty();
  SetPayerTier(tier);
}

void PayerTierService::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey(kDebugGroup, "Reset Tier", [this] { SetSpending(0); });
  for (const PayerTierSettings* tier : m_TierCollectionSettings->Tiers()) {
    // Sets the sum and not the tier, so FindTier still decides, with the payer flag taken into
    // account.
    debugService.RegisterGenericKey(kDebugGroup, "Set " + tier->GetName(),
                                    [this, tier] { SetSpending(tier->LowerSpendingThreshold); });
  }
}

void PayerTierService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
