#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {

// Calls the running components in each frame. Only components know it.
class ComponentCalls {
 public:
  static ComponentCalls& Instance();

  void Add(Component& component);
  void Remove();  // everything that no longer runs

  void Update();       // OnStart of the new ones, then OnFrame
  void AfterUpdate();  // OnStart of those that came meanwhile, then OnAfterFrame
  void Resize();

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

  static void LogFailure(Component& component, std::string_view name, const std::exception& error);
  static bool Wants(const Component& component, Kind kind);
  template <typename Call>
  void Run(Kind kind, std::string_view name, Call call);
  void Compact(Kind kind);
  void Start();

  friend class Component;

  std::vector<Component*> m_Lists[kKinds];
  int m_Depth = 0;  // lists keep their places while one is run
};

}  // namespace engine
