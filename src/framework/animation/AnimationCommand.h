#pragma once

#include <memory>
#include <vector>

#include "engine/object/Object.h"
#include "engine/task/Task.h"

namespace velmora {

enum class AnimationCommandStatus {
  Ready,
  Playing,
  Completed,
  Cancelled,  // played to its end, but force-completed before or meanwhile
};

// When a force-complete cuts a command short.
enum class AnimationSkipMode { FullySkippable, NonSkippable, SkipWhenPlaying };

// One step of a presentation, or a tree of them: a delay, a tween, a sound, all reels that spin.
// Trees are built from the commands beside this one and played by an IAnimationProcessor:
//
//   InTurn({Together({PlayCoins(), Make<PlayAudioActionAnimationCommand>(m_WinSound)}),
//           Make<DelayAnimationCommand>(0.5),
//           Make<CallbackCommand>(*this, [this] { ShowWin(); })})
//
// When the player skips, the tree is force-completed: each command decides what that means for it,
// and those that have not begun still play, in their skipped form. This lasts until Reset; a
// command that is to play again wants that first.
class AnimationCommand : public engine::Object {
 public:
  // Does nothing: stands for no animation.
  static const std::shared_ptr<AnimationCommand>& Empty();

  engine::Task<> PlayAsync();
  virtual void ForceComplete() { m_Cancellation = true; }
  // The same when nobody looks any more: what could not be skipped yet doesn't hold it up.
  virtual void Abandon() { ForceComplete(); }
  virtual void Reset();
  AnimationCommandStatus Status() const { return m_Status; }

 protected:
  virtual engine::Task<> PlayInternal() = 0;

  bool m_Cancellation = false;

 private:
  AnimationCommandStatus m_Status = AnimationCommandStatus::Ready;
};

using AnimationCommands = std::vector<std::shared_ptr<AnimationCommand>>;

// Without those that are null or Empty.
AnimationCommands WithoutEmpty(AnimationCommands commands);

}  // namespace velmora
