#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/motion/AnimatedValue.h"
#include "engine/motion/AnimationClip.h"

namespace engine {

// Plays one clip on one node, usually as a member of a component:
//
//   m_Player.SetClip(GetNode(), clip);
//   m_Player.Play();                       // each frame, until its end
//   m_Player.SetTime(0.5), m_Player.Pose();  // or one pose
class ClipPlayer final : public Object {
 public:
  // Keeps time and speed. A track that finds nothing to move is left out, with a warning.
  void SetClip(Node& node, std::shared_ptr<AnimationClip> clip);
  const std::shared_ptr<AnimationClip>& Clip() const { return m_Clip; }
  double Length() const { return m_Clip ? m_Clip->Length() : 0; }

  void Play();  // goes on from where it is
  void Stop();
  bool IsPlaying() const { return m_IsPlaying; }
  bool IsDone() const { return m_Time >= Length() - 1e-6; }  // frame times are not exact

  double Time() const { return m_Time; }  // seconds into the clip; may pass its end
  void SetTime(double time) { m_Time = time; }
  float Speed() const { return m_Speed; }
  void SetSpeed(float speed) { m_Speed = speed; }
  // Real time instead of game time.
  void SetUnscaled(bool unscaled) { m_Unscaled = unscaled; }

  // Puts everything where it is at this time.
  void Pose();

  // Called before each pose while it plays, with the frame's time; it may stop the player.
  std::function<void(float seconds)> beforePose;

 private:
  void Update();

  std::shared_ptr<AnimationClip> m_Clip;
  std::vector<std::pair<AnimatedValue, const Curve*>> m_Values;
  double m_Time = 0;
  float m_Speed = 1;
  bool m_Unscaled = false;
  bool m_IsPlaying = false;
  int64_t m_SinceFrame = 0;  // in which it began to play: that frame's time is not its own
};

}  // namespace engine
