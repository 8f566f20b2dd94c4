#include "framework/core/SimpleTable.h"

#include <gtest/gtest.h>

namespace velmora {
namespace {

TEST(SimpleTableTest, ReadsWhatItWritesAndSkipsOtherRows) {
  const SimpleTable table = {{1, 0.5}, {2, -0.75}};
  EXPECT_EQ(FormatSimpleTable(table), "1\t0.5\n2\t-0.75\n");
  EXPECT_EQ(ParseSimpleTable("1\t0.5\r\n\nremark\n1\t2\t3\n2\t-0.75"), table);
  EXPECT_TRUE(ParseSimpleTable("").empty());
  EXPECT_THROW(ParseSimpleTable("1\tmany"), std::invalid_argument);
}

}  // namespace
}  // namespace velmora
