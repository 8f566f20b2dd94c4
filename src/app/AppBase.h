#pragma once

#include "engine/scene/Component.h"
#include "framework/app/Context.h"
#include "framework/app/VeylEventsHandler.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/jobs/RuntimeData.h"
#include "framework/scenes/LoadedSceneContext.h"
#include "framework/services/DependencyManager.h"

namespace velmora {

// The root of the running application, a component of the first scene. A subclass lists the
// start-up jobs; this class runs them behind the loading scene, and hands frames, pause and focus
// to the services from the moment when all have ended.
class AppBase : public engine::Component {
 public:
  void DescribeTo(engine::Fields& fields);

  // Builds the context and the services' manager anew and runs the start-up jobs.
  // Fails with the error of the job that failed; the services then get no frames. It may be called
  // again.
  engine::Task<> StartFlow();
  // Runs the restart jobs over the context and the services that are there.
  engine::Task<> Restart();
  bool IsStarted() const { return m_Started; }

 protected:
  virtual void RegisterJobs(IJobQueueLoader& gameLoader,
                            engine::Ref<RuntimeDataChannel> dataChannel) = 0;
  virtual void RegisterRestartJobs(IJobQueueLoader& gameLoader,
                                   engine::Ref<RuntimeDataChannel> dataChannel) {
    RegisterJobs(gameLoader, std::move(dataChannel));
  }

  void OnFrame() override;
  void OnPause(bool isPaused) override;
  void OnFocus(bool hasFocus) override;
  void OnRemoved() override;

  std::shared_ptr<AppContext> m_Context;
  std::shared_ptr<VeylEventsHandler> m_EventsHandler;
  std::shared_ptr<DependencyManager> m_ServiceManager;

 private:
  using RegisterFunction = void (AppBase::*)(IJobQueueLoader&, engine::Ref<RuntimeDataChannel>);
  void ConstructContext();
  engine::Task<> Run(RegisterFunction registerJobs);

  std::shared_ptr<SceneSetting> m_LoadingScene;
  bool m_Started = false;
};

}  // namespace velmora
