#include <gmock/gmock.h>

#include "app/GameAtRandom.h"
#include "FromEnvironment.h"
#include "HasContent.h"
#include "LogCapture.h"

namespace velmora {
namespace {

// Plays the real game, reels, popups and all, and keeps accounts: some two spins a second.
// VELMORA_SPINS=20000 plays longer, VELMORA_SEED=7 otherwise, VELMORA_SLOW_POOL=12 with files that
// come up to 12 frames late.
class RandomGameTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
  }
  void TearDown() override { engine::SlowPoolDown(0); }
  static void Play(float failures, int slowPool = 0) {
    const int seed = FromEnvironment("VELMORA_SEED", 1);
    engine::SlowPoolDown(FromEnvironment("VELMORA_SLOW_POOL", slowPool), unsigned(seed));
    engine::Make<GameAtRandom>(seed, failures)->Play(FromEnvironment("VELMORA_SPINS", 350));
  }
};

TEST_F(RandomGameTest, NoCoinIsMadeOrLost) { Play(0); }

TEST_F(RandomGameTest, NoCoinIsMadeOrLostWhateverFails) {
  const LogCapture log;
  Play(0.02f, 12);
  EXPECT_GT(log.Lines().size(), 25u) << "much has failed";
}

}  // namespace
}  // namespace velmora
