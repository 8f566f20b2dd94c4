#include <gmock/gmock.h>

#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"
#include "slots/presentation/SimpleSlotAnimationsProvider.h"

namespace velmora {
namespace {

class LateAnimator final : public engine::Component,
                           public ISlotAnimatorComponent,
                           public IInitializeWithContextAsync<ISlotContext> {
 public:
  LateAnimator(double seconds, bool fails) : m_Seconds(seconds), m_Fails(fails) {}
  engine::Task<> InitializeAsync(engine::Ref<ISlotContext>) override {
    co_await engine::Delay(m_Seconds);
    if (m_Fails) throw std::runtime_error("no ladder");
  }
  void DeInitialize() override {}
  bool ShouldPlay(const SlotAnimationContext&) const override { return false; }
  std::shared_ptr<AnimationCommand> GetAnimationTask(const SlotAnimationContext&) override {
    return nullptr;
  }

 private:
  double m_Seconds;
  bool m_Fails;
};

TEST(SlotAnimationsProviderTest, WaitsForItsAnimatorComponents) {
  auto scene = engine::Make<engine::Scene>("Test");
  auto& provider = scene->GetRoot().AddComponent<SimpleSlotAnimationsProvider>();
  scene->GetRoot().AddChild().AddComponent<LateAnimator>(0.1, true);
  scene->GetRoot().AddChild().AddComponent<LateAnimator>(1.0, false);
  LogCapture log;
  const engine::Task<> ready = provider.InitializeAsync(nullptr);
  engine::Frames().Run(0.5);
  EXPECT_FALSE(ready.IsFinished());
  engine::Frames().Run(0.6);
  EXPECT_TRUE(ready.IsFinished() && !ready.HasFailed());
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr("no ladder")));
  scene.reset();
  engine::FreeDestroyed();
}

}  // namespace
}  // namespace velmora
