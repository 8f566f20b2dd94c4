#pragma once

#include "engine/math/Math.h"
#include "engine/motion/Tween.h"

namespace engine {

// The tween of one value: a float, Vec2, Vec3, Vec4 or Color.
template <typename T>
class ValueTween final : public Tween {
 public:
  // Goes from what `read` gives when the motion begins, and hands each value to `apply`.
  ValueTween(const Object& owner, std::function<T()> read, std::function<void(T)> apply, T to,
             const TweenSettings& settings);

  // Begins with this value instead.
  ValueTween& From(T value);
};

// Calls `apply` with each value.
ValueTween<float> TweenValue(const Object& owner, float from, float to,
                             const TweenSettings& settings, std::function<void(float)> apply);
ValueTween<Vec2> TweenValue(const Object& owner, Vec2 from, Vec2 to, const TweenSettings& settings,
                            std::function<void(Vec2)> apply);
ValueTween<Vec3> TweenValue(const Object& owner, Vec3 from, Vec3 to, const TweenSettings& settings,
                            std::function<void(Vec3)> apply);
ValueTween<Vec4> TweenValue(const Object& owner, Vec4 from, Vec4 to, const TweenSettings& settings,
                            std::function<void(Vec4)> apply);
ValueTween<Color> TweenValue(const Object& owner, Color from, Color to,
                             const TweenSettings& settings, std::function<void(Color)> apply);

}  // namespace engine
