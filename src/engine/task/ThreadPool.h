#pragma once

namespace engine {

// Waits for the functions that run on the pool's threads and ends the threads; the next
// PostToPool starts them again.
void StopThreadPool();

}  // namespace engine
