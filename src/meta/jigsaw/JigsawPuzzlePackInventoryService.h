#pragma once

#include "meta/packs/PackInventoryService.h"

namespace velmora {

struct JigsawPuzzleChannelId {
  // How many unopened packs there are now.
  static constexpr MessageChannel<int> PUZZLE_PACKS_INVENTORY_COUNT_CHANGED{
      "PUZZLE_PACKS_INVENTORY_COUNT_CHANGED"};
};

// All services of the albums put their buttons for testers there.
constexpr const char* kJigsawPuzzleDebugGroup = "JigsawPuzzle";

class JigsawPuzzlePackInventoryService final : public PackInventoryService {
 public:
  JigsawPuzzlePackInventoryService()
      : PackInventoryService(kJigsawPuzzleDebugGroup,
                             JigsawPuzzleChannelId::PUZZLE_PACKS_INVENTORY_COUNT_CHANGED) {}
  void Initialize(engine::Ref<IContext> context) override;
};

}  // namespace velmora
