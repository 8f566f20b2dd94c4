#include "framework/time/TimerDebugView.h"

#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"

namespace velmora {
namespace {

TimerDebugView* FindView() {
  return engine::Scenes().FindComponent<TimerDebugView>(engine::Search::All);
}

}  // namespace

ENGINE_DESCRIBE(TimerDebugView) { fields.Add("m_Label", m_Label); }

void TimerDebugView::Show(engine::Ref<ITimeService> time) {
  if (!FindView()) {
    const auto view = engine::Template::FindByName("debug/time");
    if (!view) return;
    engine::Instantiate(*view, engine::Scenes().GetKept().GetRoot());
  }
  FindView()->m_TimeProvider = std::move(time);
  FindView()->GetNode().SetActive(true);
}

void TimerDebugView::Hide() {
  if (TimerDebugView* view = FindView()) view->GetNode().SetActive(false);
}

void TimerDebugView::OnFrame() {
  if (!m_TimeProvider) return;
  const engine::DateTime now = m_TimeProvider->Now();
  m_Label->SetText(
      fmt::format("W {} Time: {}", now.IsoWeek(), now.ToText("dddd, dd MMMM yyyy HH:mm:ss")));
}

}  // namespace velmora
