#pragma once

#include <memory>
#include <vector>

#include "engine/motion/TweenBody.h"

namespace engine {

// Runs all tweens when it is the turn of FramePhase::Motion. Tween and Sequence know it; the
// program only ends it.
class TweenRunner {
 public:
  static TweenRunner& Instance();

  void Add(std::shared_ptr<TweenBody> body) { m_Bodies.push_back(std::move(body)); }
  void StopAll(const Object& owner);
  // Cancels everything: what waits for a tween goes no further.
  void EndAll();

 private:
  TweenRunner();
  void Update();

  std::vector<std::shared_ptr<TweenBody>> m_Bodies;
  double m_LastNow = 0;
  double m_LastRealNow = 0;
};

}  // namespace engine
