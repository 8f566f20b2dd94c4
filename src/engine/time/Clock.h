#pragma once

#include <cstdint>

namespace engine {

// The time of the running frame, in seconds. Tasks, tweens, clips and sound follow it; tests step
// it by hand through FrameLoop::Step.
class Clock {
 public:
  // Game time: runs with the time scale.
  double Now() const { return m_Now; }
  float DeltaTime() const { return m_Delta; }

  // Real time: goes on at scale 0. After a pause of the program one frame makes up for all of it.
  double RealNow() const { return m_RealNow; }
  float RealDeltaTime() const { return m_RealDelta; }

  float TimeScale() const { return m_Scale; }
  void SetTimeScale(float scale) { m_Scale = scale; }
  int64_t FrameCount() const { return m_FrameCount; }

  // The frame loop's: begins a frame `seconds` of real time after the last one. `gameSeconds` is
  // what game time sees of it, before its scale.
  void Advance(double seconds, double gameSeconds);

 private:
  double m_Now = 0;
  double m_RealNow = 0;
  float m_Delta = 0;
  float m_RealDelta = 0;
  float m_Scale = 1;
  int64_t m_FrameCount = 0;
};

Clock& GameClock();

}  // namespace engine
