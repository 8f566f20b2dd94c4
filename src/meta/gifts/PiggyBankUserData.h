#pragma once

#include "engine/time/DateTime.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// What the player's piggy bank holds.
class PiggyBankUserData final : public DataModule {
  ENGINE_TYPE(PiggyBankUserData)
 public:
  static constexpr const char* kModuleId = "PiggyBankData";

  std::int64_t m_PiggyBankCoins = 0;
  std::int64_t m_PiggyBankMaxCoins = 0;
  std::int32_t m_Size = 0;           // an index of the settings' sizes
  engine::DateTime m_SizeSince;      // from here on it waits to shrink
  bool m_WasShownFull = false;       // this one
  std::int32_t m_BrokenCount = 0;    // pigs before it
  std::vector<std::int64_t> m_Seen;  // what the player last wanted to buy, for each size
};

using PiggyBankUserDataLoader = VersionedLoader<PiggyBankUserData>;

}  // namespace velmora
