#include "engine/task/Waits.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/IAnimationItem.h"
#include "slots/reels/BasicReelSpinAnimator.h"

namespace velmora {
namespace {

// Lets a running reel go faster or slower, for instance while everybody waits for its symbols.
class ReelModificatorItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(ReelModificatorItem)
 public:
  std::shared_ptr<AnimationCommand> GetAnimationTask(const AnimationContext&) const override {
    if (!m_Reel) return AnimationCommand::Empty();
    return engine::Make<AsyncCallbackCommand>(*m_Reel, [reel = m_Reel.Get(), setup = m_Setup] {
      reel->ChangeSpeed(setup);
      return engine::Until(
          [reel = engine::Ref(reel)] { return !reel || !reel->IsChangingSpeed(); });
    });
  }

 private:
  engine::Ref<BasicReelSpinAnimator> m_Reel;
  BasicReelSpinSpeedModifierSetup m_Setup;
};

ENGINE_DESCRIBE(ReelModificatorItem) {
  fields.Add("Reel", m_Reel);
  fields.Add("Setup", m_Setup);
}

}  // namespace
}  // namespace velmora
