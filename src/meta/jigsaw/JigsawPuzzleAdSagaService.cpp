#include "meta/jigsaw/JigsawPuzzleAdSagaService.h"

#include "meta/jigsaw/JigsawPuzzlePackInventoryService.h"
#include "meta/jigsaw/JigsawPuzzleSettings.h"
#include "meta/jigsaw/JigsawPuzzleUserData.h"

namespace velmora {

void JigsawPuzzleAdSagaService::Initialize(engine::Ref<IContext> context) {
  Setup(*context, kJigsawPuzzleDebugGroup,
        context->Settings().Get<JigsawPuzzleShopSettings>()->AdSagaRewards,
        context->UserData().Get<JigsawPuzzleUserData>());
}

}  // namespace velmora
