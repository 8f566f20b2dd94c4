#include "hub/MainScreenHolder.h"

#include "framework/services/Locator.h"
#include "hub/SlotExitScreen.h"

namespace velmora {

ENGINE_DESCRIBE(MainScreenHolder) { GameScreenHolder::DescribeTo(fields); }

void MainScreenHolder::Initialize(engine::Ref<IContext> context) {
  GameScreenHolder::Initialize(context);
  m_SceneService = context->Services().Get<ISceneService>();
}

void MainScreenHolder::OnCloseLastScreen() {
  // Who leaves a slot by pressing back more than once wants only that.
  if (!m_SceneService->IsChanging()) Show(SlotExitScreen::ID);
}

}  // namespace velmora
