#include "slots/presentation/animators/FullAnimationSetupComponent.h"

#include <algorithm>

#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"

namespace velmora {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

void BaseFullAnimationSetupComponent::StateAnimations::DescribeTo(engine::Fields& fields) {
  fields.Add("PlayCondition", PlayCondition);
  Animation.DescribeTo(fields);
  fields.Add("StartDelay", StartDelay);
  fields.Add("StartableStates", StartableStates);
}

void BaseFullAnimationSetupComponent::DescribeTo(engine::Fields& fields) {
  fields.Add("Enable", m_Enable);
  fields.Add("States", m_States);
}
ENGINE_DESCRIBE(SlotFullAnimationSetupComponent) {
  BaseFullAnimationSetupComponent::DescribeTo(fields);
}
ENGINE_DESCRIBE(CylinderFullFeatureAnimationSetupComponent) {
  BaseFullAnimationSetupComponent::DescribeTo(fields);
}
ENGINE_DESCRIBE(SymbolFullAnimationSetupComponent) {
  BaseFullAnimationSetupComponent::DescribeTo(fields);
}
ENGINE_DESCRIBE(FeatureGameFullAnimationSetupComponent) {
  BaseFullAnimationSetupComponent::DescribeTo(fields);
}
ENGINE_VALUE_OPERATION(BaseFullAnimationSetupComponent, ForceCompleteAnimTask, int);
ENGINE_VALUE_OPERATION(BaseFullAnimationSetupComponent, ForceCompleteAndClearAnimTask, int);
ENGINE_OPERATION(BaseFullAnimationSetupComponent, ForceCompleteAllPlayingTasks);

bool BaseFullAnimationSetupComponent::StateAnimations::ShouldPlay(
    const SlotAnimationContext& context) const {
  const auto status = currentTask ? currentTask->Status() : AnimationCommandStatus::Ready;
  const bool canStart = StartableStates.empty() ||
                        std::ranges::find(StartableStates, status) != StartableStates.end();
  return canStart && PlayCondition.IsTrue(context);
}

Command BaseFullAnimationSetupComponent::StateAnimations::GetAnimationTask(
    const SlotAnimationContext& context) {
  currentTask = Animation.GetAnimationTask(context);
  if (StartDelay > 0) {
    const auto delayed = Make<SequenceAnimationCommand>(AnimationCommands{
        Make<DelayAnimationCommand>(StartDelay, AnimationSkipMode::SkipWhenPlaying), currentTask});
    delayed->OnForceCompleteEarlyOut();  // ended before its time it never begins
    currentTask = delayed;
  }
  return currentTask;
}

void BaseFullAnimationSetupComponent::StateAnimations::ForceCompletePlayingTask(bool clear) {
  const Command task = currentTask;
  if (clear) currentTask = nullptr;
  if (task && task->Status() == AnimationCommandStatus::Playing) task->ForceComplete();
}

bool BaseFullAnimationSetupComponent::ShouldPlay(const SlotAnimationContext& context) const {
  return m_Enable && IsContext(context) &&
         std::ranges::any_of(m_States, [&](const auto& each) { return each.ShouldPlay(context); });
}

Command BaseFullAnimationSetupComponent::GetAnimationTask(const SlotAnimationContext& context) {
  AnimationCommands tasks;
  for (StateAnimations& state : m_States) {
    if (state.ShouldPlay(context)) tasks.push_back(state.GetAnimationTask(context));
  }
  return Together(std::move(tasks));
}

void BaseFullAnimationSetupComponent::ForceComplete(int index, bool clear) {
  if (index >= 0 && index < std::ssize(m_States)) m_States[index].ForceCompletePlayingTask(clear);
}

void BaseFullAnimationSetupComponent::ForceCompleteAllPlayingTasks(bool clearAnimTask) {
  for (StateAnimations& state : m_States) state.ForceCompletePlayingTask(clearAnimTask);
}

}  // namespace velmora
