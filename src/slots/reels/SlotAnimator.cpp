#include "slots/reels/SlotAnimator.h"

#include "engine/scene/Node.h"
#include "framework/animation/ParallelAnimationCommand.h"

namespace velmora {

std::shared_ptr<AnimationCommand> SlotAnimatorController::GetAnimationTask(
    const SlotAnimationContext& context) {
  AnimationCommands tasks;
  for (const auto& component : m_AnimatorComponents) {
    if (component && component->ShouldPlay(context)) {
      tasks.push_back(component->GetAnimationTask(context));
    }
  }
  return Together(std::move(tasks));
}

void SlotAnimatorController::GatherAnimatorComponents() {
  m_AnimatorComponents.clear();
  for (auto* component : GetNode().FindAllInChildren<ISlotAnimatorComponent>()) {
    m_AnimatorComponents.push_back(component);
  }
}

}  // namespace velmora
