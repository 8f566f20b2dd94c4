#include "economy/levels/PlayerBetsModule.h"

namespace velmora {

ENGINE_DESCRIBE(PlayerBetsModule) {
  fields.Add("m_CurrentBet", m_CurrentBet);
  fields.Add("m_UnlockedOverBet", m_UnlockedOverBet);
  fields.Add("m_NextUnderBetCooldownExpiration", m_NextUnderBetCooldownExpiration);
}

void PlayerBetsModule::SetBet(int betIndex) {
  m_CurrentBet = betIndex;
  MarkAsDirty();
}

void PlayerBetsModule::SetOverBet(int overBetIndex) {
  m_UnlockedOverBet = overBetIndex;
  MarkAsDirty();
}

void PlayerBetsModule::SetNextUnderBetCooldownExpiration(engine::DateTime time) {
  m_NextUnderBetCooldownExpiration = time;
  MarkAsDirty();
}

}  // namespace velmora
