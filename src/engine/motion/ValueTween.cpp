#include "engine/motion/ValueTween.h"

namespace engine {
namespace {

template <typename T>
class ValueBody final : public TweenBody {
 public:
  ValueBody(const Object& owner, std::function<T()> read, std::function<void(T)> apply, T to,
            const TweenSettings& settings)
      : TweenBody(owner, settings), m_Read(std::move(read)), m_Apply(std::move(apply)), m_To(to) {}

  void SetFrom(T value) {
    m_Read = nullptr;
    m_From = value;
  }

 private:
  void Begin() override {
    if (m_Read) m_From = m_Read();
  }
  void Show(int cycle, double passed) override {
    const auto t = float(Progress(cycle, passed));
    // The ends are exact: mixing would miss them by a rounding error.
    m_Apply(t == 0 ? m_From : t == 1 ? m_To : Lerp(m_From, m_To, t));
  }

  void ShowStart() override { m_Apply(m_From); }

  std::function<T()> m_Read;
  std::function<void(T)> m_Apply;
  T m_From{};
  T m_To;
};

template <typename T>
ValueTween<T> FromTo(const Object& owner, T from, T to, const TweenSettings& settings,
                     std::function<void(T)> apply) {
  return ValueTween<T>(owner, nullptr, std::move(apply), to, settings).From(from);
}

}  // namespace

template <typename T>
ValueTween<T>::ValueTween(const Object& owner, std::function<T()> read,
                          std::function<void(T)> apply, T to, const TweenSettings& settings)
    : Tween(
          std::make_shared<ValueBody<T>>(owner, std::move(read), std::move(apply), to, settings)) {}

template <typename T>
ValueTween<T>& ValueTween<T>::From(T value) {
  static_cast<ValueBody<T>&>(*m_Body).SetFrom(value);
  return *this;
}

template class ValueTween<float>;
template class ValueTween<Vec2>;
template class ValueTween<Vec3>;
template class ValueTween<Vec4>;
template class ValueTween<Color>;

ValueTween<float> TweenValue(const Object& owner, float from, float to,
                             const TweenSettings& settings, std::function<void(float)> apply) {
  return FromTo(owner, from, to, settings, std::move(apply));
}
ValueTween<Vec2> TweenValue(const Object& owner, Vec2 from, Vec2 to, const TweenSettings& settings,
                            std::function<void(Vec2)> apply) {
  return FromTo(owner, from, to, settings, std::move(apply));
}
ValueTween<Vec3> TweenValue(const Object& owner, Vec3 from, Vec3 to, const TweenSettings& settings,
                            std::function<void(Vec3)> apply) {
  return FromTo(owner, from, to, settings, std::move(apply));
}
ValueTween<Vec4> TweenValue(const Object& owner, Vec4 from, Vec4 to, const TweenSettings& settings,
                            std::function<void(Vec4)> apply) {
  return FromTo(owner, from, to, settings, std::move(apply));
}
ValueTween<Color> TweenValue(const Object& owner, Color from, Color to,
                             const TweenSettings& settings, std::function<void(Color)> apply) {
  return FromTo(owner, from, to, settings, std::move(apply));
}

}  // namespace engine
