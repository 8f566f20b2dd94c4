#include "framework/visuals/wheel/RandomizedNonWheelAnimator.h"

#include "engine/task/Waits.h"

namespace velmora {
namespace {

constexpr double kSecondsEach = 0.2;

}  // namespace

ENGINE_DESCRIBE(RandomizedNonWheelAnimator) {}

void RandomizedNonWheelAnimator::Setup(int itemCount, bool, SliceHandler onSpinCompleted,
                                       SliceHandler onIndexChanged) {
  m_ItemCount = itemCount;
  m_OnSpinCompleted = std::move(onSpinCompleted);
  m_OnIndexChanged = std::move(onIndexChanged);
  m_Index = -1;
}

engine::Task<int> RandomizedNonWheelAnimator::Spin(int) {
  const engine::CancellationToken token = GetRoutineToken();
  m_IsSpinning = true;
  while (m_IsSpinning) {
    // Any but the last one.
    m_Index = m_Index < 0 ? m_Random.Range(0, m_ItemCount)
                          : (m_Index + m_Random.Range(1, std::max(m_ItemCount, 2))) % m_ItemCount;
    if (m_OnIndexChanged) m_OnIndexChanged(m_Index);
    co_await engine::Delay(kSecondsEach, token);
  }
  co_return m_Index;
}

void RandomizedNonWheelAnimator::Stop() {
  if (std::exchange(m_IsSpinning, false) && m_OnSpinCompleted) m_OnSpinCompleted(m_Index);
}

}  // namespace velmora
