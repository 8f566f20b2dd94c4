#pragma once

#include <memory>
#include <string>

#include "framework/core/ICondition.h"

namespace velmora {

// Each is true when what it asks for is as `value` says.
std::shared_ptr<ICondition> IsTutorialCompletedCondition(std::string tutorialId, bool value);
// Also when it was cut short and has not come again.
std::shared_ptr<ICondition> IsTutorialStartedCondition(std::string tutorialId, bool value);
std::shared_ptr<ICondition> IsTutorialRunningCondition(bool value);

std::shared_ptr<ICondition> TutorialsAreEnabledCondition();

// Whether the preference TUTORIAL_SEEN_KEY is set. Nothing in the game does that: tests and
// benchmarks, which want no guide in their way.
std::shared_ptr<ICondition> TempTutorialSeenCondition(bool value);

}  // namespace velmora
