#pragma once

#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

// The albums that there are. Nothing in the game opens it yet.
class JigsawPuzzleAlbumsScreen final : public AnimatedScreenView<JigsawPuzzleAlbumsScreen> {
  ENGINE_TYPE(JigsawPuzzleAlbumsScreen)
};

}  // namespace velmora
