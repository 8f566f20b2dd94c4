#include "framework/visuals/timing/TimeAnimatorEngine.h"

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

ENGINE_DESCRIBE(TimeAnimatorEngine) {
  fields.Add("ManualTiming", ManualTiming);
  fields.Add("ManualValue", ManualValue);
  fields.Add("GlobalTimeSettings", GlobalTimeSettings);
  fields.Add("Optimalization", Optimalization);
  fields.Add("UseUnscaledTime", UseUnscaledTime);
}

ENGINE_OPERATION(TimeAnimatorEngine, ResetTimers);
ENGINE_OPERATION(TimeAnimatorEngine, ResetAllTimers);

void TimeAnimatorEngine::OnEnabled() {
  GlobalTimeSettings.Play();
  UpdateProgress(0, false);
}

void TimeAnimatorEngine::OnFrame() {
  if (ManualTiming) return UpdateProgress(ManualValue, false);
  const engine::Clock& clock = engine::GameClock();
  const float progress =
      GlobalTimeSettings.Update(UseUnscaledTime ? clock.RealDeltaTime() : clock.DeltaTime());
  const bool isResting =
      GlobalTimeSettings.IsCompleted() || !GlobalTimeSettings.IsLoopingProgressing();
  UpdateProgress(progress, Optimalization && isResting);
}

void TimeAnimatorEngine::ResetTimers() {
  if (!IsActiveAndEnabled()) return;
  TimeAnimatorEngine::OnEnabled();
  GlobalTimeSettings.Reset();
}

void TimeAnimatorEngine::ResetAllTimers() {
  engine::Node* root = &GetNode();
  while (root->GetParent()) root = root->GetParent();
  for (auto* timers : root->FindAllInChildren<IResetTimers>()) timers->ResetTimers();
}

}  // namespace velmora
