#pragma once

#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/packs/PackConditions.h"

namespace velmora {

constexpr auto JigsawPuzzlePackEnabledCondition = &IsPackGameEnabled<JigsawPuzzleService>;
constexpr auto JigsawPuzzlePackDroppedCondition = &HasPackDropped<JigsawPuzzleService>;
constexpr auto JigsawPuzzlePackInventoryCondition = &ComparePackCount<JigsawPuzzleService>;
constexpr auto PuzzlePackTutorialLevelCondition = &ComparePackLevel<JigsawPuzzleService>;

}  // namespace velmora
