#include "meta/packs/AdSagaService.h"

#include "engine/object/WhileAlive.h"
#include "framework/services/Locator.h"
#include "meta/packs/PackReward.h"

namespace velmora {

void AdSagaService::Setup(IContext& context, const Parts& parts) {
  m_DebugGroup = parts.debugGroup;
  m_AdPlacement = parts.adPlacement;
  m_Packs = &parts.packs;
  m_UserData = parts.userData;
  m_AdsService = context.Services().Get<IAdsService>();
  m_MetaTimer = context.Services().Get<MetaTimerService>();
  m_RewardService = context.Services().Get<RewardService>();
}

std::vector<AdSagaPack> AdSagaService::GetAdSagaPacks() const {
  const int last = m_UserData->LastClaimedAdSagaPack();
  std::vector<AdSagaPack> packs;
  for (const AdSagaPackSettings& each : *m_Packs) {
    const int index = int(packs.size());
    packs.push_back({each, index, index <= last, index == last + 1});
  }
  return packs;
}

std::string AdSagaService::GetPlacement(const AdSagaPack& pack) const {
  return m_AdPlacement + std::to_string(pack.Index);
}

bool AdSagaService::CanClaim(const AdSagaPack& pack) const {
  return pack.IsActive &&
         (pack.IsForFree || m_AdsService->IsRewardedVideoReady(GetPlacement(pack)));
}

void AdSagaService::Claim(const AdSagaPack& pack, OnClaimed onClaimed) {
  // A new day may begin during the ad.
  const auto claim =
      WhileAlive<void>(*this, [this, pack, day = m_Day, onClaimed = std::move(onClaimed)] {
        auto rewards = day == m_Day ? ClaimAdSagaPack(pack.Index) : GivePack(pack);
        if (rewards) onClaimed(std::move(rewards));
      });
  if (pack.IsForFree) return claim();
  const std::string placement = GetPlacement(pack);
  m_AdsService->ShowRewardedWithInterstitialBackfill(placement, "", placement, {.rewarded = claim});
}

std::shared_ptr<ProcessedRewards> AdSagaService::ClaimAdSagaPack(int index) {
  const std::vector<AdSagaPack> packs = GetAdSagaPacks();
  const auto pack = std::ranges::find(packs, index, &AdSagaPack::Index);
  if (pack == packs.end() || !pack->IsActive) return nullptr;
  m_UserData->ClaimAdSagaPack(index);
  return GivePack(*pack);
}

std::shared_ptr<ProcessedRewards> AdSagaService::GivePack(const AdSagaPack& pack) {
  return ClaimPack(*m_RewardService, {pack.SettingsId, pack.Count});
}

void AdSagaService::ResetAdSaga() {
  ++m_Day;
  m_UserData->ClaimAdSagaPack(-1);
  Restarted.Emit();
}

void AdSagaService::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey(m_DebugGroup, "Reset Ad Saga", [this] { ResetAdSaga(); });
}

void AdSagaService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(m_DebugGroup);
}

}  // namespace velmora
