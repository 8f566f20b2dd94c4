#include "engine/data/Files.h"

#include <gmock/gmock.h>

#include "engine/data/LostFolder.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace engine {
namespace {

class WrittenFilesTest : public testing::TestWithParam<Survives> {};

TEST_P(WrittenFilesTest, AreReplacedWholeOrNotAtAll) {
  const TestFolder folder;
  const auto file = folder / "deep/down/shop.json";
  WriteFile(file, "first", GetParam());
  WriteFile(file, std::string("a\0b", 3), GetParam());
  EXPECT_EQ(ReadFile(file), std::string("a\0b", 3));

  // A folder in its place can't be replaced: nothing changes and nothing is left over.
  std::filesystem::create_directories(folder / "deep/down/taken/x");
  try {
    WriteFile(folder / "deep/down/taken", "text", GetParam());
    FAIL() << "should not be written";
  } catch (const FileError& error) {
    EXPECT_EQ(error.what(),
              "Can't write " + (folder / "deep/down/taken").string() + ": Is a directory");
  }
  EXPECT_EQ(ListFiles(folder / "deep/down"), std::vector{file});
  EXPECT_TRUE(exists(folder / "deep/down/taken/x"));
}

INSTANTIATE_TEST_SUITE_P(Files, WrittenFilesTest,
                         testing::Values(Survives::PowerCut, Survives::EndOfProgram));

TEST(FilesTest, ReadingSaysWhatIsWrong) {
  const TestFolder folder;
  WriteFile(folder / "b", "\xEF\xBB\xBFtext");
  WriteFile(folder / "a", "");
  EXPECT_EQ(ReadText(folder / "b"), "text");
  EXPECT_EQ(ReadText(folder / "a"), "");
  EXPECT_FALSE(ReadFile("/proc/self/status").empty());  // tells no size
  EXPECT_EQ(ListFiles(folder.Path()), (std::vector{folder / "a", folder / "b"}));
  EXPECT_EQ(ListFiles(folder / "none").size(), 0u);
  EXPECT_THROW(ReadFile(folder / "none"), FileError);
  EXPECT_THROW(ReadFile(folder.Path()), FileError);
}

TEST(FilesTest, ThePlayersDataHaveAPlaceInEachRun) {
  const TestFolder folder;
  WriteFile(folder / "file", "");
  const auto before = DataFolder();
  const LogCapture log;
  for (const std::string& name : {std::string("file/sub"), std::string(300, 'x')}) {
    SetDataFolder(folder.Path() / name);
    const auto place = EnterDataFolder();
    EXPECT_EQ(place, DataFolder());
    EXPECT_TRUE(IsDataFolderLost());
    WriteFile(place / "a", "");
    std::filesystem::remove_all(place);
  }
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr("Not a directory"),
                                                testing::HasSubstr("File name too long")));
  SetDataFolder(before);
  EXPECT_FALSE(IsDataFolderLost());
}

}  // namespace
}  // namespace engine
