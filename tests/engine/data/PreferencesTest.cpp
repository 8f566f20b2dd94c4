#include "engine/data/Preferences.h"

#include <gmock/gmock.h>

#include "engine/data/Files.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace engine {
namespace {

TEST(PreferencesTest, OutliveTheProgramOnceFlushed) {
  const TestFolder folder;
  const auto file = folder / "Preferences.json";
  Preferences first(file);
  first.SetText("version", "1.2");
  first.SetInt("seen", 1);
  first.SetFloat("volume", 0.1f);
  first.SetInt("changed", 1);
  first.SetText("changed", "text");
  first.SetInt("deleted", 1);
  first.Delete("deleted");
  EXPECT_FALSE(std::filesystem::exists(file));
  first.Flush();

  Preferences second(file);
  EXPECT_EQ(second.GetText("version"), "1.2");
  EXPECT_EQ(second.GetInt("seen"), 1);
  EXPECT_EQ(second.GetFloat("volume"), 0.1f);
  EXPECT_EQ(second.GetText("changed"), "text");
  EXPECT_EQ(second.GetInt("changed", 7), 7);
  EXPECT_FALSE(second.Has("deleted"));
  second.DeleteAll();
  second.Flush();
  EXPECT_FALSE(Preferences(file).Has("seen"));
}

TEST(PreferencesTest, ADamagedFileIsKeptAside) {
  const TestFolder folder;
  const auto file = folder / "Preferences.json";
  WriteFile(file, "{\"Ints\": {\"seen\": 1");
  LogCapture log;
  Preferences preferences(file);
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr(file.string())));
  EXPECT_EQ(preferences.GetInt("seen"), 0);
  preferences.SetInt("seen", 2);
  preferences.Flush();
  EXPECT_EQ(Preferences(file).GetInt("seen"), 2);
  EXPECT_EQ(ReadFile(folder / "Preferences.json.damaged"), "{\"Ints\": {\"seen\": 1");
}

}  // namespace
}  // namespace engine
