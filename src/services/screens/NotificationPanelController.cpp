#include "services/screens/NotificationPanelController.h"

#include <algorithm>

#include "engine/motion/NodeTweens.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"

namespace velmora {

using engine::CancellationToken;
using engine::NodeValue;
using engine::Task;

ENGINE_DESCRIBE(NotificationPanelController) {
  fields.Add("Panels", m_Panels);
  fields.Add("HoldVerticalOffset", m_HoldVerticalOffset);
  fields.Add("SlideOutDuration", m_SlideOutDuration);
  fields.Add("SlideInDuration", m_SlideInDuration);
  fields.Add("HoldDuration", m_HoldDuration);
  fields.Add("SlideOutEase", m_SlideOutEase);
  fields.Add("SlideInEase", m_SlideInEase);
}

void NotificationPanelController::OnAwake() {
  for (const auto& panel : m_Panels) {
    m_InitialOffsets.push_back(panel->GetAnchoredPosition().y);
    panel->SetActive(false);
  }
}

void NotificationPanelController::OnDisabled() {
  const auto gone = std::exchange(m_PanelQueue, {});
  for (const auto& panel : m_Panels) {
    if (panel) panel->SetActive(false);
  }
  for (const Request& request : gone) {
    if (request.onEnd) request.onEnd();
  }
}

void NotificationPanelController::SetCloseTime(float time) {
  m_CloseTime = engine::GameClock().Now() + time;
}

void NotificationPanelController::ShowPanel(size_t index, VisibleClickBehaviour visibleClick,
                                            std::function<void()> onStart,
                                            std::function<void()> onEnd,
                                            std::optional<float> timeOverride) {
  const float hold = timeOverride.value_or(m_HoldDuration);
  if (!m_PanelQueue.empty() && m_PanelQueue.front().index == index) {
    if (visibleClick == VisibleClickBehaviour::AutoHide) HidePanel();
    if (visibleClick == VisibleClickBehaviour::ExtendShowTime) SetCloseTime(hold);
    return;
  }
  if (std::ranges::find(m_PanelQueue, index, &Request::index) != m_PanelQueue.end()) return;
  m_PanelQueue.push_back({index, std::move(onStart), std::move(onEnd)});
  if (m_PanelQueue.size() > 1) return;
  m_Hold = hold;
  engine::Forget(ShowAll(GetRoutineToken()));
}

Task<> NotificationPanelController::ShowAll(CancellationToken token) {
  while (!m_PanelQueue.empty()) {
    const Request request = m_PanelQueue.front();
    if (request.onStart) request.onStart();
    SetCloseTime(std::exchange(m_Hold, m_HoldDuration));
    co_await Show(request.index, token);
    m_PanelQueue.pop_front();
    if (request.onEnd) request.onEnd();
  }
}

Task<> NotificationPanelController::Show(size_t index, CancellationToken token) {
  const engine::Ref<engine::Node> panel = m_Panels[index];
  const float hidden = m_InitialOffsets[index];
  panel->SetActive(true);
  co_await engine::WaitFor(engine::TweenNode(*panel, NodeValue::AnchoredY, m_HoldVerticalOffset,
                                             {m_SlideOutDuration, m_SlideOutEase})
                               .From(hidden),
                           token);
  co_await engine::Until([this] { return engine::GameClock().Now() >= m_CloseTime; }, token);
  co_await engine::WaitFor(
      engine::TweenNode(*panel, NodeValue::AnchoredY, hidden, {m_SlideInDuration, m_SlideInEase}),
      token);
  panel->SetActive(false);
}

}  // namespace velmora
