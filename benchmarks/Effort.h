#pragma once

#include <cstdint>

// What the program has done so far. The difference tells what something takes.

std::int64_t AllocationCount();
// Seconds of processor time: neither waiting nor other programs count.
double ThreadSeconds();   // of this thread
double ProgramSeconds();  // of all threads
