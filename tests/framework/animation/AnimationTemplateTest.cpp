#include "framework/animation/PlayableAnimation.h"

#include <gtest/gtest.h>

#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"
#include "framework/animation/PlayClipAnimationCommand.h"
#include "framework/animation/ScreenAnimations.h"
#include "framework/animation/SimpleFullAnimationSetupComponent.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace velmora {
namespace {

using engine::Node;
using engine::Task;

// A node "Thing" with the component of a test. The clip "move" brings it from x 0 to 10 within a
// second, "turn" turns it by 90 degrees within half a second.
class AnimationTemplateTest : public testing::Test {
 protected:
  void SetUp() override {
    const auto write = [this](const char* name, const char* value, const char* end) {
      engine::WriteFile(m_Folder / name, fmt::format(R"({{"$type": "AnimationClip", "Tracks": [
                            {{"Value": "{}", "Keys": [[0, 0], {}]}}]}})",
                                                     value, end));
    };
    write("clips/move.json", "AnchoredX", "[1, 10]");
    write("clips/turn.json", "Angle", "[0.5, 90]");
    engine::AssetStore::Main().SetFolder(m_Folder.Path());
  }
  void TearDown() override {
    m_Scene->Destroy();
    engine::FreeDestroyed();
    engine::AssetStore::Main().SetFolder(engine::GameFolder() / "content");
  }
  template <typename T>
  T& Add(const std::string& components) {
    const auto original = engine::Template::FromJson(
        fmt::format(R"({{"Name": "Thing", "Children": [{{"Name": "Lamp", "Active": false}}], {}}})",
                    components),
        "test");
    m_Thing = &engine::Instantiate(*original, m_Scene->GetRoot());
    return *m_Thing->Find<T>();
  }
  // The place after each tenth of a second; "*" while the lamp is on.
  std::string Watch(int steps) {
    std::string places;
    for (int i = 0; i < steps; ++i) {
      engine::Frames().Step(0.1);
      places += Seen();
    }
    return places;
  }
  std::string Seen() const {
    return fmt::format("{:.0f}{} ", m_Thing->GetAnchoredPosition().x, LampIsOn() ? "*" : "");
  }
  bool LampIsOn() const { return m_Thing->FindChild("Lamp")->IsActive(); }

  const TestFolder m_Folder;
  std::shared_ptr<engine::Scene> m_Scene = engine::Make<engine::Scene>("Test");
  Node* m_Thing = nullptr;
};

TEST_F(AnimationTemplateTest, APlayableAnimationPlaysWhenAsked) {
  auto& animation = Add<PlayableAnimation>(
      R"("PlayableAnimation": {"m_Clip": "move", "StartDelay": 0.2, "ResetState": "SpecificTime", "ResetTime": 0.5,
         "Events": [{"Time": 0.5, "Action": [["Lamp", "Show"]]}, {"Time": 1, "Action": [["Lamp", "Hide"]]}]})");
  const Task<> play = animation.PlayAsync();
  EXPECT_EQ(Watch(7), "0 0 1 2 3 4 5* ");
  animation.Hurry();
  EXPECT_EQ(Watch(2), "7* 9* ");
  EXPECT_FALSE(play.IsFinished());
  EXPECT_EQ(Watch(2), "10 10 ");
  EXPECT_TRUE(play.IsFinished());

  const Task<> interrupted = animation.PlayAsync(2);
  EXPECT_EQ(Watch(4), "10 10 2 4 ");
  m_Thing->SetActive(false);
  EXPECT_TRUE(interrupted.IsFinished());
  EXPECT_TRUE(animation.PlayAsync().IsFinished());
  EXPECT_EQ(Watch(1), "5 ");
}

