#pragma once

#include <memory>

#include "engine/object/Object.h"

namespace engine {

// Keeps a destroyed object in memory until the frame's end, so that a member function that closes
// its own popup runs to its end.
void FreeAtFrameEnd(std::shared_ptr<Object> object);
// For what a freed object owned: in the middle of FreeDestroyed it waits for its own turn.
void FreeWithOwner(std::shared_ptr<Object> object);
// The frame loop's last step; tests that count objects call it too.
void FreeDestroyed();
// Whether FreeDestroyed leaves the rest to the next frame once it has taken long, as with a whole
// scene.
void LimitFreeing(bool isLimited);  // the program's
bool HasToFree();

}  // namespace engine
