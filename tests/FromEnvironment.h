#pragma once

#include <cstdlib>

// A number that whoever runs the tests may set.
inline int FromEnvironment(const char* name, int otherwise) {
  const char* value = std::getenv(name);
  return value ? std::atoi(value) : otherwise;
}
