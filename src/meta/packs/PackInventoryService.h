#pragma once

#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "framework/messages/Messages.h"
#include "meta/packs/PackGameUserData.h"

namespace velmora {

class IUserDataFlush;

// The stock of a game's unopened packs. Each game derives its own, and says in Initialize which
// packs there are.
class PackInventoryService : public engine::Object,
                             public IInitializeWithContext<IContext>,
                             public IDebugCommandsProvider {
 public:
  using CountChannel = MessageChannel<int>;

  void DeInitialize() override {}

  void AddPack(const Pack& pack);
  // Saves at once: what the packs brought and what they were are saved together.
  void ConsumePacks(const std::vector<Pack>& packs);

  bool Knows(const PackSettingsId& pack) const;
  int GetPackCount(const PackSettingsId& pack) const { return m_UserData->GetPackCount(pack); }
  // One entry of each kind, in the order of the settings.
  std::vector<Pack> GetAllPacks() const;
  std::vector<Pack> GetNonEmptyPacks() const;
  int GetAllPacksCount() const;
  // Tells that number whenever it changes.
  const CountChannel& GetCountChannel() const { return m_CountChanged; }

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 protected:
  PackInventoryService(const char* debugGroup, const CountChannel& countChanged)
      : m_DebugGroup(debugGroup), m_CountChanged(countChanged) {}
  void Setup(IContext& context, engine::Ref<PackGameUserData> userData,
             std::vector<PackSettingsId> allPacks);

 private:
  void SignalInventoryChange() const;

  const char* m_DebugGroup;
  const CountChannel& m_CountChanged;
  std::vector<PackSettingsId> m_AllPacks;
  engine::Ref<PackGameUserData> m_UserData;
  engine::Ref<IUserDataFlush> m_DataFlush;
};

}  // namespace velmora
