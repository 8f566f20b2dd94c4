#pragma once

#include <cstdint>

// How often the program has allocated memory so far.
std::int64_t CountAllocations();
