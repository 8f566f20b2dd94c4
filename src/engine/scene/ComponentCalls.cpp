#include "engine/scene/ComponentCalls.h"

#include "engine/log/Log.h"
#include "engine/scene/Node.h"

namespace engine {

ComponentCalls& ComponentCalls::Instance() {
  static ComponentCalls calls;
  return calls;
}

bool ComponentCalls::Wants(const Component& component, Kind kind) {
  return component.m_Running && !(component.m_Unused & 1 << kind);
}

void ComponentCalls::Add(Component& component) {
  for (uint8_t kind = 0; kind < kKinds; ++kind) {
    if (component.m_Listed & 1 << kind || !Wants(component, Kind(kind))) continue;
    component.m_Listed |= 1 << kind;
    m_Lists[kind].push_back(&component);
  }
}

void ComponentCalls::Remove() {
  for (uint8_t kind = 0; kind < kKinds; ++kind) Compact(Kind(kind));
}

void ComponentCalls::Compact(Kind kind) {
  for (Component*& component : m_Lists[kind]) {
    if (!component || Wants(*component, kind)) continue;
    component->m_Listed &= ~(1 << kind);
    component = nullptr;
  }
  if (m_Depth == 0) std::erase(m_Lists[kind], nullptr);
}

template <typename Call>
void ComponentCalls::Run(Kind kind, std::string_view name, Call call) {
  std::vector<Component*>& list = m_Lists[kind];
  // Who comes during the calls has its turn next time.
  const size_t end = list.size();
  bool hasLeavers = false;
  ++m_Depth;
  for (size_t i = 0; i < end; ++i) {
    Component* component = list[i];
    if (component && Wants(*component, kind)) {
      Guard(*component, name, [&] { call(*component); });
      component = list[i];
    }
    hasLeavers |= !component || !Wants(*component, kind);
  }
  --m_Depth;
  if (hasLeavers) Compact(kind);
}

void ComponentCalls::Start() {
  // An OnStart may bring new components, which start in the same frame.
  while (!m_Lists[kStart].empty()) {
    Run(kStart, "OnStart", [](Component& component) {
      component.m_Unused |= 1 << kStart;
      component.OnStart();
    });
  }
}

void ComponentCalls::Update() {
  Start();
  Run(kFrame, "OnFrame", [](Component& component) { component.OnFrame(); });
}

void ComponentCalls::AfterUpdate() {
  Start();
  Run(kAfterFrame, "OnAfterFrame", [](Component& component) { component.OnAfterFrame(); });
}

void ComponentCalls::Resize() {
  Run(kResized, "OnResized", [](Component& component) {
    const Vec2 size = component.GetNode().GetSize();
    if (component.m_ToldSize == size) return;
    component.m_ToldSize = size;
    component.OnResized();
  });
}

void ComponentCalls::LogFailure(Component& component, std::string_view name,
                                const std::exception& error) {
  LogError("{}::{} on \"{}\" failed: {}", ClassName(component), name, component.GetNode().GetName(),
           error.what());
}

}  // namespace engine
