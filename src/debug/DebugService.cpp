#include "debug/DebugService.h"

#include <algorithm>

#include "engine/data/Preferences.h"
#include "engine/log/Log.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {

constexpr const char* kTesterPreference = "dbg_Tester";
constexpr const char* kGroupPreference = "dbg_ActiveGroup";

bool IsTesterOn() { return engine::PlayerPreferences().GetInt(kTesterPreference) != 0; }

IDebugService::Providers ProvidersOf(IScene& scene) {
  auto* const withServices = dynamic_cast<BaseScene*>(&scene);
  if (!withServices || !withServices->GetSceneContext()) return {};
  auto providers = withServices->GetSceneContext()->Services().GetAll<IDebugCommandsProvider>();
  if (auto* provider = dynamic_cast<IDebugCommandsProvider*>(&scene)) providers.push_back(provider);
  return providers;
}

}  // namespace

void DebugService::Initialize(Ref<IContext> context) {
  m_Settings = context->Settings().Get<DebugSettings>();
  m_ScreenHolders = context->Services().Get<IScreenHolderLocator>();
  m_SceneService = context->Services().Get<ISceneService>();
  if (m_SceneService) m_SceneService->RegisterSceneLoadListener(*this);
}

void DebugService::DeInitialize() {
  UnregisterDebugProviders(Providers(m_DebugProviders));
  if (m_SceneService) m_SceneService->UnRegisterSceneLoadListener(*this);
  if (m_InstaCodesScreen) m_InstaCodesScreen->GetNode().Destroy();
}

void DebugService::OnSceneActivated(IScene& scene, engine::Scene&) {
  RegisterDebugProviders(ProvidersOf(scene));
}

void DebugService::OnSceneDeactivated(IScene& scene, engine::Scene&) {
  if (IsScreenActive()) CodesScreenHide();
  UnregisterDebugProviders(ProvidersOf(scene));
}

void DebugService::RegisterDebugProviders(const Providers& providers) {
  m_DebugProviders.insert(m_DebugProviders.end(), providers.begin(), providers.end());
}

void DebugService::UnregisterDebugProviders(const Providers& providers) {
  for (const auto& provider : providers) {
    if (provider) provider->UnregisterDebugCommands(*this);
    const auto found = std::ranges::find(m_DebugProviders, provider);
    if (found != m_DebugProviders.end()) m_DebugProviders.erase(found);
  }
}

void DebugService::OnUpdate() {
  const bool isTester = IsTesterOn();
  if ((!isTester && !m_ValidationService) || !m_OpenGesture.WasMade()) return;
  if (isTester) {
    ToggleDebug();
  } else {
    engine::Forget(ValidateTester());
  }
}

Task<> DebugService::ValidateTester() {
  const auto service = std::exchange(m_ValidationService, nullptr);
  engine::LogInfo("TesterValidation Requested");
  const bool isTester = co_await service->IsTester();
  engine::LogInfo("TesterValidation Done");
  if (!isTester) co_return;
  engine::PlayerPreferences().SetInt(kTesterPreference, 1);
  engine::PlayerPreferences().Flush();
  ToggleDebug();
}

void DebugService::ShowScreen() {
  if (!IsScreenActive()) ToggleDebug();
}

bool DebugService::IsScreenActive() const {
  return m_InstaCodesScreen && m_InstaCodesScreen->GetNode().IsActive();
}

void DebugService::ToggleDebug() {
  if (IsScreenActive()) return CodesScreenHide();
  const auto holder = m_ScreenHolders->GetScreenHolder();
  if (!holder) return;  // the game has yet to start
  if (!m_InstaCodesScreen) LoadInstaCodesMenu(holder->GetTransform());
  if (!m_InstaCodesScreen) return;
  m_InstaCodesScreen->GetNode().SetParent(holder->GetTransform());
  CodesScreenShow();
}

void DebugService::LoadInstaCodesMenu(engine::Node& parent) {
  const auto panel = engine::Template::FindByName(m_Settings->DebugScreen.Key());
  if (!panel || !panel->GetOriginal().Find<InstaCodesScreenView>()) {
    return engine::LogError("{} is no panel for testers", m_Settings->DebugScreen.Key());
  }
  m_InstaCodesScreen = engine::Instantiate(*panel, parent).Find<InstaCodesScreenView>();
  m_InstaCodesScreen->Init(*this);
}

void DebugService::CodesScreenShow() {
  for (const auto& provider : Providers(m_DebugProviders)) {
    if (provider) provider->RegisterDebugCommands(*this);
  }
  m_InstaCodesScreen->Show(GetGroups());
}

void DebugService::CodesScreenHide() {
  m_InstaCodesScreen->Hide();
  for (const auto& provider : Providers(m_DebugProviders)) {
    if (provider) provider->UnregisterDebugCommands(*this);
  }
}

void DebugService::Press(const KeyAction& action) {
  if (action.autoClose) CodesScreenHide();
  action.callback();
}

void DebugService::LogMessage(const std::string& message) {
  if (m_InstaCodesScreen) m_InstaCodesScreen->LogMessage(message);
}

std::vector<DebugGroup> DebugService::GetGroups() {
  if (!IsTesterOn() || m_Groups.IsEmpty()) return {};
  return m_Groups.WithTabs(engine::PlayerPreferences().GetText(kGroupPreference),
                           [this](const std::string& group) { SelectGroup(group); });
}

void DebugService::SelectGroup(const std::string& group) {
  engine::PlayerPreferences().SetText(kGroupPreference, group);
  ToggleDebug();
}

}  // namespace velmora
