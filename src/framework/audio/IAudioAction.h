#pragma once

#include <limits>

#include "engine/object/Ref.h"
#include "engine/task/Task.h"
#include "framework/audio/AudioActionSettingsId.h"

namespace velmora {

class AudioController;

// A sound or a playlist that plays. AudioManager starts it and lets go of it when it has ended;
// everybody else holds a Ref, which is empty from then on.
class IAudioAction {
 public:
  virtual ~IAudioAction() = default;

  virtual void Stop() = 0;
  virtual void Pause(bool pause) = 0;
  // Falls silent over so many seconds and stops. A playlist plays on.
  virtual void FadeOut(float seconds) = 0;
  // Also while its clip still loads and while it is paused.
  virtual bool IsPlaying() const = 0;
  virtual engine::Task<> WaitForFinish() = 0;
  // Music may have an instrument that joins and leaves while the rest plays on.
  virtual void LetSoloPlay(bool plays) {}
  // Until the next beat of the music; infinite without one.
  virtual double SecondsToBeat() const { return std::numeric_limits<double>::infinity(); }
  // Of the music, in semitones above C.
  virtual int Key() const { return 0; }

  virtual const std::string& ActionSettingsId() const = 0;
  virtual bool PauseOnly() const = 0;
  virtual bool Paused() const = 0;

  // The manager's: ends when the sound has begun.
  virtual engine::Task<> Play(engine::Ref<AudioController> controller, float pitch) = 0;
  virtual void Update() = 0;
};

}  // namespace velmora
