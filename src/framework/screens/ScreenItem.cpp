#include "framework/screens/ScreenItem.h"

#include "engine/log/Log.h"
#include "engine/program/Program.h"
#include "engine/scene/ComponentCalls.h"
#include "engine/task/Waits.h"
#include "framework/screens/ScreenLoader.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {

// Taps are blocked until a screen is ready. One that never gets there must not lock the player out.
constexpr double kLongestPreparation = 30;

Task<> InTime(Task<> preparation, ScreenType type) {
  if (preparation.IsFinished()) co_return preparation.Result();
  const engine::CancellationSource timer;
  const Task<> timeIsUp = engine::Delay(kLongestPreparation, timer.Token());
  if (co_await engine::WhenAny({std::move(preparation), timeIsUp}, timer) == 1) {
    throw std::runtime_error(
        fmt::format("{} was not ready after {} seconds", type.Name(), kLongestPreparation));
  }
}

std::vector<Ref<ScreenWidget>> WidgetsOf(const engine::Node& node) {
  const std::vector<ScreenWidget*> widgets = node.FindAllInChildren<ScreenWidget>();
  return {widgets.begin(), widgets.end()};
}

}  // namespace

ScreenItem::ScreenItem(ScreenType type, std::string prefabKey, Ref<IScreenHolder> holder,
                       ContextInitializers context)
    : m_Type(type),
      m_PrefabKey(std::move(prefabKey)),
      m_Holder(std::move(holder)),
      m_Context(std::move(context)) {}

template <typename Call>
void ScreenItem::TellScreen(std::string_view name, Call call) {
  if (m_Screen) engine::ComponentCalls::Guard(*m_Screen, name, [&] { call(*m_Screen); });
}

template <typename Call>
void ScreenItem::TellWidgets(std::string_view name, Call call) {
  // By index: a call may add widgets.
  for (size_t i = 0; i < m_Widgets.size(); ++i) {
    if (const Ref<ScreenWidget> widget = m_Widgets[i]) {
      engine::ComponentCalls::Guard(*widget, name, [&] { call(*widget); });
    }
  }
}

Task<> ScreenItem::Initialize(Ref<const ScreenLoader> loader) {
  if (!m_Initialization) m_Initialization = InTime(Load(std::move(loader)), m_Type);
  return *m_Initialization;
}

Task<> ScreenItem::Load(Ref<const ScreenLoader> loader) {
  if (!m_Screen) {
    std::shared_ptr<engine::Template> original;
    if (auto* program = engine::Program::Current()) {
      original = co_await program->PrepareTemplate(loader->GetTemplateName(m_Type, m_PrefabKey));
    }
    if (!m_Holder) throw engine::Cancelled();  // the scene was left meanwhile
    m_Screen = loader->LoadScreen(m_Type, m_PrefabKey, m_Holder->GetTransform());
    co_await engine::GiveWay();
    if (!m_Screen) throw engine::Cancelled();
  }
  const engine::Node& node = m_Screen->GetNode();
  m_Screen->m_ScreenHolder = m_Holder;
  m_Screen->m_WidgetProvider = *this;
  if (!m_Screen->m_CanvasGroup) m_Screen->m_CanvasGroup = node.Find<engine::AlphaGroup>();
  m_Background = node.Find<IScreenBackground>();

  // Found before the screen is initialised: what it adds then comes through the provider.
  std::vector<Ref<ScreenWidget>> widgets = WidgetsOf(node);
  co_await InitializeAll(Ref<engine::Object>(*m_Screen), m_Context);
  co_await Register(std::move(widgets));
  m_IsInitialized = true;
  TellScreen("OnInitialized", [](Screen& screen) { screen.OnInitialized(); });
  TellInitialized(std::vector(m_Widgets));  // those that they add are told by Register
}

Task<> ScreenItem::Register(std::vector<Ref<ScreenWidget>> widgets) {
  std::vector<Task<>> initializations;
  for (const Ref<ScreenWidget>& widget : widgets) {
    if (!widget) continue;
    m_Widgets.push_back(widget);
    widget->m_WidgetProvider = *this;
    initializations.push_back(InitializeAll(Ref<engine::Object>(*widget), m_Context));
  }
  co_await engine::WhenAll(std::move(initializations));
  if (m_IsInitialized) TellInitialized(widgets);
  if (m_WasSetUp) co_await SetupWidgets();
}

void ScreenItem::TellInitialized(const std::vector<Ref<ScreenWidget>>& widgets) {
  for (const Ref<ScreenWidget>& widget : widgets) {
    if (!widget) continue;
    engine::ComponentCalls::Guard(*widget, "OnInitialized", [&] { widget->OnInitialized(); });
  }
}

Task<> ScreenItem::AddWidgets(engine::Node& node) { return Register(WidgetsOf(node)); }

