#pragma once

#include <functional>

#include "engine/object/Object.h"

namespace engine {

// For callbacks that may come when the object that they use is gone: the function is then left out.
//
//   ads->Show(WhileAlive<void>(*this, [this] { Pay(); }));
template <typename T>
std::function<T()> WhileAlive(const Object& owner, std::function<T()> action) {
  return [life = owner.LifeToken(), action = std::move(action)] {
    return life.expired() ? T() : action();
  };
}

}  // namespace engine
