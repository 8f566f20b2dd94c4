#include "framework/animation/SimpleFullAnimationSetup.h"

#include "framework/animation/CallbackCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/RunningAnimation.h"
#include "framework/animation/SequenceAnimationCommand.h"

namespace velmora {
namespace {

using engine::EventList;
using engine::Make;

// Takes the calls along: the setup's owner may be gone when it is their turn.
std::shared_ptr<AnimationCommand> CommandOf(std::vector<EventList::Call> calls) {
  if (calls.empty()) return nullptr;
  return Make<CallbackCommand>([calls = std::move(calls)] { EventList::Run(calls); });
}

}  // namespace

std::shared_ptr<AnimationCommand> AnimationSetupEvents::InjectCommandEvents(
    std::shared_ptr<AnimationCommand> command) const {
  return InTurn({CommandOf(OnStart), std::move(command), CommandOf(OnComplete)});
}

void AnimationSetupEvents::DescribeTo(engine::Fields& fields) {
  fields.Add("OnStart", OnStart);
  fields.Add("OnComplete", OnComplete);
}

void SimpleFullAnimationSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("AnimationItems", AnimationItems);
  fields.Add("Events", Events);
}

std::shared_ptr<AnimationCommand> SimpleFullAnimationSetup::GetAnimationTask(
    const AnimationContext& context) const {
  AnimationCommands commands;
  for (const auto& item : AnimationItems) commands.push_back(item->GetAnimationTask(context));
  return Events.InjectCommandEvents(Together(std::move(commands)));
}

std::shared_ptr<IAnimationTask> SimpleFullAnimationSetup::Play(
    AnimationCommandSettings settings) const {
  return RunningAnimation::Play(GetAnimationTask(), settings);
}

engine::Task<> SimpleFullAnimationSetup::PlayTask(AnimationCommandSettings settings) const {
  return Play(settings)->WaitForComplete();
}

}  // namespace velmora
