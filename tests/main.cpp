#include <gtest/gtest.h>

#include <cstdio>

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  const int status = RUN_ALL_TESTS();
  const auto& unit = *testing::UnitTest::GetInstance();
  if (testing::GTEST_FLAG(list_tests)) return status;
  if (unit.test_to_run_count() == 0) {
    std::fprintf(stderr, "No test has such a name.\n");
    return 1;
  }
  std::printf("%d passed, %d failed\n", unit.successful_test_count(), unit.failed_test_count());
  return status;
}
