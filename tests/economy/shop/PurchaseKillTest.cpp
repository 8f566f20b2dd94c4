#include <gtest/gtest.h>
#include <sys/wait.h>

#include <csignal>
#include <cstdlib>

#include "economy/shop/HeadlessShop.h"

namespace velmora {
namespace {

constexpr const char* kFolder = "VELMORA_KILLED_PLAYER";

// The process that the test below kills: buys without end.
TEST(PurchaseKillTest, DISABLED_Buyer) {
  const char* folder = std::getenv(kFolder);
  ASSERT_TRUE(folder);
  engine::SetDataFolder(folder);
  HeadlessShop shop;
  shop.Buy();
  ASSERT_EQ(write(STDOUT_FILENO, "!", 1), 1);
  while (true) shop.Buy();
}

// Kills a real process that buys, again and again, at any moment. VELMORA_KILLS=300 for longer.
TEST(PurchaseKillTest, EachSaleIsDeliveredOnceWheneverTheGameEnds) {
  const char* wanted = std::getenv("VELMORA_KILLS");
  const TestFolder folder;
  const std::filesystem::path before = engine::DataFolder();
  engine::SetDataFolder(folder.Path());
  WriteStoreBooks("");
  const std::int64_t coins = HeadlessShop().game.Coins();
  SeedRandom random(1);
  for (int kill = 0; kill < (wanted ? std::atoi(wanted) : 6); ++kill) {
    int ready[2];
    ASSERT_EQ(pipe(ready), 0);
    const pid_t child = fork();
    if (child == 0) {
      dup2(ready[1], STDOUT_FILENO);
      setenv(kFolder, folder.Path().c_str(), 1);
      execl("/proc/self/exe", "velmora_tests", "--gtest_also_run_disabled_tests",
            "--gtest_filter=PurchaseKillTest.DISABLED_Buyer", nullptr);
      _exit(1);
    }
    close(ready[1]);
    char sign = 0;
    while (sign != '!' && read(ready[0], &sign, 1) == 1) continue;
    ASSERT_EQ(sign, '!') << "the buyer didn't start";
    usleep(random.Range(0, 300'000));
    ::kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    close(ready[0]);
  }

  HeadlessShop shop;
  shop.Deliver();
  shop.Pass(1);
  const auto books = ReadStoreBooks();
  EXPECT_EQ(shop.game.Coins() - coins,
            books["SalesCount"].ToInteger() * shop.PackageOf("coins_199"));
  EXPECT_GT(books["SalesCount"].ToInteger(), 0);
  EXPECT_EQ(CountOpenSales(), 0u);
  engine::SetDataFolder(before);
}

}  // namespace
}  // namespace velmora
