#pragma once

#include "framework/core/IDebugService.h"
#include "framework/random/SeedRandom.h"
#include "framework/scenes/SceneService.h"
#include "framework/time/ITimeService.h"
#include "slots/runtime/ISlot.h"
#include "slots/runtime/scripted/ScriptedWinSettings.h"

namespace velmora {

class GeneralSlotSettings;
class SlotUserData;

// Gives the wins of ScriptedWinSettings. It attaches itself to each slot that the player enters:
// there it looks for a win to force before every spin, and counts the spin afterwards.
class ScriptedWinService final : public engine::Object,
                                 public IInitializeWithContext<IContext>,
                                 public ISceneLoadListener,
                                 public ISlotSpinPreProcessor,
                                 public ISlotSpinListeners,
                                 public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  void OnSceneActivated(IScene& scene, engine::Scene& engineScene) override;
  void OnSceneDeactivated(IScene& scene, engine::Scene& engineScene) override { LeaveSlot(); }

  // Attaches itself to the slot among these services, if there is one.
  void EnterSlot(ILocator& services);
  void LeaveSlot();

  // At most one win is forced: the first whose condition holds and that somebody can deliver.
  void PreProcessSpin() override;
  void OnSpin(const ISlotRuntimeData& slotData, std::int64_t maxUnlockedBet) override;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  struct ScriptWinInstance {
    const ScriptedWinConfig* config;
    std::shared_ptr<ICondition> condition;  // null: always
  };
  bool TryActivate(const ScriptWinInstance& scriptedWin);

  engine::Ref<IContext> m_AppContext;
  engine::Ref<GeneralSlotSettings> m_SlotSettings;
  engine::Ref<ITimeService> m_TimeService;
  engine::Ref<SlotUserData> m_UserSlotData;
  std::vector<ScriptWinInstance> m_ScriptedWins;
  SeedRandom m_Random;

  engine::Ref<ISlot> m_Slot;  // empty outside slots, as what follows
  std::vector<engine::Ref<ISpinResultProvider>> m_SpinResultProviders;
  engine::Ref<ISlotWinListProvider> m_WinListProvider;
};

}  // namespace velmora
