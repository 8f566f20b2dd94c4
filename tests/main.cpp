#include <gtest/gtest.h>

#include <cstdio>

#include "engine/data/Files.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace {

// A warning that a test didn't expect is a fault that it would otherwise miss.
class LogWatch final : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override { m_Capture.emplace(); }
  void OnTestEnd(const testing::TestInfo&) override {
    for (const std::string& line : m_Capture->Lines()) {
      ADD_FAILURE() << "Unexpected, or take it with LogCapture: " << line;
    }
    m_Capture.reset();
  }

  std::optional<LogCapture> m_Capture;
};

}  // namespace

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  const TestFolder data;
  engine::SetDataFolder(data.Path());
  testing::UnitTest& unit = *testing::UnitTest::GetInstance();
  unit.listeners().Append(new LogWatch);

  const int status = RUN_ALL_TESTS();
  if (testing::GTEST_FLAG(list_tests)) return status;
  if (unit.test_to_run_count() == 0) {
    std::fprintf(stderr, "No test has such a name.\n");
    return 1;
  }
  std::printf("%d passed, %d failed\n", unit.successful_test_count(), unit.failed_test_count());
  return status;
}
