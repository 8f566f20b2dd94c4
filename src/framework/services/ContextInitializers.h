#pragma once

#include "framework/services/Lifecycle.h"

namespace velmora {

// A context with which objects are initialised that ask for it, or for a more general one.
class ContextInitializers {
 public:
  template <typename C>
  static ContextInitializers For(engine::Ref<C> context) {
    ContextInitializers initializers;
    initializers.m_Context = dynamic_cast<engine::Object*>(context.Get());
    return initializers;
  }

  // False when the object has no synchronous initialiser for it.
  bool TryInit(engine::Object& item) const;
  bool CanInitAsync(engine::Object& item) const;
  engine::Task<> InitAsync(engine::Object& item) const;

 private:
  engine::Ref<engine::Object> m_Context;
};

// Initialises an object that is no registered service (a screen, a widget, a command, a condition)
// through the first initialiser it has: without context, then with it. The caller de-initialises
// it.
engine::Task<> InitializeAll(engine::Ref<engine::Object> item, ContextInitializers context);
bool HasAsyncInitializer(engine::Object& item, const ContextInitializers& context);

}  // namespace velmora
