#pragma once

#include <optional>

#include "framework/tutorials/TutorialSettings.h"

namespace velmora {

class Tutorial;

class ITutorialEventHandler {
 public:
  virtual ~ITutorialEventHandler() = default;
  virtual void OnTutorialStarted(const Tutorial& tutorial) = 0;
  virtual void OnTutorialStepStarted(const Tutorial& tutorial) = 0;
  virtual void OnTutorialStepCompleted(const Tutorial& tutorial) = 0;
  virtual void OnTutorialCompleted(const Tutorial& tutorial) = 0;
  // A step has failed, or the player went elsewhere.
  virtual void OnTutorialInterrupted(const Tutorial& tutorial) = 0;
};

// One run of a tutorial.
class Tutorial final : public engine::Object, public IInitializeWithContextAsync<ITutorialContext> {
 public:
  explicit Tutorial(const TutorialSettings& settings);

  engine::Task<> InitializeAsync(engine::Ref<ITutorialContext> context) override;
  void DeInitialize() override;

  const std::string& TutorialID() const { return m_TutorialID; }
  int CurrentStep() const { return m_CurrentStep; }
  void SetTutorialHandler(engine::Ref<ITutorialEventHandler> handler) { m_Handler = handler; }

  // Ends with the tutorial; with an error that names the step which has failed.
  engine::Task<> StartTutorialAsync(int fromStep, engine::CancellationToken cancellation = {});
  // Completed as it is: steps that have not begun never do.
  void ForceComplete();

 private:
  engine::Task<> RunSteps(int fromStep, engine::CancellationToken cancellation);
  void Complete();
  void Tell(void (ITutorialEventHandler::*event)(const Tutorial&)) {
    if (m_Handler) (m_Handler.Get()->*event)(*this);
  }

  std::string m_TutorialID;
  std::vector<std::shared_ptr<ITutorialStep>> m_Steps;
  engine::Ref<ITutorialEventHandler> m_Handler;
  std::optional<engine::CancellationSource> m_Run;
  int m_CurrentStep = 0;
  bool m_Completed = false;
};

}  // namespace velmora
