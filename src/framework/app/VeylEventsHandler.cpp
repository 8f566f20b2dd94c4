#include "framework/app/VeylEventsHandler.h"

#include <algorithm>

#include "engine/log/LogFailure.h"

namespace velmora {

using engine::Ref;

void VeylEventsHandler::OnUpdate() {
  for (const auto& leaving : m_UpdateablesToRemove) {
    const auto found = std::ranges::find(m_Updateables, leaving, &Updateable::target);
    if (found != m_Updateables.end()) m_Updateables.erase(found);
  }
  m_UpdateablesToRemove.clear();
  // By position: who is added during the pass is called in it.
  bool hasDead = false;
  for (size_t i = 0; i < m_Updateables.size(); ++i) {
    IUpdateable* const updateable = m_Updateables[i].target.Get();
    if (!updateable) {
      hasDead = true;
      continue;
    }
    try {
      updateable->OnUpdate();
    } catch (const std::exception& error) {
      // Told once: it may fail in every frame. It may also have disposed of this handler.
      const bool isListed = i < m_Updateables.size();
      if (isListed && std::exchange(m_Updateables[i].hasFailed, true)) continue;
      engine::LogError("{} fails in a frame: {}", engine::ClassName(*updateable), error.what());
    }
  }
  if (hasDead) std::erase_if(m_Updateables, [](const auto& entry) { return !entry.target; });
}

void VeylEventsHandler::ApplicationPause(bool pause) {
  Tell([pause](IApplicationState& listener) { listener.ApplicationPause(pause); });
}

void VeylEventsHandler::ApplicationFocus(bool focus) {
  Tell([focus](IApplicationState& listener) { listener.ApplicationFocus(focus); });
}

template <typename Call>
void VeylEventsHandler::Tell(Call call) const {
  // Over a copy: a listener may come or go during the pass.
  const auto listeners = m_StateListeners;
  for (const auto& listener : listeners) {
    IApplicationState* const state = listener.Get();
    if (state) engine::LogFailure([&] { call(*state); }, "{} fails", engine::ClassName(*state));
  }
}

void VeylEventsHandler::AddUpdateable(Ref<IUpdateable> updateable) {
  m_Updateables.push_back({std::move(updateable)});
}

void VeylEventsHandler::RemoveUpdateable(Ref<IUpdateable> updateable) {
  m_UpdateablesToRemove.push_back(std::move(updateable));
}

void VeylEventsHandler::AddStateListener(Ref<IApplicationState> stateListener) {
  m_StateListeners.push_back(std::move(stateListener));
}

void VeylEventsHandler::RemoveStateListener(Ref<IApplicationState> stateListener) {
  const auto found = std::ranges::find(m_StateListeners, stateListener);
  if (found != m_StateListeners.end()) m_StateListeners.erase(found);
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
