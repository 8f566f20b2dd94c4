#pragma once

#include <array>

#include "engine/object/Signal.h"

namespace engine {

// What happens in a frame, in this order. The program tells pause and focus before it and draws
// after it. Cleanup frees what was destroyed.
enum class FramePhase {
  Input,
  Components,
  Tasks,
  Motion,
  AfterUpdates,
  Layout,
  Cleanup,
  Count
};

// Runs the frames. Each part of the engine connects to its phase; the program calls Step once a
// frame, and tests call it as often as they like:
//
//   Frames().On(FramePhase::Motion).Connect(*this, &TweenRunner::Update);
//   Frames().Step(1.0 / 60);
class FrameLoop {
 public:
  Signal<>& On(FramePhase phase) { return m_Phases[static_cast<size_t>(phase)]; }

  // One frame, `seconds` after the last. Game time takes at most a third of a second of it, so that
  // nothing jumps after a hitch or a pause.
  void Step(double seconds);
  // Steps frames of a sixtieth until `seconds` have passed.
  void Run(double seconds);

 private:
  std::array<Signal<>, static_cast<size_t>(FramePhase::Count)> m_Phases;
};

FrameLoop& Frames();

}  // namespace engine
