#include "engine/object/Signal.h"

#include "engine/log/Log.h"

namespace engine {

void KeepFirstFailure(std::exception_ptr& first) {
  if (!first) {
    first = std::current_exception();
    return;
  }
  try {
    throw;
  } catch (const std::exception& error) {
    LogError("Another listener of a signal fails: {}", error.what());
  }
}

template class Signal<>;

}  // namespace engine
