#pragma once

#include "engine/scene/Component.h"
#include "framework/visuals/timing/TimeControler.h"

namespace velmora {

// Begins its timing anew.
class IResetTimers {
 public:
  virtual ~IResetTimers() = default;
  virtual void ResetTimers() = 0;
};

// Derive from it what changes with the value of a timing of its own: override UpdateProgress.
class TimeAnimatorEngine : public engine::Component, public IResetTimers {
  ENGINE_TYPE(TimeAnimatorEngine)
 public:
  // With manual timing the value comes from outside, such as from a tween.
  bool ManualTiming = false;
  float ManualValue = 0;
  TimeControler GlobalTimeSettings;

  void ResetTimers() override;
  // Of all animators in the whole tree.
  void ResetAllTimers();

 protected:
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override { UpdateProgress(0, true); }

  // Each frame. `turnOff`: nothing moves now, so that the effect may be switched off.
  virtual void UpdateProgress(float progress, bool turnOff) {}

 private:
  bool Optimalization = true;  // tells when nothing moves
  bool UseUnscaledTime = false;
};

}  // namespace velmora
