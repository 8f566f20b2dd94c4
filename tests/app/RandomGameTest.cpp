#include <gmock/gmock.h>

#include <cstdlib>

#include "app/GameAtRandom.h"
#include "HasContent.h"
#include "LogCapture.h"

namespace velmora {
namespace {

// Plays the real game, reels, popups and all, and keeps accounts. VELMORA_SPINS=20000 plays longer,
// VELMORA_SEED=7 otherwise.
class RandomGameTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
  }
  static int FromEnvironment(const char* name, int otherwise) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : otherwise;
  }
  static void Play(float failures) {
    const int seed = FromEnvironment("VELMORA_SEED", 1);
    engine::Make<GameAtRandom>(seed, failures)->Play(FromEnvironment("VELMORA_SPINS", 350));
  }
};

TEST_F(RandomGameTest, NoCoinIsMadeOrLost) { Play(0); }

TEST_F(RandomGameTest, NoCoinIsMadeOrLostWhateverFails) {
  const LogCapture log;
  Play(0.02f);
  EXPECT_GT(log.Lines().size(), 25u) << "much has failed";
}

}  // namespace
}  // namespace velmora
