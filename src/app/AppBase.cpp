#include "app/AppBase.h"

#include "framework/cloud/TimeLimit.h"

namespace velmora {

using engine::Ref;
using engine::Task;

void AppBase::DescribeTo(engine::Fields& fields) { fields.Add("LoadingScene", m_LoadingScene); }

void AppBase::ConstructContext() {
  m_Context = engine::Make<AppContext>();
  m_EventsHandler = engine::Make<VeylEventsHandler>();
  m_Context->SetVeylEvents(m_EventsHandler);
  m_ServiceManager =
      engine::Make<DependencyManager>(ContextInitializers::For<AppContext>(m_Context), nullptr);
  m_Context->SetServiceLocator(m_ServiceManager);
}

Task<> AppBase::StartFlow() {
  ConstructContext();
  return Run(&AppBase::RegisterJobs);
}

Task<> AppBase::Restart() { return Run(&AppBase::RegisterRestartJobs); }

Task<> AppBase::Run(RegisterFunction registerJobs) {
  m_Started = false;
  const CommonTimeLimit patience(kAnswerSeconds);
  const auto gameLoader = engine::Make<JobQueueLoader>();
  const auto channel = engine::Make<RuntimeDataChannel>();
  // Here the loading scene finds the queue whose progress it shows.
  const auto delivery = engine::Make<RuntimeDataDelivery>();
  delivery->Register(gameLoader);
  delivery->Register(channel);

  LoadedScene loading;
  if (m_LoadingScene) {
    loading = engine::Make<LoadedSceneContext>(SceneSettingId(*m_LoadingScene));
    gameLoader->RegisterJob(LoadSceneJob(loading, 0));
    gameLoader->RegisterJob(InitializeSceneJob(loading, Ref<IContext>(m_Context), 0));
    gameLoader->RegisterJob(StartSceneJob(loading, 0.2f));
    gameLoader->RegisterJob(ActivateSceneJob(loading, delivery, 1));
  }
  (this->*registerJobs)(*gameLoader, channel);
  if (loading) {
    gameLoader->RegisterJob(DeActivateSceneJob(loading, 0));
    gameLoader->RegisterJob(FinishSceneJob(loading, 0));
    gameLoader->RegisterJob(DeInitializeSceneJob(loading, 0));
    gameLoader->RegisterJob(LoadCleanupJob(1));
    gameLoader->RegisterJob(UnloadSceneJob(loading, 0));
  }
  co_await gameLoader->Execute();
  m_Started = true;
}

void AppBase::OnFrame() {
  if (m_Started) m_EventsHandler->OnUpdate();
}

void AppBase::OnPause(bool isPaused) {
  if (m_Started) m_EventsHandler->ApplicationPause(isPaused);
}

void AppBase::OnFocus(bool hasFocus) {
  if (m_Started) m_EventsHandler->ApplicationFocus(hasFocus);
}

void AppBase::OnRemoved() {
  if (!std::exchange(m_Started, false)) return;
  m_EventsHandler->ApplicationFocus(false);
  m_ServiceManager->DeInitialize();
}

}  // namespace velmora
