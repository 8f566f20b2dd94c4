#include "debug/InstaCodesScreenView.h"

#include "debug/DebugService.h"
#include "engine/canvas/LayoutPart.h"
#include "engine/scene/EventList.h"

namespace velmora {

ENGINE_DESCRIBE(InstaCodesScreenView) {
  fields.Add("GroupHolder", m_GroupHolder);
  fields.Add("GroupContent", m_GroupContent);
  fields.Add("ScrollRect", m_ScrollRect);
  fields.Add("Log", m_Log);
}
ENGINE_OPERATION(InstaCodesScreenView, Close);
ENGINE_OPERATION(InstaCodesScreenView, GoOnTop);
ENGINE_OPERATION(InstaCodesScreenView, GoToBottom);

void InstaCodesScreenView::Init(DebugService& service) { m_DebugService = service; }

void InstaCodesScreenView::Show(const std::vector<DebugGroup>& groups) {
  GetNode().SetActive(true);
  m_Log->SetText("");
  m_GroupContent->DestroyChildren();
  for (const DebugGroup& group : groups) {
    engine::Instantiate(*m_GroupHolder, *m_GroupContent)
        .Find<DebugGroupHolder>()
        ->Setup(group, [service = m_DebugService](const KeyAction& key) { service->Press(key); });
  }
  engine::RebuildLayout(GetNode());
  GoOnTop();
}

// Through the service, which also asks for the buttons to be taken away.
void InstaCodesScreenView::Close() { m_DebugService->CodesScreenHide(); }

}  // namespace velmora
