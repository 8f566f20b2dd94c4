#include "services/player/SessionConditions.h"

#include "engine/time/Clock.h"
#include "framework/core/CompositeCondition.h"
#include "framework/core/ServiceCondition.h"
#include "framework/time/TimeService.h"
#include "services/player/SessionData.h"

namespace velmora {

std::shared_ptr<ICondition> ConditionSessionShowCount(std::string screen, ConditionCompare compare,
                                                      int number) {
  return ServiceCondition<SessionData>::Make([=](const auto& session) {
    return Compare(compare, session.GetScreenShowedCount(screen), number);
  });
}

std::shared_ptr<ICondition> ConditionSessionScreenShowDatetime(std::string screen,
                                                               ConditionCompare compare,
                                                               engine::TimeSpan timePassed) {
  return ServiceCondition<SessionData>::Make([=](const auto& session) {
    const engine::TimeSpan passed = TimeService().Now() - session.GetScreenShowDateTime(screen);
    return Compare(compare, passed.TotalSeconds(), timePassed.TotalSeconds());
  });
}

std::shared_ptr<ICondition> ConditionSessionTime(ConditionCompare compare, int timeSeconds) {
  return engine::Make<DelegateCondition>([=, start = engine::GameClock().RealNow()] {
    return Compare(compare, static_cast<float>(engine::GameClock().RealNow() - start),
                   static_cast<float>(timeSeconds));
  });
}

}  // namespace velmora
