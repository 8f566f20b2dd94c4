#include <gtest/gtest.h>

#include <sanitizer/common_interface_defs.h>

#include <cstdio>

#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/log/Log.h"
#include "engine/math/EffectRandom.h"
#include "engine/task/Task.h"
#include "engine/time/Clock.h"
#include "engine/time/DeviceClock.h"
#include "engine/time/FrameLoop.h"
#include "ForgetPlayer.h"
#include "FromEnvironment.h"
#include "slots/outcome/brain/BrainService.h"
#include "TestFolder.h"

namespace {

using engine::DateTime;

// The log of the running test, shown only when the test fails.
std::vector<std::string> g_Log;

void ShowLog() {
  for (const std::string& line : std::exchange(g_Log, {})) fmt::print(stderr, "{}\n", line);
}

// Each test begins at the same time of the same day, and only frames take time.
// VELMORA_DATE="2027-12-31 23:59:00" chooses another.
DateTime FirstDate() {
  const char* date = std::getenv("VELMORA_DATE");
  return date ? DateTime::Parse(date).value() : DateTime(2026, 3, 4, 9, 30);
}

// A warning that a test didn't expect is a fault that it would otherwise miss.
class LogWatch final : public testing::EmptyTestEventListener {
 public:
  LogWatch() { engine::LetFramesMoveDeviceClock(FirstDate()); }

 private:
  void OnTestStart(const testing::TestInfo&) override {
    m_Unexpected.clear();
    // Alone or among others, a test goes the same way; VELMORA_SEED lets all go another.
    const int seed = FromEnvironment("VELMORA_SEED", 1);
    velmora::BrainService::Reset(seed);
    engine::EffectRandom().seed(seed);
    engine::GameClock() = {};  // much hangs on how long the game has run, such as the first ad
    engine::Frames().Step(0);
    // Nobody leads a new player by the hand, unless the test is about that.
    engine::PlayerPreferences().SetInt("TUTORIAL_SEEN_KEY", 1);
    engine::SetLogListener([this](engine::LogLevel level, std::string_view text) {
      g_Log.emplace_back(text);
      if (level != engine::LogLevel::Info) m_Unexpected.emplace_back(text);
    });
  }
  void OnTestEnd(const testing::TestInfo& test) override {
    velmora::ForgetPlayer();
    engine::SetLogListener(nullptr);
    for (const std::string& line : m_Unexpected) {
      ADD_FAILURE() << "Unexpected, or take it with LogCapture: " << line;
    }
    for (const std::string& place : engine::WaitingTasks()) {
      ADD_FAILURE() << "Still waits: " << place;
    }
    if (test.result()->Failed()) ShowLog();
    g_Log.clear();
  }

  std::vector<std::string> m_Unexpected;
};

}  // namespace

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  if (argc > 1) {  // it has taken what it knows, and told of that if asked
    if (argv[1] == std::string_view("--help")) return 0;
    std::fprintf(stderr, "There is no option %s. --help lists them.\n", argv[1]);
    return 1;
  }
  // No test reaches beyond this machine.
  setenv("http_proxy", "http://127.0.0.1:1", 1);
  setenv("https_proxy", "http://127.0.0.1:1", 1);
  // Ctrl+C ends the tests, too: a random game would take it for a closed window and begin anew.
  setenv("SDL_NO_SIGNAL_HANDLERS", "1", 1);
  if (const char* const folder = std::getenv("VELMORA_KILLED_GAME")) {
    engine::SetDataFolder(folder);
    engine::PlayerPreferences();  // stay there, as they do on a device
  }
  const TestFolder data;
  engine::SetDataFolder(data.Path());
  testing::UnitTest& unit = *testing::UnitTest::GetInstance();
  unit.listeners().Append(new LogWatch);
  engine::SetLogWritten(false);
  __sanitizer_set_death_callback(&ShowLog);

  const int status = RUN_ALL_TESTS();
  if (testing::GTEST_FLAG(list_tests)) return status;
  if (unit.test_to_run_count() == 0) {
    std::fprintf(stderr, "No test has such a name.\n");
    return 1;
  }
  std::printf("%d passed, %d failed\n", unit.successful_test_count(), unit.failed_test_count());
  return status;
}
