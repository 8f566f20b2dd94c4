#include "meta/packs/AdSagaService.h"

#include "framework/services/Locator.h"
#include "meta/packs/PackReward.h"

namespace velmora {

void AdSagaService::Setup(IContext& context, const char* debugGroup,
                          const std::vector<AdSagaPackSettings>& packs,
                          engine::Ref<PackGameUserData> userData) {
  m_DebugGroup = debugGroup;
  m_Packs = &packs;
  m_UserData = std::move(userData);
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

std::shared_ptr<ProcessedRewards> AdSagaService::ClaimAdSagaPack(int index) {
  const std::vector<AdSagaPack> packs = GetAdSagaPacks();
  const auto pack = std::ranges::find(packs, index, &AdSagaPack::Index);
  if (pack == packs.end() || !pack->IsActive) return nullptr;
  m_UserData->ClaimAdSagaPack(index);
  return ClaimPack(*m_RewardService, {pack->SettingsId, pack->Count});
}

void AdSagaService::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey(m_DebugGroup, "Reset Ad Saga", [this] { ResetAdSaga(); });
}

void AdSagaService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(m_DebugGroup);
}

}  // namespace velmora
