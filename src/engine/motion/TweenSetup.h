#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/data/Asset.h"
#include "engine/motion/Tween.h"
#include "engine/object/Ref.h"

namespace engine {

class Node;

struct TweenTimingSetup {
  bool UnscaledTime = false;
};

// A tween as data describes it, for the list of a TweenAnimator. Derive from it (or from one of
// those below) for other targets.
class TweenSetupBase : public Object {
  ENGINE_TYPE(TweenSetupBase)
 public:
  bool Chain = false;  // begins after all before it in the list, else together with the one before

  // Reversed, it runs from its end to its start. Nothing if there is nothing to move.
  virtual Tween Create(const TweenTimingSetup& timing, bool reverse) const = 0;
  virtual float GetDuration() const {
    return 0;
  }  // with delays and cycles; of endless ones a cycle
};

// A duration that several tweens share. Lies in content/durations.
class TweenDuration final : public Asset {
  ENGINE_TYPE(TweenDuration)
 public:
  static std::shared_ptr<TweenDuration> FindByName(const std::string& name);

  float Duration = 1;
};

// One with a timing of its own.
class TweenAnimationSetup : public TweenSetupBase {
  ENGINE_TYPE(TweenAnimationSetup)
 public:
  float duration = 1;
  std::shared_ptr<TweenDuration> DurationProvider;  // counts in place of it
  Ease ease = Ease::Default;
  Curve customEase;
  float startDelay = 0;
  float endDelay = 0;
  int cycles = 1;
  CycleMode Mode = CycleMode::Restart;

  TweenSettings Settings(bool unscaledTime) const;
  float GetDuration() const override;

 private:
  float CycleDuration() const { return DurationProvider ? DurationProvider->Duration : duration; }
};

// Moves one number that AnimatedValue.h can name.
class ValueTweenSetup final : public TweenAnimationSetup {
  ENGINE_TYPE(ValueTweenSetup)
 public:
  Ref<Node> Target;
  std::string Value;
  std::optional<float> StartValue;  // none: what it is when the tween begins
  float EndValue = 0;

  Tween Create(const TweenTimingSetup& timing, bool reverse) const override;
};

}  // namespace engine
