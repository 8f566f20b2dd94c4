/*
 * Looks up a clip's targets once in SetClip, then poses them from their curves in the motion phase
 * of each frame while playing.
 */
#include "engine/motion/ClipPlayer.h"

#include "engine/log/Log.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"

namespace engine {

void ClipPlayer::SetClip(Node& node, std::shared_ptr<AnimationClip> clip) {
  m_Clip = std::move(clip);
  m_Values.clear();
  if (!m_Clip) return;
  for (const AnimationClip::Track& track : m_Clip->Tracks()) {
    Node* target = track.path.empty() ? &node : node.FindChild(track.path);
    const auto value = target ? AnimatedValue::Find(*target, track.value) : std::nullopt;
    if (value) {
      // The pointer leads into the clip's tracks, which m_Clip keeps alive; the list must be
      // cleared whenever the clip changes.
      m_Values.emplace_back(*value, &track.curve);
    } else {
      LogWarning("{}: there is no {} of \"{}\" in {}", m_Clip->GetName(), track.value, track.path,
                 node.GetName());
    }
  }
}

void ClipPlayer::Play() {
  if (m_IsPlaying) return;
  m_IsPlaying = true;
  m_SinceFrame = GameClock().FrameCount();
  Frames().On(FramePhase::Motion).Connect(*this, &ClipPlayer::Update);
}

void ClipPlayer::Stop() {
  if (!m_IsPlaying) return;
  m_IsPlaying = false;
  Frames().On(FramePhase::Motion).Disconnect(*this, &ClipPlayer::Update);
}

void ClipPlayer::Pose() {
  for (const auto& [value, curve] : m_Values) value.Set(curve->At(float(m_Time)));
}

void ClipPlayer::Update() {
  const Clock& clock = GameClock();
  float seconds = m_Unscaled ? clock.RealDeltaTime() : clock.DeltaTime();
  // The first update poses the starting time even if it comes in the frame of Play.
  if (m_SinceFrame == clock.FrameCount()) seconds = 0;
  m_Time += double(seconds) * m_Speed;
  if (beforePose) beforePose(seconds);
  // The callback sees the advanced time and may change it; if it stopped the player, no pose
  // follows.
  if (!m_IsPlaying) return;
  Pose();
  // Checked after the pose, so that the last keys are reached.
  if (IsDone()) Stop();
}

}  // namespace engine
