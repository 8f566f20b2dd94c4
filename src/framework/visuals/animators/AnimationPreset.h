#pragma once

#include "engine/motion/AnimationClip.h"
#include "engine/scene/EventList.h"

namespace velmora {

// A clip and what happens along it, for templates that hold several of them.
struct AnimationPreset {
  struct Event {
    float Time = 0;  // in seconds
    std::vector<engine::EventList::Call> Calls;
    void DescribeTo(engine::Fields& fields);
  };

  std::shared_ptr<engine::AnimationClip> Clip;
  std::vector<Event> Events;
  void DescribeTo(engine::Fields& fields);
};

}  // namespace velmora
