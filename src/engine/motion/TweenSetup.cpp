#include "engine/motion/TweenSetup.h"

#include <algorithm>

#include "engine/data/AssetStore.h"
#include "engine/log/Log.h"
#include "engine/motion/AnimatedValue.h"
#include "engine/motion/ValueTween.h"
#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(TweenSetupBase) { fields.Add("Chain", Chain); }

ENGINE_DESCRIBE(TweenDuration) { fields.Add("Duration", Duration); }

std::shared_ptr<TweenDuration> TweenDuration::FindByName(const std::string& name) {
  return AssetStore::Main().Load<TweenDuration>("durations/" + name);
}

ENGINE_DESCRIBE(TweenAnimationSetup) {
  TweenSetupBase::DescribeTo(fields);
  fields.Add("duration", duration);
  fields.Add("DurationProvider", DurationProvider);
  fields.Add("ease", ease);
  fields.Add("customEase", customEase);
  fields.Add("startDelay", startDelay);
  fields.Add("endDelay", endDelay);
  fields.Add("cycles", cycles);
  fields.Add("Mode", Mode);
}

ENGINE_DESCRIBE(ValueTweenSetup) {
  TweenAnimationSetup::DescribeTo(fields);
  fields.Add("Target", Target);
  fields.Add("Value", Value);
  fields.Add("StartValue", StartValue);
  fields.Add("EndValue", EndValue);
}

TweenSettings TweenAnimationSetup::Settings(bool unscaledTime) const {
  return {CycleDuration(), Easing(ease, customEase), startDelay, endDelay, cycles, Mode,
          unscaledTime};
}

float TweenAnimationSetup::GetDuration() const {
  return (startDelay + CycleDuration() + endDelay) * float(std::max(cycles, 1));
}

Tween ValueTweenSetup::Create(const TweenTimingSetup& timing, bool reverse) const {
  if (!Target) return {};
  const auto value = AnimatedValue::Find(*Target, Value);
  if (!value) {
    LogWarning("A tween can't move {}: there is no {}", Target->GetName(), Value);
    return {};
  }
  const float to = reverse ? StartValue.value_or(value->Get()) : EndValue;
  ValueTween<float> tween(
      *Target, [value] { return value->Get(); }, [value](float now) { value->Set(now); }, to,
      Settings(timing.UnscaledTime));
  if (reverse) {
    tween.From(EndValue);
  } else if (StartValue) {
    tween.From(*StartValue);
  }
  return tween;
}

}  // namespace engine
