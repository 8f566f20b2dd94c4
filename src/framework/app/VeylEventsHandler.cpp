#include "framework/app/VeylEventsHandler.h"

#include <algorithm>

namespace velmora {

using engine::Ref;

namespace {

template <typename T>
void RemoveFirst(std::vector<Ref<T>>& list, const Ref<T>& item) {
  const auto found = std::find(list.begin(), list.end(), item);
  if (found != list.end()) list.erase(found);
}

}  // namespace

void VeylEventsHandler::OnUpdate() {
  for (const auto& updateable : m_UpdateablesToRemove) RemoveFirst(m_Updateables, updateable);
  m_UpdateablesToRemove.clear();
  // By position: who is added during the pass is called in it.
  bool hasDead = false;
  for (size_t i = 0; i < m_Updateables.size(); ++i) {
    if (IUpdateable* updateable = m_Updateables[i].Get()) {
      updateable->OnUpdate();
    } else {
      hasDead = true;
    }
  }
  if (hasDead) std::erase_if(m_Updateables, [](const auto& updateable) { return !updateable; });
}

void VeylEventsHandler::ApplicationPause(bool pause) {
  // Over a copy: a listener may come or go during the pass.
  const auto listeners = m_StateListeners;
  for (const auto& listener : listeners) {
    if (listener) listener->ApplicationPause(pause);
  }
}

void VeylEventsHandler::ApplicationFocus(bool focus) {
  const auto listeners = m_StateListeners;
  for (const auto& listener : listeners) {
    if (listener) listener->ApplicationFocus(focus);
  }
}

void VeylEventsHandler::AddUpdateable(Ref<IUpdateable> updateable) {
  m_Updateables.push_back(std::move(updateable));
}

void VeylEventsHandler::RemoveUpdateable(Ref<IUpdateable> updateable) {
  m_UpdateablesToRemove.push_back(std::move(updateable));
}

void VeylEventsHandler::AddStateListener(Ref<IApplicationState> stateListener) {
  m_StateListeners.push_back(std::move(stateListener));
}

void VeylEventsHandler::RemoveStateListener(Ref<IApplicationState> stateListener) {
  RemoveFirst(m_StateListeners, stateListener);
}

std::shared_ptr<IVeylEvents> VeylEventsHandler::CreateChild() {
  auto child = engine::Make<VeylEventsHandler>();
  child->m_Parent = *this;
  AddStateListener(Ref<IApplicationState>(child));
  AddUpdateable(Ref<IUpdateable>(child));
  return child;
}

void VeylEventsHandler::Dispose() {
  if (m_Parent) {
    m_Parent->RemoveUpdateable(this);
    m_Parent->RemoveStateListener(this);
  }
  m_Updateables.clear();
  m_UpdateablesToRemove.clear();
  m_StateListeners.clear();
  m_Parent = nullptr;
}

}  // namespace velmora
