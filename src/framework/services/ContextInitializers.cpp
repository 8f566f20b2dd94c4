#include "framework/services/ContextInitializers.h"

#include <algorithm>

namespace velmora {

bool ContextInitializers::TryInit(engine::Object& item) const {
  return std::any_of(m_Entries.begin(), m_Entries.end(),
                     [&](const Entry& entry) { return entry.tryInit(item, m_Context.get()); });
}

bool ContextInitializers::CanInitAsync(engine::Object& item) const {
  return std::any_of(m_Entries.begin(), m_Entries.end(),
                     [&](const Entry& entry) { return entry.canInitAsync(item); });
}

engine::Task<> ContextInitializers::InitAsync(engine::Object& item) const {
  for (const Entry& entry : m_Entries) {
    if (entry.canInitAsync(item)) return entry.initAsync(item, m_Context.get());
  }
  return {};
}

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
