#include "framework/visuals/wheel/WheelLamps.h"

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {
namespace {

constexpr double kSecondsEach = 0.5;

}  // namespace

ENGINE_DESCRIBE(WheelLamps) {
  fields.Add("Even", m_Even);
  fields.Add("Odd", m_Odd);
}
ENGINE_OPERATION(WheelLamps, Step);
ENGINE_OPERATION(WheelLamps, ShineAll);

void WheelLamps::Step() {
  m_ShineAll = false;
  m_SteppedAt = engine::GameClock().Now();
  const bool isEven = !m_Even->IsActive() || m_Odd->IsActive();
  m_Even->SetActive(isEven);
  m_Odd->SetActive(!isEven);
}

void WheelLamps::ShineAll() {
  m_ShineAll = true;
  m_Even->SetActive(true);
  m_Odd->SetActive(true);
}

void WheelLamps::OnFrame() {
  if (!m_ShineAll && engine::GameClock().Now() >= m_SteppedAt + kSecondsEach) Step();
}

}  // namespace velmora
