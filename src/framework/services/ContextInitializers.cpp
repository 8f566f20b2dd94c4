/*
 * Matches an object with the one context held here by asking the object's own interfaces, and runs
 * the initialiser that fits.
 */
#include "framework/services/ContextInitializers.h"

namespace velmora {

bool ContextInitializers::TryInit(engine::Object& item) const {
  auto* const user = dynamic_cast<IContextUser*>(&item);
  return user && user->TryInitialize(*m_Context);
}

bool ContextInitializers::CanInitAsync(engine::Object& item) const {
  const auto* const user = dynamic_cast<IContextUserAsync*>(&item);
  return user && user->Wants(*m_Context);
}

engine::Task<> ContextInitializers::InitAsync(engine::Object& item) const {
  // An object that doesn't want this context gets an empty task; for the others the cast by
  // reference below can't fail.
  if (!CanInitAsync(item)) return {};
  return dynamic_cast<IContextUserAsync&>(item).InitializeWith(*m_Context);
}

// Stops at the first match, in the order plain, asynchronous, with context, asynchronous with
// context. An object with both IInitialize and IInitializeAsync gets only the first call; one with
// none gets an empty task.
engine::Task<> InitializeAll(engine::Ref<engine::Object> item, ContextInitializers context) {
  if (!item) return {};
  if (auto* plain = dynamic_cast<IInitialize*>(item.Get())) {
    plain->Initialize();
    return {};
  }
  if (auto* async = dynamic_cast<IInitializeAsync*>(item.Get())) return async->InitializeAsync();
  if (context.TryInit(*item)) return {};
  return context.InitAsync(*item);
}

bool HasAsyncInitializer(engine::Object& item, const ContextInitializers& context) {
  return dynamic_cast<IInitializeAsync*>(&item) || context.CanInitAsync(item);
}

}  // namespace velmora
