#pragma once

#include <memory>
#include <vector>

#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tween.h"
#include "engine/scene/EventList.h"
#include "framework/screens/InputBlockingTicket.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Hears how one play goes.
class IPlayableAnimationListener {
 public:
  virtual ~IPlayableAnimationListener() = default;
  virtual void OnStarted() = 0;  // after the delay
  virtual void OnFinished() = 0;
  virtual void OnCancelled() = 0;  // the node was switched off
};

// Plays one clip when code asks for it, such as a chest that opens:
//
//   "PlayableAnimation": {"m_Clip": "chest/open", "BlockingInput": true,
//                         "Events": [{"Time": 0.5, "Action": [["Coins", "Show"]]}]}
//
//   co_await m_Open->PlayAsync();
//
// A play ends with its clip, when the node is switched off, or by Restart, ChangeClip or a newer
// play; whoever waits for it then goes on.
class PlayableAnimation final : public ScreenWidget {
  ENGINE_TYPE(PlayableAnimation)
 public:
  struct Event {
    float Time = 0;  // a fraction of the clip's length
    std::vector<engine::EventList::Call> Action;
    bool wasCalled = false;
    void DescribeTo(engine::Fields& fields);
  };

  // These do nothing while the component is inactive. With Loop a play ends after the first time
  // round, but the clip goes on.
  void Play() { Forget(PlayAsync()); }
  engine::Task<> PlayAsync(float speed = 1, engine::Ref<IPlayableAnimationListener> listener = {});
  bool IsPlaying() const { return m_Player.IsPlaying(); }

  void AdjustSpeed(float speed) { m_Player.SetSpeed(speed); }
  void Hurry() { AdjustSpeed(SpeedUp); }
  // Shows the clip as it was before it played.
  void Restart();
  void ChangeClip(std::shared_ptr<engine::AnimationClip> clip);
  void ChangeClip(std::shared_ptr<engine::AnimationClip> clip, std::vector<Event> events);
  void SetLoop(bool loop) { Loop = loop; }

 private:
  enum class AnimationReset { Beginning, End, SpecificTime };

  void OnAwake() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void BeginAfterDelay(float speed);
  void Begin(float speed);
  void OnStep();
  void Rewind();
  void End();
  void TellEnd();

  std::shared_ptr<engine::AnimationClip> m_Clip;
  engine::Ref<engine::Node> m_Animator;  // what the clip moves; its own node if none is named
  bool BlockingInput = false;            // no taps while it plays
  bool SpeedUpOnTap = false;
  float SpeedUp = 2;
  bool IgnoreTimeScale = false;
  bool Loop = false;
  bool AutoPlay = false;  // whenever it is switched on
  float StartDelay = 0;   // with Loop each time
  AnimationReset ResetState = AnimationReset::Beginning;
  float ResetTime = 0;
  std::vector<Event> Events;

  engine::ClipPlayer m_Player;
  engine::Tween m_Delay;
  engine::TaskSource<> m_End;
  engine::Ref<IPlayableAnimationListener> m_Listener;
  InputBlockingTicket m_InputBlocking;
};

}  // namespace velmora
