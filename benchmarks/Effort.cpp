/*
 * Replaces the global operator new and delete, so that each allocation through this operator new
 * raises one shared counter, and reads the processor clocks of the calling thread and of the whole
 * process.
 */
#include "Effort.h"

#include <time.h>

#include <atomic>
#include <cstdlib>
#include <new>

namespace {

std::atomic<std::int64_t> s_Allocations = 0;

double SecondsOf(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

}  // namespace

std::int64_t AllocationCount() { return s_Allocations; }
double ThreadSeconds() { return SecondsOf(CLOCK_THREAD_CPUTIME_ID); }
double ProgramSeconds() { return SecondsOf(CLOCK_PROCESS_CPUTIME_ID); }

void* operator new(std::size_t size) {
  // Relaxed order is enough: the addition stays atomic across threads, and the counter guards no
  // other data.
  s_Allocations.fetch_add(1, std::memory_order_relaxed);
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
