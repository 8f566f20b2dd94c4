#include "meta/jigsaw/JigsawPuzzleAdSagaService.h"

#include "meta/jigsaw/JigsawPuzzlePackInventoryService.h"
#include "meta/jigsaw/JigsawPuzzleSettings.h"
#include "meta/jigsaw/JigsawPuzzleUserData.h"

namespace velmora {

void JigsawPuzzleAdSagaService::Initialize(engine::Ref<IContext> context) {
  Setup(*context, {.debugGroup = kJigsawPuzzleDebugGroup,
                   .adPlacement = "PUZZLE_AD_SAGA_",
                   .packs = context->Settings().Get<JigsawPuzzleShopSettings>()->AdSagaRewards,
                   .userData = context->UserData().Get<JigsawPuzzleUserData>()});
}

}  // namespace velmora
