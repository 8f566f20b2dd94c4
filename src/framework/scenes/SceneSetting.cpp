#include "framework/scenes/SceneSetting.h"

namespace velmora {

ENGINE_DESCRIBE(SceneSetting) {
  SettingObject::DescribeTo(fields);
  fields.Add("SceneType", SceneType);
  fields.Add("SceneName", SceneName);
  fields.Add("LoadingScene", LoadingScene);
  fields.Add("KeepLoadedInCache", KeepLoadedInCache);
}

ENGINE_DESCRIBE(SceneSettingsCollection) {
  BaseSettingsCollection::DescribeTo(fields);
  fields.Add("InitScene", InitScene);
  fields.Add("MainScene", MainScene);
}

}  // namespace velmora
