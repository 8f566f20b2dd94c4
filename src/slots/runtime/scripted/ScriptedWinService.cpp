#include "slots/runtime/scripted/ScriptedWinService.h"

#include "framework/random/DynamicRandomSelector.h"
#include "framework/services/Locator.h"
#include "slots/outcome/GeneralSlotSettings.h"
#include "slots/runtime/scripted/SlotUserData.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Account";  // others add to it
constexpr const char* kResetTime = "Scripted Win\nReset Time";
constexpr const char* kResetAll = "Scripted Win\nReset All";

}  // namespace

void ScriptedWinService::Initialize(engine::Ref<IContext> context) {
  m_AppContext = context;
  m_SlotSettings = context->Settings().Get<GeneralSlotSettings>();
  m_TimeService = context->Services().Get<ITimeService>();
  m_UserSlotData = context->UserData().Get<SlotUserData>();
  if (const auto scenes = context->Services().Get<ISceneService>()) {
    scenes->RegisterSceneLoadListener(*this);
  }
  const auto settings = context->Settings().Get<ScriptedWinSettings>();
  for (const ScriptedWinConfig& config : settings->ScriptedWins) {
    if (!config.Enabled) continue;
    auto condition = config.Condition ? config.Condition->CreateInstance() : nullptr;
    if (auto* object = dynamic_cast<engine::Object*>(condition.get())) {
      engine::Forget(InitializeAll(*object, ContextInitializers::For(context)));
    }
    m_ScriptedWins.push_back({&config, std::move(condition)});
  }
}

void ScriptedWinService::DeInitialize() {
  if (const auto scenes = m_AppContext->Services().Get<ISceneService>()) {
    scenes->UnRegisterSceneLoadListener(*this);
  }
}

void ScriptedWinService::OnSceneActivated(IScene& scene, engine::Scene&) {
  const auto* withServices = dynamic_cast<BaseScene*>(&scene);
  if (withServices && withServices->GetSceneContext()) {
    EnterSlot(withServices->GetSceneContext()->Services());
  }
}

void ScriptedWinService::EnterSlot(ILocator& services) {
  const auto slot = services.Get<ISlot>();
  auto providers = services.GetAll<ISpinResultProvider>();
  if (!slot || providers.empty()) return;
  m_Slot = slot;
  m_SpinResultProviders = std::move(providers);
  m_WinListProvider = services.Get<ISlotWinListProvider>();
  m_Slot->RegisterPreProcessor(*this);
  m_Slot->RegisterSpinListener(*this);
  // Random thresholds hold for the whole visit.
  for (const ScriptWinInstance& scriptedWin : m_ScriptedWins) {
    if (auto* condition = dynamic_cast<IPrepearable*>(scriptedWin.condition.get())) {
      condition->Prepare();
    }
  }
}

void ScriptedWinService::LeaveSlot() {
  if (m_Slot) {
    m_Slot->UnRegisterPreProcessor(*this);
    m_Slot->UnRegisterSpinListener(*this);
    m_UserSlotData->SlotExited();
  }
  m_Slot = nullptr;
  m_SpinResultProviders.clear();
  m_WinListProvider = nullptr;
}

void ScriptedWinService::PreProcessSpin() {
  for (const ScriptWinInstance& scriptedWin : m_ScriptedWins) {
    if (TryActivate(scriptedWin)) return;
  }
}

bool ScriptedWinService::TryActivate(const ScriptWinInstance& scriptedWin) {
  if (scriptedWin.condition && !scriptedWin.condition->IsTrue()) return false;
  struct WinProviderPick {
    WinTypeBase* win;
    ISpinResultProvider* provider;
  };
  DynamicRandomSelector<WinProviderPick> picks(0);
  for (const auto& win : scriptedWin.config->WinTypes) {
    for (const auto& provider : m_SpinResultProviders) {
      if (provider && provider->CanActivate(*win))
        picks.Add({win.get(), provider.Get()}, win->Weight);
    }
  }
  if (!picks.HasItems()) return false;
  const WinProviderPick pick = picks.Build(m_Random.Next()).SelectRandomItem();
  pick.win->PreActivate(*m_WinListProvider, m_Random);
  pick.provider->Activate(*pick.win);
  m_UserSlotData->RegisterScriptedWin(m_TimeService->UtcNow());
  return true;
}

void ScriptedWinService::OnSpin(const ISlotRuntimeData& slotData, std::int64_t) {
  const SlotWinType winType =
      m_SlotSettings->ToWinType(slotData.CurrentSpin()->Result()->winMultiplier);
  m_UserSlotData->RegisterSpin(winType, !m_Slot->CanRegisterSpinResultProvider());
}

void ScriptedWinService::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey(kDebugGroup, kResetTime,
                                  [this] { m_UserSlotData->Debug_ClearScriptWinTime(); });
  debugService.RegisterGenericKey(kDebugGroup, kResetAll,
                                  [this] { m_UserSlotData->Debug_ClearScriptWinCompletely(); });
}

void ScriptedWinService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.UnregisterGenericKey(kDebugGroup, kResetTime);
  debugService.UnregisterGenericKey(kDebugGroup, kResetAll);
}

}  // namespace velmora
