#pragma once

#include <vector>

#include "engine/scene/EventList.h"
#include "framework/animation/IAnimationItem.h"
#include "framework/animation/IAnimationTask.h"

namespace velmora {

// Called before and after an animation, also after one that was skipped.
struct AnimationSetupEvents {
  std::vector<engine::EventList::Call> OnStart;
  std::vector<engine::EventList::Call> OnComplete;

  std::shared_ptr<AnimationCommand> InjectCommandEvents(
      std::shared_ptr<AnimationCommand> command) const;
  void DescribeTo(engine::Fields& fields);
};

// An animation that data describes: items that play together. A field of screens and widgets, which
// play it when they like.
//
//   "m_ShowAnimation": {"AnimationItems": [
//     {"$type": "PlayTweenerAnimationItem", "TweenAnimator": "Panel"},
//     {"$type": "PlaySoundAnimationItem", "Audio": "whoosh"}]}
//
//   co_await m_ShowAnimation.PlayTask();
struct SimpleFullAnimationSetup {
  std::vector<std::shared_ptr<IAnimationItem>> AnimationItems;
  AnimationSetupEvents Events;

  std::shared_ptr<AnimationCommand> GetAnimationTask(const AnimationContext& context = {}) const;
  std::shared_ptr<IAnimationTask> Play(AnimationCommandSettings settings = {}) const;
  engine::Task<> PlayTask(AnimationCommandSettings settings = {}) const;
  void DescribeTo(engine::Fields& fields);
};

}  // namespace velmora
