#pragma once

#include "engine/time/DateTime.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// The bet that the player has chosen, as an index of the ladder.
class PlayerBetsModule final : public DataModule {
  ENGINE_TYPE(PlayerBetsModule)
 public:
  static constexpr const char* kModuleId = "PlayerBets";

  int CurrentBet() const { return m_CurrentBet; }
  int UnlockedOverBet() const { return m_UnlockedOverBet; }
  engine::DateTime NextUnderBetCooldownExpiration() const {  // UTC
    return m_NextUnderBetCooldownExpiration;
  }

  void SetBet(int betIndex);
  void SetOverBet(int overBetIndex);
  void SetNextUnderBetCooldownExpiration(engine::DateTime time);

 private:
  std::int32_t m_CurrentBet = 0;
  std::int32_t m_UnlockedOverBet = 0;  // the highest that the balance has opened
  engine::DateTime m_NextUnderBetCooldownExpiration;
};

using PlayerBetsDataLoader = VersionedLoader<PlayerBetsModule>;

}  // namespace velmora
