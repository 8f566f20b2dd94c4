#pragma once

#include "engine/motion/TweenBody.h"

namespace engine {

// A motion under way: a value that goes from one to another, or a whole Sequence. It begins by
// itself in the frame in which it is made. Copies stand for the same motion; an empty one has
// ended.
//
//   TweenScale(node, 1.2f, {0.3f, Ease::OutBack});              // from the scale it has then
//   co_await TweenAlpha(group, 1, {.duration = 0.2f, .startDelay = 0.5f}).From(0);
//   m_Count = TweenValue(*this, 0, 250, {2}, [this](float coins) { Show(coins); });
//
// The first argument owns the motion: it stops when that is destroyed, so that callbacks may use
// the owner without a test. The functions that make tweens stand in NodeTweens.h and ValueTween.h.
class Tween {
 public:
  Tween() = default;

  // Called at its end, also by Complete, but not when it is stopped.
  Tween& OnEnd(std::function<void()> callback);

  bool IsAlive() const { return m_Body && m_Body->IsAlive(); }  // also while paused
  // Seconds, with delays and all cycles; infinite if it never ends.
  double Length() const { return m_Body ? m_Body->Length() : 0; }

  void Pause() const;
  void Resume() const;
  bool IsPaused() const { return m_Body && m_Body->IsPaused(); }
  void SetTimeScale(float scale) const;
  float TimeScale() const { return m_Body ? m_Body->timeScale : 1; }

  // Jumps to the end; the callbacks that are left run. An endless one ends as its cycle does.
  void Complete() const;
  // Values stay as they are, and no callback runs any more.
  void Stop() const;
  // Stops whatever the object owns, except for parts of what others own.
  static void StopAll(const Object& owner);

  // Ends when the tween does, in whatever way. `co_await tween` is the same.
  Task<> Ended() const { return m_Body ? m_Body->Ended() : Task<>(); }
  operator Task<>() const { return Ended(); }

 protected:
  friend class Sequence;
  explicit Tween(std::shared_ptr<TweenBody> body);
  std::shared_ptr<TweenBody> m_Body;
};

}  // namespace engine
