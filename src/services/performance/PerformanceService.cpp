#include "services/performance/PerformanceService.h"

#include "engine/draw/Window.h"
#include "engine/log/Log.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Performance";

}  // namespace

engine::Task<> PerformanceService::InitializeAsync(engine::Ref<IContext> context) {
  m_DebugSettings = context->Settings().Get<DebugSettings>();
  // A developer may have opened it when the program started: then it stays as it is.
  m_PerformanceOverlay = engine::Scenes().FindComponent<PerformanceOverlay>(engine::Search::All);
  if (!m_PerformanceOverlay) co_await InstantiatePerformanceOverlay();
}

engine::Task<> PerformanceService::InstantiatePerformanceOverlay() {
  const auto widget = co_await m_DebugSettings->PerformanceWidget.Load<engine::Template>();
  if (!widget || !widget->GetOriginal().Find<PerformanceOverlay>()) {
    engine::LogWarning("{}: \"{}\" is no performance overlay", m_DebugSettings->GetName(),
                       m_DebugSettings->PerformanceWidget.Key());
    co_return;
  }
  engine::Node& overlay = engine::Instantiate(*widget, *m_Parent);
  overlay.SetActive(false);
  m_PerformanceOverlay = overlay.Find<PerformanceOverlay>();
}

void PerformanceService::SetPerformanceOverlayActive(bool active) {
  if (m_PerformanceOverlay) m_PerformanceOverlay->GetNode().SetActive(active);
}

void PerformanceService::SetFPS(int fps) { engine::Window::Current().SetFrameRate(fps); }

void PerformanceService::RegisterDebugCommands(IDebugService& debugService) {
  const auto add = [&](const std::string& name, std::function<void()> callback) {
    debugService.RegisterGenericKey(kDebugGroup, name, std::move(callback));
  };
  add("FPS meter\nON", [this] { SetPerformanceOverlayActive(true); });
  add("FPS meter\nOFF", [this] { SetPerformanceOverlayActive(false); });
  for (const int fps : {-1, 5, 10, 15, 30, 60}) {
    add(fmt::format("Set FPS\n{}", fps), [this, fps] { SetFPS(fps); });
  }
}

void PerformanceService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
