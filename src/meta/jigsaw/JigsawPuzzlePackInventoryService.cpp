#include "meta/jigsaw/JigsawPuzzlePackInventoryService.h"

#include "meta/jigsaw/JigsawPuzzlePackSettings.h"
#include "meta/jigsaw/JigsawPuzzleUserData.h"

namespace velmora {

void JigsawPuzzlePackInventoryService::Initialize(engine::Ref<IContext> context) {
  Setup(*context, context->UserData().Get<JigsawPuzzleUserData>(),
        context->Settings().Get<JigsawPuzzlePackSettingsCollection>()->AllPacks());
}

}  // namespace velmora
