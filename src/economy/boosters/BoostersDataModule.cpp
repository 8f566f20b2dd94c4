#include "economy/boosters/BoostersDataModule.h"

namespace velmora {

void BoostersDataModule::TimerKVP::DescribeTo(engine::Fields& fields) {
  fields.Add("BoosterType", BoosterType);
  fields.Add("TimerUserData", TimerUserData);
}

ENGINE_DESCRIBE(BoostersDataModule) { fields.Add("m_Timers", m_Timers); }

std::shared_ptr<TimerUserData> BoostersDataModule::GetTimerData(BoosterType type) {
  auto found = std::ranges::find(m_Timers, type, &TimerKVP::BoosterType);
  if (found == m_Timers.end()) {
    found = m_Timers.insert(found, {type, nullptr});
    MarkAsDirty();
  }
  if (!found->TimerUserData) found->TimerUserData = engine::Make<TimerUserData>();
  return found->TimerUserData;
}

}  // namespace velmora