TEST_F(AnimationTemplateTest, AListenerHearsHowOnePlayGoes) {
  class Listener final : public engine::Object, public IPlayableAnimationListener {
   public:
    void OnStarted() override { heard += "started "; }
    void OnFinished() override { heard += "finished "; }
    void OnCancelled() override { heard += "cancelled "; }
    std::string heard;
  };
  const auto listener = engine::Make<Listener>();
  auto& animation = Add<PlayableAnimation>(
      R"("PlayableAnimation": {"m_Clip": "turn", "StartDelay": 0.2, "Loop": true})");
  Forget(animation.PlayAsync(1, listener));
  EXPECT_EQ(listener->heard, "");
  Watch(20);
  EXPECT_EQ(listener->heard, "started finished ") << "and nothing of what follows";
  Forget(animation.PlayAsync(1, listener));
  Watch(4);
  m_Thing->SetActive(false);
  EXPECT_EQ(listener->heard, "started finished started cancelled ");
}

TEST_F(AnimationTemplateTest, APlayableAnimationLoopsUntilItIsSwitchedOff) {
  auto& animation = Add<PlayableAnimation>(
      R"("PlayableAnimation": {"m_Clip": "turn", "Loop": true, "AutoPlay": true})");
  const Task<> once = animation.PlayAsync();
  for (int i = 0; i < 12; ++i) engine::Frames().Step(0.1);
  EXPECT_TRUE(once.IsFinished());
  EXPECT_NEAR(m_Thing->GetAngle(), 36, 4);
  EXPECT_TRUE(animation.IsPlaying());
  m_Thing->SetActive(false);
  EXPECT_FALSE(animation.IsPlaying());
  EXPECT_EQ(m_Thing->GetAngle(), 0);

  auto& resting = Add<PlayableAnimation>(
      R"("PlayableAnimation": {"m_Clip": "move", "Loop": true, "StartDelay": 0.2})");
  Forget(resting.PlayAsync(2));
  Watch(5);
  EXPECT_EQ(Watch(9), "8 0 0 0 2 4 6 8 0 ") << "rests each time, and keeps its speed";
  m_Thing->SetActive(false);
  EXPECT_EQ(Watch(4), "0 0 0 0 ") << "also while it rests";
}

TEST_F(AnimationTemplateTest, ItemsPlayTogetherAndAreSkipped) {
  const std::string tween = R"({"$type": "PlayTweenerAnimationItem", "TweenAnimator": ".")";
  const std::string clip =
      R"({"$type": "PlayAnimationClipItem", "m_Animation": ".", "m_Clip": "move")";
  const std::string events = R"({"$type": "VeylEventAnimationItem",
      "TimedEvents": [{"Time": 0.7, "Action": [["Lamp", "Hide"]]}]})";
  struct Case {
    std::string items;
    bool isSkipped;  // after 0.4 seconds
    const char* seen;
  };
  const Case cases[] = {
      {"", false, "0* "},  // the lamp goes on at the end
      {tween + "}", false, "2 4 6 8 10* "},
      {tween + "}", true, "2 4 10* "},
      {tween + R"(, "SkipMode": "NonSkippable"})", true, "2 4 6 8 10* "},
      {clip + "}", true, "2 4 10* "},
      {clip + R"(, "m_CommandMode": "Wait"})", true, "2 4 6 8 10 10* "},
      {events, false, "0 0 0 0* "},
      {events + "," + tween + "}", true, "2 4 10* "},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.items);
    const auto& animation = Add<SimpleFullAnimationSetupComponent>(fmt::format(
        R"("ClipAnimator": {{}}, "TweenAnimator": {{"Tweens": [{{"$type": "ValueTweenSetup",
               "Target": ".", "Value": "AnchoredX", "EndValue": 10, "ease": "Linear"}}]}},
           "SimpleFullAnimationSetupComponent": {{"m_AnimationSetup": {{
               "AnimationItems": [{}], "Events": {{"OnComplete": [["Lamp", "Show"]]}}}}}})",
        test.items));
    const auto play = animation.GetSetup().Play();
    std::string seen;
    do {
      if (test.isSkipped && seen.size() == 4) play->ForceComplete();
      engine::Frames().Step(0.2);
      seen += Seen();
    } while (!play->Finished());
    EXPECT_EQ(seen, test.seen);
  }
}

