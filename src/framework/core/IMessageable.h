#pragma once

#include "engine/object/Ref.h"

namespace velmora {

// Tells its listeners what happens; each interface of listeners makes it a service of its own.
template <typename TListener>
class IMessageable {
 public:
  virtual ~IMessageable() = default;
  virtual void AddListener(engine::Ref<TListener> listener) = 0;
  virtual void RemoveListener(const engine::Ref<TListener>& listener) = 0;
};

}  // namespace velmora