void ScreenItem::AddWidgetsNow(engine::Node& node) {
  for (const Ref<ScreenWidget>& widget : WidgetsOf(node)) {
    if (HasAsyncInitializer(*widget, m_Context)) {
      engine::LogWarning(
          "{}: Registering Async-Initializable widget with sync method! Use InstantiateWidgetAsync "
          "instead to be safe in Init/Start call orders!",
          engine::ClassName(*widget));
    }
  }
  Forget(AddWidgets(node));
}

Task<> ScreenItem::SetupWidgets() {
  std::vector<Task<>> setups;
  for (size_t i = 0; i < m_Widgets.size(); ++i) {
    if (m_Widgets[i]) setups.push_back(m_Widgets[i]->OnSetupBeforeShow());
  }
  return engine::WhenAll(std::move(setups));
}

void ScreenItem::DeInitialize() {
  const auto deInitialize = [](engine::Object& object) {
    if (auto* item = dynamic_cast<IDeInitialize*>(&object)) item->DeInitialize();
  };
  if (m_IsVisible) HideInstant(false, 0);  // the scene was left while it faded out
  // Not when that was while it still loaded.
  if (m_IsInitialized) {
    TellWidgets("DeInitialize", deInitialize);
    TellScreen("DeInitialize", deInitialize);
  }
  m_Widgets.clear();
  m_Screen = nullptr;  // a show under way ends at its next step
}

void ScreenItem::Discard() {
  if (m_Screen && !m_Adopted) m_Screen->GetNode().Destroy();
}

void ScreenItem::RenderBackground() {
  if (m_Background) m_Background->Render();
}

Task<> ScreenItem::Prepare(std::any data) {
  co_await m_Screen->SetupBeforeShow(std::move(data));
  m_WasSetUp = true;
  co_await SetupWidgets();
  if (auto* program = engine::Program::Current())
    co_await program->PrepareToDraw(m_Screen->GetNode());
}

Task<> ScreenItem::ShowAsync(std::any data, ScreenPlace place, int position) {
  m_Screen->EnterStack();
  co_await InTime(Prepare(std::move(data)), m_Type);
  ShowInstant(position);
  if (place == ScreenPlace::OnTop) co_await m_Screen->OnFadeIn();
}

void ScreenItem::ShowInstant(int position) {
  const bool isOnTop = position == 0;
  if (m_Screen && !m_IsVisible) {
    m_IsVisible = true;
    m_Screen->GetNode().SetActive(true);
    TellScreen("OnShow", [&](Screen& screen) { screen.Show(isOnTop); });
    TellWidgets("OnShow", [&](ScreenWidget& widget) { widget.OnShow(isOnTop); });
    // While the game starts, the frames that would bring it come half a second late.
    TellWidgets("OnUpdate", [](ScreenWidget& widget) { widget.OnUpdate(0, false); });
  }
  TellScreen("OnStackChange", [&](Screen& screen) { screen.OnStackChange(true, position); });
}

void ScreenItem::BeforeHide(bool stayOnStack, int position) {
  if (!m_IsVisible) return;
  TellScreen("OnBeforeHide",
             [&](Screen& screen) { screen.OnBeforeHide(stayOnStack, position == 0); });
}

Task<> ScreenItem::HideAsync() {
  try {
    co_await m_Screen->OnFadeOut();
  } catch (const std::exception& error) {
    // It closes without its fade.
    engine::LogError("{}.OnFadeOut failed: {}", m_Type.Name(), error.what());
  } catch (const engine::Cancelled&) {
  }
  HideInstant(false, 0);
}

void ScreenItem::HideInstant(bool stayOnStack, int position) {
  TellScreen("OnStackChange", [&](Screen& screen) { screen.OnStackChange(false, position); });
  if (std::exchange(m_IsVisible, false)) {
    const bool isOnTop = position == 0;
    TellWidgets("OnHide", [&](ScreenWidget& widget) { widget.OnHide(stayOnStack, isOnTop); });
    TellScreen("OnHide", [&](Screen& screen) { screen.Hide(stayOnStack, isOnTop); });
    if (m_Screen) m_Screen->GetNode().SetActive(false);
  }
  if (!stayOnStack) CleanUp();
}

void ScreenItem::CleanUp() {
  TellWidgets("OnCleanUp", [](ScreenWidget& widget) { widget.OnCleanUp(); });
  TellScreen("OnCleanUp", [](Screen& screen) { screen.CleanUp(); });
  if (m_Background) m_Background->CleanUp();
}

void ScreenItem::OnUpdate(float time, bool isTopScreen) {
  if (!m_IsVisible) return;
  TellScreen("OnUpdate", [&](Screen& screen) { screen.OnUpdate(time, isTopScreen); });
  TellWidgets("OnUpdate", [&](ScreenWidget& widget) { widget.OnUpdate(time, isTopScreen); });
}

}  // namespace velmora
