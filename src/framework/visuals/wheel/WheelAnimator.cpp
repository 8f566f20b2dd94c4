#include "framework/visuals/wheel/WheelAnimator.h"

#include <cmath>

#include "engine/motion/ValueTween.h"
#include "engine/scene/Node.h"

namespace velmora {
namespace {

constexpr float kGainSeconds = 0.25f;  // of the run
// Of half a slice. What lies beyond would look as if the pointer stood on the edge.
constexpr float kMostOffset = 0.9f;

}  // namespace

ENGINE_DESCRIBE(WheelAnimator) {
  fields.Add("FullTurns", m_FullTurns);
  fields.Add("ChargeSeconds", m_ChargeSeconds);
  fields.Add("RunSeconds", m_RunSeconds);
  fields.Add("SlowDownSeconds", m_SlowDownSeconds);
}

void WheelAnimator::Setup(int itemCount, bool resetRotation, SliceHandler onSpinCompleted,
                          SliceHandler onIndexChanged) {
  m_ItemCount = std::max(itemCount, 1);
  m_OnSpinCompleted = std::move(onSpinCompleted);
  m_OnIndexChanged = nullptr;
  if (!m_StartAngle) m_StartAngle = GetNode().GetAngle();
  TurnTo(resetRotation ? *m_StartAngle : GetNode().GetAngle());
  m_OnIndexChanged = std::move(onIndexChanged);
}

engine::Task<int> WheelAnimator::Spin(int targetIndex) {
  const float slice = 360.0f / static_cast<float>(m_ItemCount);
  const float start = GetNode().GetAngle(), charged = start + slice;
  co_await engine::TweenValue(*this, start, charged, {m_ChargeSeconds, engine::Ease::InOutSine},
                              [this](float angle) { TurnTo(angle); });

  const float offset = m_Random.Range(-kMostOffset, kMostOffset) / 2;
  const float end = slice * (static_cast<float>(targetIndex) + offset);
  const float rest = std::fmod(charged - end, 360.0f);
  const float way = 360.0f * static_cast<float>(m_FullTurns) + (rest < 0 ? rest + 360 : rest);
  const float seconds = m_RunSeconds + m_SlowDownSeconds;
  co_await engine::TweenValue(*this, 0, seconds, {seconds, engine::Ease::Linear},
                              [=, this](float time) { TurnTo(charged - way * PartAt(time)); });
  if (m_OnSpinCompleted) m_OnSpinCompleted(targetIndex);
  co_return targetIndex;
}

// How much of the way lies behind it. It loses speed evenly, as by friction: the less is left, the
// longer each slice takes, but it never seems to rest before it does.
float WheelAnimator::PartAt(float seconds) const {
  const float whole = m_RunSeconds - kGainSeconds / 2 + m_SlowDownSeconds / 2;
  if (seconds < kGainSeconds) return seconds * seconds / (2 * kGainSeconds) / whole;
  if (seconds < m_RunSeconds) return (seconds - kGainSeconds / 2) / whole;
  const float left = 1 - (seconds - m_RunSeconds) / m_SlowDownSeconds;
  return 1 - left * left * m_SlowDownSeconds / 2 / whole;
}

void WheelAnimator::TurnTo(float angle) {
  GetNode().SetAngle(angle);
  const int slices = static_cast<int>(std::lround(angle / 360 * static_cast<float>(m_ItemCount)));
  const int index = (slices % m_ItemCount + m_ItemCount) % m_ItemCount;
  if (index != std::exchange(m_Index, index) && m_OnIndexChanged) m_OnIndexChanged(index);
}

}  // namespace velmora
