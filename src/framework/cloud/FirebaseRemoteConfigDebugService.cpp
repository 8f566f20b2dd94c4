/*
 * Keeps a tester's choice of settings group in the player preferences and offers a debug key for
 * each group and one to clear the choice. Either kind of key changes the preference and then ends
 * the game.
 */
#include "framework/cloud/FirebaseRemoteConfigDebugService.h"

#include "engine/data/Preferences.h"
#include "framework/settings/SettingsManager.h"
#include "platform/IDevice.h"

namespace velmora {
namespace {

constexpr const char* kPreference = "DBG_SETTINGS_VARIANT";
constexpr const char* kClear = "[CLEAR]";

void EndGame() {
  // Flushed before the quit, so that the choice is on disk when the game ends.
  engine::PlayerPreferences().Flush();
  Device()->Quit();
}

}  // namespace

std::string FirebaseRemoteConfigDebugService::GetDebugGroup() const {
  return engine::PlayerPreferences().GetText(kPreference);
}

void FirebaseRemoteConfigDebugService::SetDebugGroup(const std::string& group) {
  engine::PlayerPreferences().SetText(kPreference, group);
  EndGame();
}

void FirebaseRemoteConfigDebugService::ClearDebugGroup() {
  engine::PlayerPreferences().Delete(kPreference);
  EndGame();
}

std::string FirebaseRemoteConfigDebugService::GroupName() const {
  const std::string group = GetDebugGroup();
  // Built from the preference at each call: without a choice the title ends in "[CLEAR]",
  // otherwise in the group's name.
  return "Settings Override:\n" + (group.empty() ? kClear : group);
}

void FirebaseRemoteConfigDebugService::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey(GroupName(), kClear, [this] { ClearDebugGroup(); });
  // The base group is offered even when the settings list no groups.
  std::vector<std::string> groups = {SettingsGroupVariants::kBaseGroup};
  // The cast gives null for settings that are no group provider; then only the base group and the
  // clear key appear.
  if (const auto* provider = dynamic_cast<ISettingGroupProvider*>(&m_Context->Settings())) {
    const auto& listed = provider->GetSettingsGroups();
    groups.insert(groups.end(), listed.begin(), listed.end());
  }
  for (const std::string& group : groups) {
    // The name is captured by value, as the loop's list is gone when the key is pressed.
    debugService.RegisterGenericKey(GroupName(), group, [this, group] { SetDebugGroup(group); });
  }
}

void FirebaseRemoteConfigDebugService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(GroupName());
}

}  // namespace velmora
