#pragma once

#include <span>

#include "framework/services/Lifecycle.h"

namespace velmora {

// The context types that a context class serves, itself first, then from the nearest to the most
// general. Each context class names them as `using ContextTypes = ContextTypeList<...>`.
template <typename... Contexts>
struct ContextTypeList {};

// Initialises objects with a context although they may ask for a more general type than it has: a
// service of a slot may want the slot's context, the scene's or any IContext.
class ContextInitializers {
 public:
  // The initialisers for a context of class C. `context` must live as long as they are used.
  template <typename C>
  static ContextInitializers For(engine::Ref<C> context) {
    return ForTypes(std::move(context), typename C::ContextTypes());
  }

  // Calls the first synchronous context initialiser that the object has; false if it has none.
  bool TryInit(engine::Object& item) const;
  bool CanInitAsync(engine::Object& item) const;
  engine::Task<> InitAsync(engine::Object& item) const;

 private:
  struct Entry {
    bool (*tryInit)(engine::Object& item, const void* context);
    bool (*canInitAsync)(engine::Object& item);
    engine::Task<> (*initAsync)(engine::Object& item, const void* context);
  };

  template <typename C, typename... Types>
  static ContextInitializers ForTypes(engine::Ref<C> context, ContextTypeList<Types...>) {
    static constexpr Entry kEntries[] = {EntryFor<C, Types>()...};
    ContextInitializers initializers;
    initializers.m_Entries = kEntries;
    initializers.m_Context = std::make_shared<engine::Ref<C>>(std::move(context));
    return initializers;
  }

  template <typename C, typename Type>
  static constexpr Entry EntryFor() {
    return {[](engine::Object& item, const void* context) {
              auto* target = dynamic_cast<IInitializeWithContext<Type>*>(&item);
              if (target) target->Initialize(*static_cast<const engine::Ref<C>*>(context));
              return target != nullptr;
            },
            [](engine::Object& item) {
              return dynamic_cast<IInitializeWithContextAsync<Type>*>(&item) != nullptr;
            },
            [](engine::Object& item, const void* context) {
              auto& target = dynamic_cast<IInitializeWithContextAsync<Type>&>(item);
              return target.InitializeAsync(*static_cast<const engine::Ref<C>*>(context));
            }};
  }

  std::span<const Entry> m_Entries;
  std::shared_ptr<const void> m_Context;
};

// Initialises an object that is no registered service (a screen, a widget, a command, a condition)
// through the first initialiser it has: without context, then with it. The caller de-initialises
// it.
engine::Task<> InitializeAll(engine::Ref<engine::Object> item, ContextInitializers context);
bool HasAsyncInitializer(engine::Object& item, const ContextInitializers& context);

}  // namespace velmora
