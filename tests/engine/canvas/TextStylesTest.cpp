#include "engine/canvas/TextStyles.h"

#include <gmock/gmock.h>

#include "engine/data/Files.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(TextStylesTest, BuildOnEachOtherAndOutliveFaults) {
  const TestFolder folder;
  WriteFile(folder / "styles.json", R"({
    "title": {"Size": 60, "Outline": 0.1}, "broken": 5, "small": {"Base": "title", "Size": 20}})");
  TextStyles styles;
  const LogCapture log;
  styles.Load(folder / "styles.json");
  EXPECT_EQ(styles.Find("small").size, 20);
  EXPECT_EQ(styles.Find("small").outline, 0.1f);
  EXPECT_EQ(styles.Find("unknown").size, TextStyle().size);
  styles.Find("unknown");
  EXPECT_THAT(log.Lines(), ElementsAre("styles.json: broken: expected an object",
                                       HasSubstr("no text style \"unknown\"")));
}

}  // namespace
}  // namespace engine
