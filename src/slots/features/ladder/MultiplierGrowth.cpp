#include "engine/motion/NodeTweens.h"
#include "engine/scene/Node.h"
#include "framework/services/Locator.h"
#include "slots/features/ladder/WinMultiplierSequenceProvider.h"
#include "slots/runtime/ISlotWidgetComponent.h"

namespace velmora {
namespace {

constexpr float kSeconds = 1;

// Lets its node grow with each step of a ladder of multipliers, and shrink when that begins anew.
class MultiplierGrowth final : public engine::Component,
                               public ISlotWidgetComponent,
                               public IInitializeWithContext<IContext> {
  ENGINE_TYPE(MultiplierGrowth)
 public:
  void Initialize(engine::Ref<IContext> context) override {
    m_Ladder = context->Services().Get<WinMultiplierSequenceProvider>();
  }
  void DeInitialize() override { m_Ladder = nullptr; }

 private:
  void OnFrame() override {
    const int step = m_Ladder ? std::max(0, m_Ladder->CurrentIndex()) : 0;
    if (step == std::exchange(m_Step, step)) return;
    m_Tween.Stop();
    m_Tween = engine::TweenScale(GetNode(), 1 + m_Growth * static_cast<float>(step),
                                 {kSeconds, engine::Ease::OutQuad});
  }

  float m_Growth = 0.1f;  // part of its size, for each step
  int m_Step = 0;
  engine::Tween m_Tween;
  engine::Ref<WinMultiplierSequenceProvider> m_Ladder;
};

ENGINE_DESCRIBE(MultiplierGrowth) { fields.Add("Growth", m_Growth); }

}  // namespace
}  // namespace velmora
