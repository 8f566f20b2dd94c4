#include "engine/scene/ComponentCalls.h"

#include "engine/log/Log.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Node.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

// Over copies: a callback may change the tree.
template <typename Call>
void ForEachRunning(const Node& node, const Call& call) {
  for (const auto& component : std::vector(node.GetComponents())) {
    if (component->IsActiveAndEnabled()) call(*component);
  }
  for (const auto& child : std::vector(node.GetChildren())) ForEachRunning(*child, call);
}

}  // namespace

ComponentCalls& ComponentCalls::Instance() {
  static ComponentCalls calls;
  return calls;
}

ComponentCalls::ComponentCalls() {
  Frames().On(FramePhase::Components).Connect([this] { Update(); });
  Frames().On(FramePhase::AfterUpdates).Connect([this] { AfterUpdate(); });
  Frames().On(FramePhase::Layout).Connect([this] { Layout(); });
  Frames().On(FramePhase::Cleanup).Connect([] { FreeDestroyed(); });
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

void ComponentCalls::Layout() {
  // Layouts change sizes, and who is told of a new size may change the layout.
  constexpr int kMostRounds = 4;
  for (int round = 0; round < kMostRounds; ++round) {
    const bool changed = m_Layout && m_Layout();
    if (!Resize() && !changed) return;
  }
}

bool ComponentCalls::Resize() {
  bool resized = false;
  Run(kResized, "OnResized", [&resized](Component& component) {
    const Vec2 size = component.GetNode().GetSize();
    if (component.m_ToldSize == size) return;
    component.m_ToldSize = size;
    component.OnResized();
    resized |= Wants(component, kResized);
  });
  return resized;
}

void ComponentCalls::TellPause(const Node& node, bool isPaused) {
  ForEachRunning(node, [=](Component& component) {
    Guard(component, "OnPause", [&] { component.OnPause(isPaused); });
  });
}

void ComponentCalls::TellFocus(const Node& node, bool hasFocus) {
  ForEachRunning(node, [=](Component& component) {
    Guard(component, "OnFocus", [&] { component.OnFocus(hasFocus); });
  });
}

void ComponentCalls::TellQuit(const Node& node) {
  ForEachRunning(
      node, [](Component& component) { Guard(component, "OnQuit", [&] { component.OnQuit(); }); });
}

void ComponentCalls::LogFailure(Component& component, std::string_view name,
                                const std::exception& error) {
  LogError("{}::{} on \"{}\" failed: {}", ClassName(component), name, component.GetNode().GetName(),
           error.what());
}

}  // namespace engine
