#pragma once

#include "framework/settings/SettingsCollection.h"
#include "framework/settings/SettingsID.h"

namespace velmora {

enum class SceneAssetType {
  NonAddressable = 0,  // part of the game
  Addressable = 1,     // comes with a game's own content, which may have to be fetched first
};

enum class LoadingType {
  Single = 0,    // in place of all scenes
  Additive = 1,  // over the scene on top, which sleeps
  Overlay = 2,   // over the scene on top, which goes on
};

class SceneSetting;
using SceneSettingId = SettingsID<SceneSetting>;

// How a scene of the engine is loaded and left.
class SceneSetting final : public SettingObject {
  ENGINE_TYPE(SceneSetting)
 public:
  SceneAssetType SceneType = SceneAssetType::NonAddressable;
  std::string SceneName;
  // Shown while the player comes here or goes back here. None: the change is seen as it is.
  SceneSettingId LoadingScene;
  // Stays loaded when it is closed.
  bool KeepLoadedInCache = false;
};

class SceneSettingsCollection final : public SettingsCollectionOf<SceneSetting> {
  ENGINE_TYPE(SceneSettingsCollection)
 public:
  SceneSettingId InitScene;  // the one in which the program starts
  SceneSettingId MainScene;
};

}  // namespace velmora
