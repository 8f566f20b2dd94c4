#pragma once

#include <optional>
#include <vector>

#include "framework/screens/IScreenBackground.h"
#include "framework/screens/IScreenHolder.h"
#include "framework/screens/ScreenWidget.h"
#include "framework/services/ContextInitializers.h"

namespace velmora {

class ScreenLoader;

// One screen of a holder, from its first request to the holder's end: it loads the screen and
// initialises it with its widgets once, then leads them through every show. The holder keeps the
// stack and decides; positions count from the top.
//
// A hook that fails is logged and the others go on; only what is waited for ends a request.
class ScreenItem final : public engine::Object, public IWidgetProvider {
 public:
  ScreenItem(ScreenType type, std::string prefabKey, engine::Ref<IScreenHolder> holder,
             ContextInitializers context);
  // Takes over a screen that the scene has already, in place of loading one.
  void Adopt(engine::Ref<Screen> screen) { m_Screen = m_Adopted = std::move(screen); }

  ScreenType GetScreenType() const { return m_Type; }
  const std::string& GetPrefabKey() const { return m_PrefabKey; }
  const engine::Ref<Screen>& GetScreen() const { return m_Screen; }

  // All who ask share one initialisation.
  engine::Task<> Initialize(engine::Ref<const ScreenLoader> loader);
  void DeInitialize();
  // After a failed initialisation.
  void Discard();

  void RenderBackground();
  engine::Task<> ShowAsync(std::any data, ScreenPlace place, int position);
  void ShowInstant(int position);
  void BeforeHide(bool stayOnStack, int position);
  engine::Task<> HideAsync();
  void HideInstant(bool stayOnStack, int position);
  void OnUpdate(float time, bool isTopScreen);

  void CloseParentScreen() override { m_Holder->Close(m_Type); }
  engine::Ref<IScreenHolder> GetScreenHolder() const override { return m_Holder; }

 private:
  engine::Task<> AddWidgets(engine::Node& node) override;
  void AddWidgetsNow(engine::Node& node) override;

  engine::Task<> Load(engine::Ref<const ScreenLoader> loader);
  engine::Task<> Register(std::vector<engine::Ref<ScreenWidget>> widgets);
  static void TellInitialized(const std::vector<engine::Ref<ScreenWidget>>& widgets);
  engine::Task<> Prepare(std::any data);
  engine::Task<> SetupWidgets();
  void CleanUp();
  template <typename Call>
  void TellScreen(std::string_view name, Call call);
  template <typename Call>
  void TellWidgets(std::string_view name, Call call);

  ScreenType m_Type;
  std::string m_PrefabKey;
  engine::Ref<IScreenHolder> m_Holder;
  ContextInitializers m_Context;

  engine::Ref<Screen> m_Screen;
  engine::Ref<Screen> m_Adopted;
  engine::Ref<IScreenBackground> m_Background;
  std::vector<engine::Ref<ScreenWidget>> m_Widgets;
  std::optional<engine::Task<>> m_Initialization;
  bool m_IsInitialized = false;
  bool m_WasSetUp = false;
  bool m_IsVisible = false;
};

}  // namespace velmora
