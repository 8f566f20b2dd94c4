#pragma once

#include "engine/data/Variant.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "framework/scenes/SceneService.h"
#include "framework/screens/ScreenListeners.h"
#include "framework/userdata/DataModule.h"

namespace velmora {

using CrashlyticsKeys = engine::Variant::Map;

// What a data module says of the player in crash reports. It is told anew when the module changes.
struct CrashlyticsUserDataKeys {
  engine::Ref<DataModule> module;
  std::function<CrashlyticsKeys()> getKeys;
};

// Lets crash reports tell what led to them: who plays, how far they are, the scene and the screen,
// and the way there.
class CrashlyticsUserDataKeysService : public engine::Object,
                                       public IInitializeWithContext<IContext>,
                                       public IStarteable,
                                       public ISceneLoadListener,
                                       public IScreenBeforeShowListener,
                                       public IScreenCloseListener,
                                       public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  // Again, as reports may be collected only since a moment ago.
  void OnStart() override { WriteAllKeys(); }

  void OnSceneActivated(IScene& scene, engine::Scene& engineScene) override;
  void OnBeforeScreenShown(ScreenType fromScreen, ScreenType toScreen) override;
  void OnAfterScreenClosed(ScreenType closedScreen, ScreenType toScreen) override;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 protected:
  virtual std::vector<CrashlyticsUserDataKeys> RegisterUserDataKeys(IContext& context) = 0;

 private:
  void WriteAllKeys() const;
  void OnDataModuleChanged(DataModule& module);
  void OnScreenChanged(ScreenType fromScreen, ScreenType toScreen);

  engine::Ref<IContext> m_Context;
  std::vector<CrashlyticsUserDataKeys> m_UserDataKeys;
};

}  // namespace velmora
