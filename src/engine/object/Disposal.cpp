#include "engine/object/Disposal.h"

#include <vector>

namespace engine {
namespace {

std::vector<std::shared_ptr<Object>>& Waiting() {
  static std::vector<std::shared_ptr<Object>> waiting;
  return waiting;
}

}  // namespace

void FreeAtFrameEnd(std::shared_ptr<Object> object) { Waiting().push_back(std::move(object)); }

void FreeDestroyed() {
  // Destructors may let go of further objects.
  while (!Waiting().empty()) {
    const auto batch = std::exchange(Waiting(), {});
  }
}

}  // namespace engine
