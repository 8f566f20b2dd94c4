#pragma once

#include "engine/data/Files.h"

// Whether tools/content has made pictures, sounds and grids. Without them, tests that need some are
// skipped:
//
//   if (!HasContent()) GTEST_SKIP();
inline bool HasContent() { return exists(engine::GameFolder() / "build/content"); }
