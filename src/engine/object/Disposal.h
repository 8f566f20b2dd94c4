#pragma once

#include <memory>

#include "engine/object/Object.h"

namespace engine {

// Keeps a destroyed object in memory until the frame's end, so that a member function that closes
// its own popup runs to its end.
void FreeAtFrameEnd(std::shared_ptr<Object> object);
// The frame loop's last step; tests that count objects call it too.
void FreeDestroyed();

}  // namespace engine
