#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {

// Calls the running components in each frame, from the phases of the frame loop.
class ComponentCalls {
 public:
  static ComponentCalls& Instance();

  void Add(Component& component);
  void Remove();  // everything that no longer runs

  // What lays out canvases; returns whether anything changed.
  void SetLayout(bool (*layout)()) { m_Layout = layout; }

  // Tell every running component on and below a node.
  static void TellPause(const Node& node, bool isPaused);
  static void TellFocus(const Node& node, bool hasFocus);
  static void TellQuit(const Node& node);

  // Runs a callback; its failure is logged and ends nothing else.
  template <typename Call>
  static void Guard(Component& component, std::string_view name, Call call) {
    try {
      call();
    } catch (const std::exception& error) {
      LogFailure(component, name, error);
    }
  }

 private:
  enum Kind : uint8_t { kStart, kFrame, kAfterFrame, kResized, kKinds };

  ComponentCalls();
  static void LogFailure(Component& component, std::string_view name, const std::exception& error);
  static bool Wants(const Component& component, Kind kind);
  template <typename Call>
  void Run(Kind kind, std::string_view name, Call call);
  void Compact(Kind kind);
  void Start();
  void Update();       // OnStart of the new ones, then OnFrame
  void AfterUpdate();  // OnStart of those that came meanwhile, then OnAfterFrame
  void Layout();
  bool Resize();

  friend class Component;

  std::vector<Component*> m_Lists[kKinds];
  bool (*m_Layout)() = nullptr;
  int m_Depth = 0;  // lists keep their places while one is run
};

}  // namespace engine