TEST_F(AnimationTemplateTest, AClipMayHandBackToWhatPlayedBefore) {
  const std::pair<AnimFinishAction, const char*> cases[] = {
      {AnimFinishAction::Nothing, "x 4, angle 18"},
      {AnimFinishAction::SampleEnd, "x 10, angle 18"},
      {AnimFinishAction::SampleStart, "x 0, angle 18"},
      {AnimFinishAction::RestartPreviousAnimation, "x 4, angle 36"},
      {AnimFinishAction::ContinuePreviousAnimation, "x 4, angle 54"},
  };
  for (const auto& [onFinish, expected] : cases) {
    auto& animator = Add<ClipAnimator>(R"("ClipAnimator": {"Clip": "turn", "Loop": true})");
    Watch(6);  // once round and a tenth of a second more
    const auto command =
        engine::Make<PlayClipAnimationCommand>(animator, engine::AnimationClip::FindByName("move"),
                                               onFinish, AnimationCommandBehaviour::Skippable);
    const Task<> play = command->PlayAsync();
    Watch(4);
    command->ForceComplete();
    Watch(3);
    EXPECT_TRUE(play.IsFinished());
    EXPECT_EQ(fmt::format("x {:.0f}, angle {:.0f}", m_Thing->GetAnchoredPosition().x,
                          m_Thing->GetAngle()),
              expected);
  }
}

TEST_F(AnimationTemplateTest, AScreenAppearsIdlesAndGoes) {
  const std::string setup = R"("ClipAnimator": {}, "TweenAnimator": {"Tweens": [
      {"$type": "ValueTweenSetup", "Target": ".", "Value": "Angle", "StartValue": 0, "EndValue": 90,
       "duration": 1, "cycles": -1, "ease": "Linear"}]},
    "ScreenAnimations": {
      "m_IdleAnimationSetup": {"AnimationItems": [{"$type": "PlayTweenerAnimationItem", "TweenAnimator": "."}]},
      "m_FadeOutAnimationSetup": {"Events": {"OnStart": [["Lamp", "Show"]]}},
      "m_CustomFadeInDuration": 0.2,
      "m_FadeInAnimationSetup": {"AnimationItems": [{"$type": "PlayAnimationClipItem", "m_Animation": ".", "m_Clip": "move")";
  auto& animations = Add<ScreenAnimations>(setup + "}]}}");
  const auto angle = [this] { return std::lround(m_Thing->GetAngle()); };
  const Task<> fadeIn = animations.FadeIn();
  EXPECT_EQ(Watch(3), "1 2 3 ");
  EXPECT_TRUE(fadeIn.IsFinished());  // taps count again, and it goes on
  EXPECT_EQ(Watch(9), "4 5 6 7 8 9 10 10 10 ");
  EXPECT_EQ(angle(), 9);
  animations.RestartIdleAnimation();
  EXPECT_EQ(angle(), 90);
  Watch(2);
  EXPECT_EQ(angle(), 18);
  EXPECT_TRUE(animations.FadeOut().IsFinished());
  EXPECT_TRUE(LampIsOn());
  Watch(2);
  EXPECT_EQ(angle(), 90);

  // Closed while it still appears: that is skipped first, and no idle animation stays behind.
  m_Thing->FindChild("Lamp")->SetActive(false);
  Forget(animations.FadeIn());
  Watch(1);
  const Task<> fadeOut = animations.FadeOut();
  EXPECT_EQ(Watch(2), "10* 10* ");
  EXPECT_TRUE(fadeOut.IsFinished());
  EXPECT_EQ(angle(), 90);

  // Nobody waits for an appearance that can't be skipped.
  auto& stubborn = Add<ScreenAnimations>(setup + R"(, "m_CommandMode": "Wait"}]}})");
  Forget(stubborn.FadeIn());
  Watch(1);
  const Task<> closed = stubborn.FadeOut();
  EXPECT_EQ(Watch(1), "2* ");
  EXPECT_TRUE(closed.IsFinished());
  Watch(12);
  EXPECT_EQ(angle(), 0);
}

}  // namespace
}  // namespace velmora
