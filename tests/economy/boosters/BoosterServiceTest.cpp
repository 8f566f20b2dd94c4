#include "economy/boosters/BoosterService.h"

#include <gmock/gmock.h>

#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

using enum BoosterType;
using engine::TimeSpan;

TEST(BoosterServiceTest, RunsLongerWithEachPackAndGoesOnAfterARestart) {
  auto game = std::make_unique<HeadlessGame>();
  const auto boosters = [&]() -> BoosterService& { return game->Get<BoosterService>(); };
  std::vector<std::pair<BoosterType, bool>> changes;
  boosters().OnBoosterStateChanged.Connect(
      [&](BoosterType type, bool isActive) { changes.emplace_back(type, isActive); });
  EXPECT_EQ(boosters().ApplyBooster(Xp, 7), 7);
  boosters().ActivateBooster(Xp, TimeSpan::FromMinutes(40));
  boosters().ActivateBooster(Xp, TimeSpan::FromMinutes(20));
  EXPECT_EQ(boosters().ApplyBooster(Xp, 7), 10);
  EXPECT_FALSE(boosters().IsBoosterActive(Coins));

  const std::string profile = game->data->SaveProfile(true);
  const engine::DateTime now = game->clock->start;
  game = nullptr;
  game = std::make_unique<HeadlessGame>(profile);
  game->clock->start = now + TimeSpan::FromMinutes(59);
  EXPECT_TRUE(boosters().IsBoosterActive(Xp));
  EXPECT_NEAR(boosters().GetBoosterExpirationIn(Xp).TotalSeconds(), 60, 1);
  game->clock->start += TimeSpan::FromMinutes(1);
  for (int i = 0; i < 3; ++i) game->events->OnUpdate();
  EXPECT_FALSE(boosters().IsBoosterActive(Xp));
  EXPECT_THAT(changes, testing::ElementsAre(std::pair(Xp, true)));
}

}  // namespace
}  // namespace velmora
