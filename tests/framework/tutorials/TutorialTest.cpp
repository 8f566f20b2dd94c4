#include "framework/tutorials/Tutorial.h"

#include <gmock/gmock.h>

#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"

namespace velmora {
namespace {

using testing::ElementsAre;

std::vector<std::string> g_Events;

class TestStep final : public engine::Object, public ITutorialStep {
  ENGINE_TYPE(TestStep)
 public:
  engine::Task<> StartAsync(engine::CancellationToken cancellation) override {
    if (m_Fails) throw std::runtime_error("no target");
    co_await engine::NextFrame(cancellation);
  }
  void OnTutorialFinished() override { g_Events.push_back("finished"); }

  bool m_Fails = false;
};
ENGINE_DESCRIBE(TestStep) { fields.Add("Fails", m_Fails); }

struct Events final : engine::Object, ITutorialEventHandler {
  void OnTutorialStarted(const Tutorial&) override { g_Events.push_back("started"); }
  void OnTutorialStepStarted(const Tutorial& tutorial) override {
    g_Events.push_back(fmt::format("step {}", tutorial.CurrentStep()));
  }
  void OnTutorialStepCompleted(const Tutorial&) override { g_Events.push_back("step done"); }
  void OnTutorialCompleted(const Tutorial& tutorial) override {
    g_Events.push_back(fmt::format("completed at {}", tutorial.CurrentStep()));
  }
  void OnTutorialInterrupted(const Tutorial&) override { g_Events.push_back("interrupted"); }
};

class TutorialTest : public testing::Test {
 protected:
  TutorialTest() { g_Events.clear(); }
  std::shared_ptr<Tutorial> MakeTutorial(const std::vector<bool>& fails) {
    TutorialSettings settings;
    for (const bool stepFails : fails) {
      auto step = engine::Make<TestStep>();
      step->m_Fails = stepFails;
      settings.Steps.push_back(step);
    }
    auto tutorial = engine::Make<Tutorial>(settings);
    tutorial->SetTutorialHandler(*m_Handler);
    return tutorial;
  }
  static void RunFrames() {
    for (int i = 0; i < 4; ++i) engine::Frames().Run(0.1);
  }

  std::shared_ptr<Events> m_Handler = engine::Make<Events>();
};

TEST_F(TutorialTest, RunsItsStepsOneAfterAnother) {
  const auto tutorial = MakeTutorial({false, false});
  const engine::Task<> run = tutorial->StartTutorialAsync(0);
  RunFrames();
  EXPECT_TRUE(run.IsFinished());
  EXPECT_THAT(g_Events, ElementsAre("started", "step 0", "step done", "step 1", "step done",
                                    "completed at 0", "finished", "finished"));
}

TEST_F(TutorialTest, IsNotCompletedWhenAStepFailsOrIsCancelled) {
  const engine::Task<> failed = MakeTutorial({false, true})->StartTutorialAsync(0);
  RunFrames();
  EXPECT_THAT([&] { failed.Result(); },
              testing::ThrowsMessage<std::runtime_error>(
                  testing::HasSubstr("ends at its step 1, TestStep: no target")));
  EXPECT_THAT(g_Events, ElementsAre("started", "step 0", "step done", "step 1", "interrupted"));

  g_Events.clear();
  engine::CancellationSource run;
  const engine::Task<> cancelled = MakeTutorial({false})->StartTutorialAsync(0, run.Token());
  run.Cancel();
  RunFrames();
  EXPECT_TRUE(cancelled.HasFailed());
  EXPECT_THAT(g_Events, ElementsAre("started", "step 0", "interrupted"));
}

TEST_F(TutorialTest, CanBeCompletedWithoutItsSteps) {
  const auto tutorial = MakeTutorial({false, false});
  tutorial->ForceComplete();
  tutorial->ForceComplete();
  EXPECT_THAT(g_Events, ElementsAre("completed at 0", "finished", "finished"));

  g_Events.clear();
  const auto running = MakeTutorial({false, false});
  const engine::Task<> run = running->StartTutorialAsync(0);
  running->ForceComplete();
  RunFrames();
  EXPECT_TRUE(run.IsFinished());
  EXPECT_THAT(g_Events, ElementsAre("started", "step 0", "completed at 0", "finished", "finished"));
}

}  // namespace
}  // namespace velmora
