#pragma once

namespace engine {

// Waits for the functions that run on the pool's threads and ends the threads; the next
// PostToPool starts them again.
void StopThreadPool();

// Waits until nothing runs on the pool's threads any more, so that a run whose clock is stepped by
// hand finds its files loaded in the same frame each time.
void FinishPoolWork();

}  // namespace engine
