#include "engine/scene/Component.h"

#include "engine/scene/ComponentCalls.h"
#include "engine/scene/Node.h"

namespace engine {

Component::~Component() {
  m_Running = false;
  if (m_Listed) ComponentCalls::Instance().Remove();
}

// A call that arrives here was not overridden: it is the last one.
void Component::OnFrame() { m_Unused |= 1 << ComponentCalls::kFrame; }
void Component::OnAfterFrame() { m_Unused |= 1 << ComponentCalls::kAfterFrame; }
void Component::OnResized() { m_Unused |= 1 << ComponentCalls::kResized; }

void Component::SetEnabled(bool enabled) {
  m_Enabled = enabled;
  if (m_Node) Refresh();
}

CancellationToken Component::GetRoutineToken() {
  if (!m_Routines) m_Routines.emplace();
  const CancellationToken token = m_Routines->Token();
  // Nothing begins on a node that is off: the first wait ends it.
  if (!m_Node || !m_Node->IsActiveInTree()) StopRoutines();
  return token;
}

void Component::StopRoutines() {
  if (m_Routines) m_Routines->Cancel();
  m_Routines.reset();
}

void Component::Refresh() {
  const auto isActive = [this] { return m_Node->IsActiveInTree() && !IsDestroyed(); };
  if (!isActive()) StopRoutines();
  if (isActive() && !m_Awake) {
    m_Awake = true;
    ComponentCalls::Guard(*this, "OnAwake", [this] { OnAwake(); });
  }
  // OnAwake may have switched the component or its node off.
  const bool running = isActive() && m_Enabled;
  if (running == m_Running) return;
  m_Running = running;
  if (running) {
    ComponentCalls::Instance().Add(*this);
    ComponentCalls::Guard(*this, "OnEnabled", [this] { OnEnabled(); });
  } else {
    ComponentCalls::Guard(*this, "OnDisabled", [this] { OnDisabled(); });
  }
}

void Component::OnDestroyed() {
  if (!m_Node) return;
  Refresh();
  if (m_Awake) ComponentCalls::Guard(*this, "OnRemoved", [this] { OnRemoved(); });
  if (!m_Node->IsDestroyed()) m_Node->Release(*this);
}

}  // namespace engine
