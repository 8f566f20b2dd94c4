#include "framework/scenes/BaseScene.h"

#include "engine/program/Program.h"
#include "engine/scene/Scene.h"
#include "framework/audio/AudioManager.h"
#include "framework/screens/Screen.h"

namespace velmora {

using engine::Ref;
using engine::Task;

ContextInitializers BaseScene::CreateContext(Ref<IContext> gameContext) {
  return UseContext(engine::Make<SceneContext>(std::move(gameContext)));
}

Task<> BaseScene::Initialize(Ref<IContext> gameContext) {
  if (const auto* audio = AudioManager::Instance()) m_SoundsBefore = audio->CountKept();
  const ContextInitializers initializers = CreateContext(gameContext);
  m_ServiceManager =
      engine::Make<DependencyManager>(initializers, Ref<ILocator>(gameContext->Services()));
  m_SceneContext->SetServiceLocator(Ref<ILocator>(m_ServiceManager));
  RegisterDependencies(*m_ServiceManager);
  co_await RegisterLateDependencies(*m_ServiceManager);
  co_await m_ServiceManager->Initialize();
  co_await OnServicesInitialized();
  if (auto* const program = engine::Program::Current()) {
    // Screens do it themselves: the pictures of high wins alone take 80 MB.
    const auto isHiddenScreen = [](const engine::Node& node) {
      return !node.IsActive() && node.Find<Screen>();
    };
    co_await program->PrepareToDraw(Ref(GetNode().GetScene()->GetRoot()), isHiddenScreen);
  }
  co_await m_ServiceManager->Start(m_SceneContext->VeylEventsHandler());
}

void BaseScene::DeInitialize() {
  m_ServiceManager->DeInitialize();
  m_SceneContext->Dispose();
  if (auto* audio = AudioManager::Instance()) audio->LetGoOfKept(m_SoundsBefore);
}

Task<> BaseScene::Activate(Ref<ITypeLocator> dataDelivery) {
  // One that an overlay lay over is active already.
  auto* const updateable = dynamic_cast<IUpdateable*>(this);
  if (updateable && !std::exchange(m_GetsFrames, true)) {
    m_SceneContext->VeylEventsHandler().AddUpdateable(updateable);
  }
  co_await m_ServiceManager->Activate(dataDelivery);
  co_await OnActivate(dataDelivery);
}

Task<> BaseScene::DeActivate() {
  if (std::exchange(m_GetsFrames, false)) {
    m_SceneContext->VeylEventsHandler().RemoveUpdateable(dynamic_cast<IUpdateable*>(this));
  }
  co_await OnDeActivate();
  m_ServiceManager->DeActivate();
}

}  // namespace velmora
