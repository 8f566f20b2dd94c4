#include "engine/text/Localisation.h"

#include <gmock/gmock.h>

#include "engine/data/Files.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace engine {
namespace {

using testing::HasSubstr;

TEST(LocalisationTest, FindsTextsOfItsLanguageAndFillsThem) {
  const TestFolder folder;
  WriteFile(folder / "en/shop.json", R"({"Shop/Bonus": "{PERCENT} more for {PRICE}, {0}"})");
  WriteFile(folder / "de/shop.json", R"({"Shop/Title": "Laden"})");
  const Localisation texts(folder.Path(), "en");
  EXPECT_EQ(texts.Translate("Shop/Bonus", {{"PERCENT", "{PERCENT}"}, {"PRICE", "$1"}}),
            "{PERCENT} more for $1, {0}");
  EXPECT_EQ(texts.Translate("Shop/Title"), std::nullopt);
  EXPECT_EQ(Localisation(folder.Path(), "fr").Translate("Shop/Title"), std::nullopt);
}

TEST(LocalisationTest, ADamagedFileLeavesTheOthers) {
  const TestFolder folder;
  WriteFile(folder / "en/a.json", R"({"A": "first")");
  WriteFile(folder / "en/b.json", R"({"B": "second"})");
  WriteFile(folder / "en/c.json", R"({"B": "third"})");
  const LogCapture log;
  const Localisation texts(folder.Path(), "en");
  EXPECT_EQ(texts.Translate("B"), "second");
  EXPECT_THAT(log.Lines(), testing::ElementsAre(HasSubstr("a.json"), HasSubstr("c.json: \"B\"")));
}

}  // namespace
}  // namespace engine
