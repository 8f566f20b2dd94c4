#pragma once

#include "debug/DebugOpenGesture.h"
#include "debug/InstaCodesScreenView.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "framework/scenes/SceneService.h"
#include "framework/screens/ScreenHolderStack.h"
#include "services/performance/DebugSettings.h"

namespace velmora {

// Knows who is a tester.
class IDebugTesterValidationService {
 public:
  virtual ~IDebugTesterValidationService() = default;
  virtual engine::Task<bool> IsTester() = 0;
};

// The testers' panel: buttons that services add, each to its group. It opens for those whom the
// server has accepted as testers; the device remembers that.
class DebugService final : public engine::Object,
                           public IDebugService,
                           public IInitializeWithContext<IContext>,
                           public IUpdateable,
                           public ISceneLoadListener {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void OnUpdate() override;

  // Asked at most once, at the first gesture.
  void RegisterTesterValidationService(engine::Ref<IDebugTesterValidationService> service) {
    m_ValidationService = std::move(service);
  }

  void RegisterGenericKey(const std::string& group, const std::string& name,
                          std::function<void()> callback, bool autoClose = true) override {
    m_Groups.Add(group, {name, std::move(callback), autoClose});
  }
  void UnregisterGenericKey(const std::string& group, const std::string& name) override {
    m_Groups.Remove(group, name);
  }
  void RemoveGroup(const std::string& group) override { m_Groups.Remove(group); }
  void LogMessage(const std::string& message) override;
  void RegisterDebugProviders(const Providers& providers) override;
  void UnregisterDebugProviders(const Providers& providers) override;
  void ShowScreen() override;
  bool IsScreenActive() const override;

  // What the panel shows: a button for each group, and the group that was chosen last.
  std::vector<DebugGroup> GetGroups();
  void Press(const KeyAction& action);
  void CodesScreenHide();

  // The services of a scene and of all that lies around it have their buttons while the player is
  // in it.
  void OnSceneActivated(IScene& scene, engine::Scene&) override;
  void OnSceneDeactivated(IScene& scene, engine::Scene&) override;

 private:
  engine::Task<> ValidateTester();
  void ToggleDebug();
  void LoadInstaCodesMenu(engine::Node& parent);
  void CodesScreenShow();
  void SelectGroup(const std::string& group);

  DebugGroups m_Groups;
  Providers m_DebugProviders;
  DebugOpenGesture m_OpenGesture;
  engine::Ref<InstaCodesScreenView> m_InstaCodesScreen;  // goes with the scene it was opened in
  engine::Ref<IDebugTesterValidationService> m_ValidationService;
  engine::Ref<DebugSettings> m_Settings;
  engine::Ref<ISceneService> m_SceneService;
  engine::Ref<IScreenHolderLocator> m_ScreenHolders;
};

}  // namespace velmora
