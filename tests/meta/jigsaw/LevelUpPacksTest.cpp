#include "meta/jigsaw/LevelUpPacks.h"

#include <gmock/gmock.h>

#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

TEST(LevelUpPacksTest, ReadsATableOfPacksByLevel) {
  HeadlessGame game;
  const auto id = [](const char* text) { return *PackSettingsId::Parse(text); };
  const std::vector columns = {id("PuzzlePack-Common----A"), id("PuzzlePack-Epic------A")};
  std::string read;
  for (const auto& [level, rewards] : ParseUniqueLevelUpRewardConfig("5\t0\t2 10\t1\t0", columns)) {
    for (const auto& reward : rewards.m_Rewards) {
      read += fmt::format("{}: {} {}, ", level, reward->GetReward()->Count(),
                          reward->GetReward()->Text());
    }
  }
  EXPECT_EQ(read, "5: 2 EPIC PACK, 10: 1 COMMON PACK, ");
  EXPECT_THROW(ParseUniqueLevelUpRewardConfig("5\t0\t0\t1", columns), std::out_of_range);
  EXPECT_THROW(ParseUniqueLevelUpRewardConfig("5\t", columns), std::invalid_argument);
}

}  // namespace
}  // namespace velmora
