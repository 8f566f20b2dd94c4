#pragma once

#include "hub/sidebar/PackFeatureUnlockCommand.h"
#include "meta/jigsaw/JigsawPuzzleService.h"

namespace velmora {

using JigsawPuzzleFeatureUnlockCommand = PackFeatureUnlockCommandOf<JigsawPuzzleService>;

}  // namespace velmora
