#include "slots/screens/SlotFreeSpinWidget.h"

#include <gtest/gtest.h>

#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "HasContent.h"
#include "slots/runtime/FreeSpinSource.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

TEST(SlotFreeSpinWidgetTest, StaysAsLongAsThereAreFreeSpins) {
  if (!HasContent()) GTEST_SKIP();
  HeadlessGame game;
  HeadlessSlot slot(game, "GoldenOrchard");
  const auto sign = engine::Template::FromJson(R"({
    "Active": false,
    "SlotFreeSpinWidget": {
      "HookForSlotAutomatically": true, "SpinsRemaining": "Count",
      "ShowAnim": {"AnimationItems": [{"$type": "PlayTweenerAnimationItem", "TweenAnimator": "Come"}]},
      "HideAnim": {"AnimationItems": [{"$type": "PlayTweenerAnimationItem", "TweenAnimator": "Go"}]}
    },
    "Children": [
      {"Name": "Count", "Label": {}},
      {"Name": "Come", "TweenAnimator": {"Tweens": [{"$type": "ValueTweenSetup", "Target": "Count", "Value": "Scale", "EndValue": 1, "duration": 0.2}]}},
      {"Name": "Go", "TweenAnimator": {"Tweens": [{"$type": "ValueTweenSetup", "Target": "Count", "Value": "Scale", "EndValue": 0, "duration": 0.2}]}}
    ]})",
                                               "sign");
  auto scene = engine::Make<engine::Scene>("Test");
  engine::Node& node = engine::Instantiate(*sign, scene->GetRoot());
  auto& widget = *node.Find<SlotFreeSpinWidget>();
  widget.Initialize(engine::Ref<ISlotContext>(slot.context));
  const auto wait = [&](double seconds) {
    for (; seconds > 0; seconds -= 1.0 / 60) slot.Step();
  };
  const auto spin = [&] {
    slot.StepUntilIn<IdleSlotState>();
    slot.Send(SlotChannelChannelId::Input::SPIN);
    wait(0.5);
  };

  const std::int64_t coins = game.Coins();
  const auto source = engine::Make<FreeSpinSource>(2, slot.context->CurrentBet());
  slot.slot->AddFreeSpinSource(*source);
  for (const char* left : {"2", "1"}) {
    EXPECT_TRUE(node.IsActive());
    EXPECT_EQ(node.FindChild("Count")->Find<engine::Label>()->GetText(), left);
    spin();
  }
  EXPECT_FALSE(node.IsActive());
  EXPECT_GE(game.Coins(), coins);

  // Called back while it goes.
  engine::Forget(widget.SetActive(true, true));
  engine::Forget(widget.SetActive(false, false));
  wait(0.1);
  engine::Forget(widget.SetActive(true, false));
  wait(0.5);
  EXPECT_TRUE(node.IsActive());
  EXPECT_EQ(node.FindChild("Count")->GetScale(), engine::Vec3(1, 1, 1));

  widget.DeInitialize();
  scene.reset();
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
