/*
 * Declares the record of tutorial progress and the channels on which it is announced. As the event
 * handler of a run, the service receives its events, updates the user data and publishes; others
 * ask it or listen. Initialize must come before the queries on single tutorials and before a run,
 * as these need the data.
 */
#pragma once

#include "framework/messages/Messages.h"
#include "framework/tutorials/Tutorial.h"
#include "framework/tutorials/TutorialUserData.h"

namespace velmora {

// The channels carry no arguments: a message does not say which tutorial it concerns.
struct TutorialChannelId {
  // Completed or not.
  static constexpr MessageChannel<> ENDED{"TUTORIAL_ENDED"};
  static constexpr MessageChannel<> STARTED{"TUTORIAL_STARTED"};
  static constexpr MessageChannel<> STEP_STARTED{"TUTORIAL_STEP_STARTED"};
  static constexpr MessageChannel<> STEP_COMPLETED{"TUTORIAL_STEP_COMPLETED"};
  // Followed by ENDED, so who listens to both hears of a completed tutorial twice.
  static constexpr MessageChannel<> COMPLETED{"TUTORIAL_COMPLETED"};
};

// Knows which tutorials the player has seen, and keeps that.
class TutorialService final : public engine::Object,
                              public ITutorialEventHandler,
                              public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // Kept in memory and not in the user data: after a restart it is false, even where a tutorial is
  // still stored as started.
  bool IsTutorialRunning() const { return m_IsTutorialRunning; }
  bool IsTutorialCompleted(std::string_view tutorialId) const;
  bool IsTutorialStarted(std::string_view tutorialId) const;

  void OnTutorialStarted(const Tutorial& tutorial) override;
  void OnTutorialStepStarted(const Tutorial& tutorial) override;
  void OnTutorialStepCompleted(const Tutorial& tutorial) override;
  void OnTutorialCompleted(const Tutorial& tutorial) override;
  void OnTutorialInterrupted(const Tutorial& tutorial) override;

 private:
  // Changes what is kept of the tutorial.
  template <typename Change>
  void Update(const Tutorial& tutorial, Change change);

  engine::Ref<TutorialUserData> m_Data;
  bool m_IsTutorialRunning = false;
};

}  // namespace velmora
