#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/motion/TweenSettings.h"
#include "engine/object/Object.h"
#include "engine/task/Task.h"

namespace engine {

// A motion on its own time line, which begins at 0: the machinery behind Tween. This class itself
// shows nothing; it serves as a wait or, without any length, as a call of onEnd.
class TweenBody {
 public:
  TweenBody(const Object& owner, TweenSettings settings);
  // A wait or call with the same owner.
  TweenBody(const TweenBody& sequence, float seconds);
  virtual ~TweenBody() = default;
  TweenBody(const TweenBody&) = delete;
  TweenBody& operator=(const TweenBody&) = delete;

  bool IsAlive() const { return !m_HasEnded && !m_IsStopped; }
  const Object* Owner() const { return m_Owner; }
  double Length() const;  // with delays and all cycles; infinite for endless ones

  // One frame of a tween that stands on its own.
  void Tick(double gameSeconds, double realSeconds, int64_t frame);
  void Pause() { m_IsPaused = true; }
  void Resume();
  bool IsPaused() const { return m_IsPaused; }
  void Complete();
  // Who waits gets the error, if there is one.
  virtual void Stop(std::exception_ptr error = nullptr);
  Task<> Ended();

  // For sequences, which move their parts to and fro.
  void MoveTo(double time);
  void MoveBackTo(double time);
  void Rewind();  // to before its beginning

  std::function<void()> onEnd;
  float timeScale = 1;
  bool isPart = false;  // of a sequence, which runs it

 protected:
  // Sums of frame times fall short by a rounding error; that must not cost a frame.
  static constexpr double kTolerance = 1e-6;

  virtual void Begin() {}
  // `passed`: how much of the cycle's duration is over.
  virtual void Show(int cycle, double passed) {}
  virtual void ShowStart() {}
  // How far the motion has come then, from 0 to 1 or as the ease wants it.
  double Progress(int cycle, double passed) const {
    const double t = passed >= m_Duration - kTolerance ? 1 : passed / m_Duration;
    return cycle == 0 ? Eased(t) : LaterProgress(cycle, t);
  }

  TweenSettings m_Settings;
  double m_Duration;  // of one cycle, without the delays
  bool m_HasBegun = false;

 private:
  double Eased(double t) const {
    return m_Settings.ease.IsLinear() ? t : m_Settings.ease.At(float(t));
  }
  double LaterProgress(int cycle, double t) const;
  double CycleLength() const { return m_Settings.startDelay + m_Duration + m_Settings.endDelay; }
  void Run(double time);  // MoveTo, with failures taken care of

  const Object* m_Owner;
  std::weak_ptr<void> m_OwnerLife;
  double m_Time = 0;
  int64_t m_SinceFrame;  // in which it was made or resumed: that frame's time is not its own
  bool m_IsPaused = false;
  bool m_HasEnded = false;
  bool m_IsStopped = false;
  std::optional<TaskSource<>> m_End;  // made when somebody waits
};

}  // namespace engine
