#pragma once

#include <sanitizer/allocator_interface.h>

#include <stdexcept>

// Of this thread: others may be at work meanwhile.
inline thread_local int g_Allocations = 0;

// How many times a function allocates memory.
template <typename Function>
int CountAllocations(Function function) {
  static const int installed = __sanitizer_install_malloc_and_free_hooks(
      [](const volatile void*, size_t) { ++g_Allocations; }, [](const volatile void*) {});
  if (!installed) throw std::runtime_error("Allocations can't be counted");
  g_Allocations = 0;
  function();
  return g_Allocations;
}
