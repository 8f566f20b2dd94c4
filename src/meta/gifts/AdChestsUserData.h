#pragma once

#include "framework/time/SimpleTimersService.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// How far the player is with the row of chests.
class AdChestsUserData final : public DataModule {
  ENGINE_TYPE(AdChestsUserData)
 public:
  static constexpr const char* kModuleId = "AdChestsData";

  bool IsOpened(int chest) const;
  void SetOpened(int chest);
  void BeginRow(int level);

  std::int32_t m_ChestIndex = 0;  // how many are open
  std::int32_t m_LevelIndex = 0;  // of the row
  std::int32_t m_MysteryChestUnlockedCount = 0;
  std::shared_ptr<TimerUserData> m_Timer = engine::Make<TimerUserData>();  // until the next row

 private:
  std::vector<std::int32_t> m_OpenedChests;
};

using AdChestsUserDataLoader = VersionedLoader<AdChestsUserData>;

}  // namespace velmora
