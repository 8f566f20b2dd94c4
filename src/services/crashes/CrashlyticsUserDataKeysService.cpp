/*
 * Keeps the keys of the crash reporter up to date and leaves breadcrumbs as the player moves
 * between scenes and screens. A subclass supplies the keys of data modules once, in Initialize;
 * from then on a change of one module writes only that module's keys. Scene and screen events
 * write theirs directly. All of it passes through Write and AddBreadcrumb, which check that the
 * reporter is enabled.
 */
#include "services/crashes/CrashlyticsUserDataKeysService.h"

#include <algorithm>

#include "engine/log/Log.h"
#include "engine/text/Localisation.h"
#include "framework/core/IdService.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/services/Locator.h"
#include "platform/ICrashReporter.h"
#include "services/analytics/IAnalyticsBackend.h"
#include "services/player/User.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Crashlytics";

// Keys written while the reporter is off are dropped, not queued, so they have to be written again
// once it is on.
void Write(const CrashlyticsKeys& keys) {
  if (!CrashReporter()->IsEnabled()) return;
  for (const auto& [key, value] : keys) CrashReporter()->SetKey(key, ToAnalyticsText(value));
}

// The log gets the text even when the reporter is off.
void AddBreadcrumb(const std::string& text) {
  engine::LogInfo("{}", text);
  if (CrashReporter()->IsEnabled()) CrashReporter()->AddBreadcrumb(text);
}

std::string NameOf(ScreenType screen) { return screen ? screen.Name() : "NONE"; }

}  // namespace

void CrashlyticsUserDataKeysService::Initialize(engine::Ref<IContext> context) {
  m_Context = context;
  // The subclass is asked here and not in a constructor, where its override couldn't be reached
  // yet. The list must be filled before WriteAllKeys reads it.
  m_UserDataKeys = RegisterUserDataKeys(*context);
  context->Services().Get<ISceneService>()->RegisterSceneLoadListener(*this);
  context->Services().Get<User>()->dataModuleChanged.Connect(
      *this, &CrashlyticsUserDataKeysService::OnDataModuleChanged);
  WriteAllKeys();
}

// Undoes both subscriptions of Initialize; m_Context is still needed for that.
void CrashlyticsUserDataKeysService::DeInitialize() {
  m_Context->Services().Get<ISceneService>()->UnRegisterSceneLoadListener(*this);
  m_Context->Services().Get<User>()->dataModuleChanged.Disconnect(
      *this, &CrashlyticsUserDataKeysService::OnDataModuleChanged);
}

void CrashlyticsUserDataKeysService::WriteAllKeys() const {
  Write({{"qelt_id", m_Context->Services().Get<IIdService>()->QeltId()},
         {"language", engine::GameTexts().Language()}});
  for (const CrashlyticsUserDataKeys& keys : m_UserDataKeys) Write(keys.getKeys());
}

void CrashlyticsUserDataKeysService::OnDataModuleChanged(DataModule& module) {
  // Modules are matched by address, not by type. One without an entry is ignored.
  const auto keys = std::ranges::find(m_UserDataKeys, &module,
                                      [](const auto& each) { return each.module.Get(); });
  if (keys != m_UserDataKeys.end()) Write(keys->getKeys());
}

void CrashlyticsUserDataKeysService::OnSceneActivated(IScene&, engine::Scene& engineScene) {
  AddBreadcrumb("Scene: " + engineScene.GetName());
  Write({{"scene", engineScene.GetName()}});
  // The way back to a scene changes none of its screens.
  const auto holder = m_Context->Services().Get<IScreenHolderLocator>()->GetScreenHolder();
  // With no holder or an empty stack, the screen key keeps its last value.
  if (const auto top = holder ? holder->GetTopOnStack() : engine::Ref<Screen>()) {
    Write({{"screen", engine::ClassName(*top)}});
  }
}

void CrashlyticsUserDataKeysService::OnBeforeScreenShown(ScreenType fromScreen,
                                                         ScreenType toScreen) {
  OnScreenChanged(fromScreen, toScreen);
}

void CrashlyticsUserDataKeysService::OnAfterScreenClosed(ScreenType closedScreen,
                                                         ScreenType toScreen) {
  OnScreenChanged(closedScreen, toScreen);
}

void CrashlyticsUserDataKeysService::OnScreenChanged(ScreenType fromScreen, ScreenType toScreen) {
  // Leaving the last screen reads "Screen: X -> NONE", and the key becomes NONE too.
  AddBreadcrumb("Screen: " + NameOf(fromScreen) + " -> " + NameOf(toScreen));
  Write({{"screen", NameOf(toScreen)}});
}

void CrashlyticsUserDataKeysService::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey(kDebugGroup, "Test Exception", [] {
    if (!CrashReporter()->IsEnabled()) return;
    // The exception is recorded, not thrown, so the game runs on.
    CrashReporter()->Record(
        std::runtime_error("TEST EXCEPTION. This is a test exception for Crashlytics."));
  });
}

void CrashlyticsUserDataKeysService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
