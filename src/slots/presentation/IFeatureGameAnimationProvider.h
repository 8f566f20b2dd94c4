#pragma once

#include "framework/services/Lifecycle.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Makes the animations of one feature game. A component beside the slot's animations provider: the
// scene makes it a service and initialises it after that provider, so that it finds those who make
// single kinds of animations.
class IFeatureGameAnimationProvider : public IInitializeWithContext<ISlotContext> {};

}  // namespace velmora
