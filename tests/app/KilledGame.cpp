#include "app/KilledGame.h"

#include <gmock/gmock.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <thread>

#include "economy/CurrencyInventoryService.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/time/DateTime.h"
#include "engine/time/FrameLoop.h"
#include "framework/random/SeedRandom.h"
#include "FromEnvironment.h"
#include "hub/MainScene.h"

namespace velmora {
namespace fs = std::filesystem;
namespace {

constexpr const char* kDataFolder = "VELMORA_KILLED_GAME";

fs::path NotesFile() { return engine::DataFolder() / "MayHave.json"; }

// This test again, in another process: later that day, and by another chance.
std::string GameCommand(int killed) {
  const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
  const auto date = engine::DateTime::DeviceUtcNow() + engine::TimeSpan::FromMinutes(killed);
  return fmt::format(
      "exec env {}='{}' VELMORA_SEED={} VELMORA_DATE='{}' '{}' --gtest_brief=1 "
      "--gtest_filter={}.{} 2>&1",
      kDataFolder, engine::DataFolder().string(), FromEnvironment("VELMORA_SEED", 1) + killed,
      date.ToText("yyyy-MM-dd HH:mm:ss"), fs::read_symlink("/proc/self/exe").string(),
      test.test_suite_name(), test.name());
}

}  // namespace

// Counts frames, as their speed differs from one machine to the next.
struct KilledGame::Killer final : engine::Object {
  explicit Killer(int frames) : framesLeft(frames) {
    engine::Frames().On(engine::FramePhase::Input).Connect(*this, &Killer::OnFrame);
  }
  void OnFrame() {
    if (framesLeft-- != 0) return;
    std::thread([] {
      usleep(SeedRandom().Range(0, 5000));  // anywhere in this frame or the next ones
      kill(getpid(), SIGKILL);
    }).detach();
  }
  int framesLeft;
};

KilledGame::KilledGame() {
  if (!fs::exists(NotesFile())) return;
  const auto noted =
      engine::FromJson<std::vector<std::int64_t>>(engine::ReadFile(NotesFile()), "notes");
  EXPECT_THAT(noted, testing::Contains(Coins()));
}

void KilledGame::Play(int kills, const std::function<void(KilledGame&)>& play) {
  if (const char* folder = std::getenv(kDataFolder)) {
    fs::remove_all(engine::DataFolder());  // nobody would after the kill
    engine::SetDataFolder(folder);
    KilledGame game;
    return play(game);
  }
  fs::remove(NotesFile());  // of another test
  kills = FromEnvironment("VELMORA_KILLS", kills);
  // The last process sees what the last but one has left.
  for (int killed = 0; killed <= kills; ++killed) {
    FILE* const game = popen(GameCommand(killed).c_str(), "r");
    std::string failures;
    for (int letter; (letter = std::fgetc(game)) != EOF;) failures += char(letter);
    const int status = pclose(game);
    ASSERT_TRUE(failures.empty()) << "after " << killed << " kills:\n" << failures;
    ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "it ended by itself";
  }
}

std::int64_t KilledGame::Coins() const {
  const auto* lobby = engine::Scenes().FindComponent<MainScene>(engine::Search::All);
  return lobby->GetSceneContext()->Services().Get<CurrencyInventoryService>()->GetValue(
      BaseSettingsManager::Get<CurrencySettingsCollection>()->CoinID);
}

void KilledGame::MayHave(const std::vector<std::int64_t>& coins) const {
  engine::WriteFile(NotesFile(), engine::ToJson(coins), engine::Survives::EndOfProgram);
}

void KilledGame::KillWithin(double seconds) {
  m_Killer = engine::Make<Killer>(SeedRandom().Range(0, int(seconds * 60)));
}

}  // namespace velmora
