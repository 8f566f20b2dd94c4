/*
 * Runs a tutorial's steps one after another on copies made from its settings, and reports its
 * progress to one handler. InitializeAsync must have ended before StartTutorialAsync, which passes
 * through RunSteps and then settles the outcome: completed, interrupted, or already completed by
 * ForceComplete. m_Completed is what keeps the two ways of completing from both reporting it.
 */
#include "framework/tutorials/Tutorial.h"

#include "engine/data/Copy.h"
#include "engine/task/Waits.h"
#include "framework/services/ContextInitializers.h"

namespace velmora {

using engine::Task;

Tutorial::Tutorial(const TutorialSettings& settings) : m_TutorialID(settings.TutorialID()) {
  for (const auto& step : settings.Steps) m_Steps.push_back(engine::CopyOf(*step));
}

// The initializers are made once from the context and shared by the steps, whose tasks are awaited
// together.
Task<> Tutorial::InitializeAsync(engine::Ref<ITutorialContext> context) {
  const auto initializers = ContextInitializers::For(context);
  std::vector<Task<>> tasks;
  for (const auto& step : m_Steps) {
    tasks.push_back(
        InitializeAll(engine::Ref(dynamic_cast<engine::Object*>(step.get())), initializers));
  }
  return engine::WhenAll(std::move(tasks));
}

void Tutorial::DeInitialize() {
  for (const auto& step : m_Steps) {
    if (auto* const service = dynamic_cast<IDeInitialize*>(step.get())) service->DeInitialize();
  }
}

Task<> Tutorial::StartTutorialAsync(int fromStep, engine::CancellationToken cancellation) {
  // The run has a source of its own, so that ForceComplete can cancel the steps without touching
  // the caller's token.
  m_Run.emplace(cancellation);
  Tell(&ITutorialEventHandler::OnTutorialStarted);
  std::exception_ptr error;
  try {
    co_await RunSteps(fromStep, m_Run->Token());
  } catch (const std::exception& failure) {
    error = std::make_exception_ptr(std::runtime_error(
        fmt::format("The tutorial {} ends at its step {}, {}: {}", m_TutorialID, m_CurrentStep,
                    engine::ClassName(*m_Steps[size_t(m_CurrentStep)]), failure.what())));
  } catch (...) {
    error = std::current_exception();
  }
  m_Run.reset();
  // After ForceComplete m_Completed is already set: the handler then hears neither a second
  // completion nor an interruption, though an error is still rethrown.
  if (!error && !m_Completed) Complete();
  if (!error) co_return;
  if (!m_Completed) Tell(&ITutorialEventHandler::OnTutorialInterrupted);
  std::rethrow_exception(error);
}

Task<> Tutorial::RunSteps(int fromStep, engine::CancellationToken cancellation) {
  // With three steps and fromStep 1, steps 1 and 2 run; with 3 the loop is skipped and the
  // tutorial completes at once.
  for (size_t index = size_t(fromStep); index < m_Steps.size(); ++index) {
    m_CurrentStep = int(index);
    Tell(&ITutorialEventHandler::OnTutorialStepStarted);
    co_await m_Steps[index]->StartAsync(cancellation);
    // A step may return normally although it was cancelled. It must not count as completed then,
    // nor let the next one begin.
    cancellation.ThrowIfCancelled();
    Tell(&ITutorialEventHandler::OnTutorialStepCompleted);
  }
}

void Tutorial::ForceComplete() {
  if (m_Run) m_Run->Cancel();
  if (!m_Completed) Complete();
}

void Tutorial::Complete() {
  // Goes back to 0 before the handler is told, because the handler may store CurrentStep.
  m_CurrentStep = 0;
  m_Completed = true;
  Tell(&ITutorialEventHandler::OnTutorialCompleted);
  for (const auto& step : m_Steps) step->OnTutorialFinished();
}

}  // namespace velmora
