#pragma once

#include <memory>
#include <vector>

#include "engine/motion/Sequence.h"
#include "engine/motion/TweenSetup.h"
#include "engine/scene/Component.h"

namespace engine {

// Plays tweens that a template lists, while its node is active:
//
//   "TweenAnimator": {"PlayOnEnable": true, "Tweens": [
//     {"$type": "ValueTweenSetup", "Target": "Star", "Value": "Scale", "StartValue": 0,
//      "EndValue": 1, "duration": 0.3, "ease": "OutBack"}]}
//
//   co_await m_Animator->PlaySequence();
class TweenAnimator final : public Component {
  ENGINE_TYPE(TweenAnimator)
 public:
  // From the start, at a speed. The returned sequence is the running one.
  Sequence PlaySequence(float speed = 1);
  void Play() { PlaySequence(); }
  // From the end of each tween to its start.
  Sequence PlayReversed(float speed = 1);
  void Complete() { m_Running.Complete(); }
  void Stop() { m_Running.Stop(); }  // everything stays where it is
  bool IsPlaying() const { return m_Running.IsAlive(); }

  // Seconds, with delays; of an endless tween one cycle.
  float GetLongestDuration() const;

 private:
  void OnEnabled() override;
  void OnDisabled() override { m_CompleteOnDisable ? Complete() : Stop(); }
  Sequence Run(float speed, bool reverse);

  std::vector<std::shared_ptr<TweenSetupBase>> m_Tweens;
  TweenTimingSetup m_Timing;
  int m_Cycles = 1;
  CycleMode m_Mode = CycleMode::Restart;
  bool m_PlayOnEnable = false;
  bool m_CompleteOnDisable = false;  // instead of staying where it is
  Tween m_Running;
};

}  // namespace engine
