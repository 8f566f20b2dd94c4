#include "meta/packs/PackInventoryService.h"

#include <numeric>

#include "framework/services/Locator.h"
#include "services/player/User.h"

namespace velmora {

void PackInventoryService::Setup(IContext& context, engine::Ref<PackGameUserData> userData,
                                 std::vector<PackSettingsId> allPacks) {
  m_UserData = std::move(userData);
  m_AllPacks = std::move(allPacks);
  m_DataFlush = context.Services().Get<IUserDataFlush>();
}

void PackInventoryService::AddPack(const Pack& pack) {
  m_UserData->AddPack(pack.SettingsId, pack.Count);
  SignalInventoryChange();
}

void PackInventoryService::ConsumePacks(const std::vector<Pack>& packs) {
  for (const Pack& pack : packs) m_UserData->ConsumePacks(pack.SettingsId, pack.Count);
  m_DataFlush->ForceSave();
  SignalInventoryChange();
}

bool PackInventoryService::Knows(const PackSettingsId& pack) const {
  return std::ranges::find(m_AllPacks, pack) != m_AllPacks.end();
}

std::vector<Pack> PackInventoryService::GetAllPacks() const {
  std::vector<Pack> packs;
  for (const PackSettingsId& pack : m_AllPacks) packs.push_back({pack, GetPackCount(pack)});
  return packs;
}

std::vector<Pack> PackInventoryService::GetNonEmptyPacks() const {
  std::vector<Pack> packs = GetAllPacks();
  std::erase_if(packs, [](const Pack& pack) { return pack.Count <= 0; });
  return packs;
}

int PackInventoryService::GetAllPacksCount() const {
  const std::vector<Pack> packs = GetAllPacks();
  return std::accumulate(packs.begin(), packs.end(), 0,
                         [](int sum, const Pack& pack) { return sum + pack.Count; });
}

void PackInventoryService::SignalInventoryChange() const {
  Messages().Publish(m_CountChanged, GetAllPacksCount());
}

void PackInventoryService::RegisterDebugCommands(IDebugService& debugService) {
  for (const PackSettingsId& pack : m_AllPacks) {
    for (const int count : {1, 10}) {
      const char* const ending = count == 1 ? "" : " +10";
      debugService.RegisterGenericKey(m_DebugGroup, fmt::format("Add {}{}", pack.ToText(), ending),
                                      [this, pack, count] {
                                        AddPack({pack, count});
                                      });
    }
  }
}

void PackInventoryService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(m_DebugGroup);
}

}  // namespace velmora
