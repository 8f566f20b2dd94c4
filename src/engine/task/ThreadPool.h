#pragma once

#include <cstdint>

namespace engine {

// The number of what this thread does for the pool, counted as it was posted; 0 on other threads.
int64_t CurrentPoolWork();

// Waits for the functions that run on the pool's threads and ends the threads; the next
// PostToPool starts them again.
void StopThreadPool();

// Waits until nothing runs on the pool's threads any more, so that a run whose clock is stepped by
// hand finds its files loaded in the same frame each time.
void FinishPoolWork();

// From now on each function begins up to so many frames late, as on a slow disk; 0 for none. How
// late is drawn from the seed.
void SlowPoolDown(int frames, unsigned seed = 1);

}  // namespace engine
