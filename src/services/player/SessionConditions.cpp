#include "services/player/SessionConditions.h"

#include "engine/time/Clock.h"
#include "framework/time/TimeService.h"

namespace velmora {

void ConditionSessionShowCount::Initialize(engine::Ref<IContext> context) {
  m_SessionData = context->UserData().Get<SessionData>();
}

bool ConditionSessionShowCount::IsTrue() const {
  return Compare(m_Compare, m_SessionData->GetScreenShowedCount(m_Screen), m_Number);
}

void ConditionSessionScreenShowDatetime::Initialize(engine::Ref<IContext> context) {
  m_SessionData = context->UserData().Get<SessionData>();
}

bool ConditionSessionScreenShowDatetime::IsTrue() const {
  const engine::TimeSpan passed =
      TimeService().Now() - m_SessionData->GetScreenShowDateTime(m_Screen);
  return Compare(m_Compare, passed.TotalSeconds(), m_TimePassed.TotalSeconds());
}

ConditionSessionTime::ConditionSessionTime(ConditionCompare compare, int timeSeconds)
    : m_Compare(compare), m_TimeSeconds(timeSeconds), m_Start(engine::GameClock().RealNow()) {}

bool ConditionSessionTime::IsTrue() const {
  return Compare(m_Compare, static_cast<float>(engine::GameClock().RealNow() - m_Start),
                 static_cast<float>(m_TimeSeconds));
}

}  // namespace velmora
