/*
 * Builds conditions on the progress of tutorials, on their settings and on a preference. What they
 * ask for is looked up when a condition is evaluated, not when it is made, so one condition can
 * change its answer as the player goes on.
 */
#include "framework/tutorials/TutorialConditions.h"

#include "engine/data/Preferences.h"
#include "framework/core/CompositeCondition.h"
#include "framework/core/ServiceCondition.h"
#include "framework/settings/SettingsManager.h"
#include "framework/tutorials/TutorialService.h"

namespace velmora {

using Condition = std::shared_ptr<ICondition>;
using Service = ServiceCondition<TutorialService>;

// With value false this holds until the tutorial is completed. The id is moved into the condition,
// which may outlive the caller's string.
Condition IsTutorialCompletedCondition(std::string tutorialId, bool value) {
  return Service::Make([id = std::move(tutorialId), value](const TutorialService& service) {
    return service.IsTutorialCompleted(id) == value;
  });
}

Condition IsTutorialStartedCondition(std::string tutorialId, bool value) {
  return Service::Make([id = std::move(tutorialId), value](const TutorialService& service) {
    return service.IsTutorialStarted(id) == value;
  });
}

Condition IsTutorialRunningCondition(bool value) {
  return Service::Make(
      [value](const TutorialService& service) { return service.IsTutorialRunning() == value; });
}

Condition TutorialsAreEnabledCondition() {
  return engine::Make<DelegateCondition>([] {
    // Without a settings collection tutorials count as disabled.
    const auto tutorials = BaseSettingsManager::Get<TutorialSettingsCollection>();
    return tutorials && tutorials->Enabled;
  });
}

Condition TempTutorialSeenCondition(bool value) {
  // Any number but 0 counts as seen.
  return engine::Make<DelegateCondition>(
      [value] { return (engine::PlayerPreferences().GetInt("TUTORIAL_SEEN_KEY") != 0) == value; });
}

}  // namespace velmora
