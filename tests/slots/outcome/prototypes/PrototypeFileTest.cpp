#include "slots/outcome/prototypes/PrototypeFile.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/time/FrameLoop.h"
#include "slots/outcome/prototypes/SlotStaticFilePrototypesProvider.h"
#include "TestFolder.h"

namespace velmora {
namespace {

using testing::HasSubstr;

// Grids of 2 x 1: {win, symbols ...}.
std::string File(std::vector<std::vector<int>> wins) {
  PrototypeFile file(2, 1);
  for (const auto& win : wins) {
    const std::vector<std::int16_t> symbols(win.begin() + 1, win.end());
    file.Add({win[0]}, symbols);
  }
  return file.ToJson();
}

TEST(PrototypeFileTest, BadDataIsRefusedWithFileFieldAndReason) {
  const std::pair<std::string, const char*> cases[] = {
      {File({{0, 1, 2}, {50, 1, 9}}),
       "f.json: m_WinPrototypes[1].Prototypes[0].Cylinders[1].SymbolsIDs 9 is none"},
      {File({{0, 1, 2, 1, -2}}), "m_WinPrototypes[0].Prototypes[1].Cylinders[1].SymbolsIDs -2"},
      {File({{0, 1, 2}, {50, 1, 2}, {50, 1, 2}}), "m_WinPrototypes[2].BetWin is listed twice"},
      {File({{0, 1, 2}, {-50, 1, 2}}), "m_WinPrototypes[1].BetWin.Percent is below 0"},
      {File({{0, 1, 2}, {50}}), "m_WinPrototypes[1].Prototypes is empty"},
      {File({{50, 1, 2}}), "m_WinPrototypes has no losing grids"},
      {"{}", "m_WinPrototypes is missing"},
      {R"({"m_WinPrototypes":[{"BetWin":{"Percent":0},"Prototypes":[{"Cylinders":[{"SymbolsIDs":[1]}]}]}]})",
       "Prototypes[0].Cylinders are 1, the slot has 2"},
      {R"({"m_WinPrototypes":[{"BetWin":{"Percent":"x"}}]})", "BetWin.Percent is no whole number"},
      {"{", "f.json"}};
  for (const auto& [json, reason] : cases) {
    try {
      PrototypeFile::Read(json, "f.json", {2, 1, 5});
      ADD_FAILURE() << "accepted: " << json;
    } catch (const std::exception& error) {
      EXPECT_THAT(error.what(), HasSubstr(reason));
    }
  }
}

TEST(PrototypeFileTest, TheProviderServesTheNearestStoredWin) {
  const TestFolder folder;
  const auto path = folder / "grids.json";
  engine::WriteFile(path, File({{0, 0, 0}, {200, 2, 2}, {50, 1, 1}}));
  const auto provider =
      engine::Make<SlotStaticFilePrototypesProvider>(PrototypeFile::SlotShape{2, 1, 5}, path);
  EXPECT_THROW(provider->GetPrototype({0}), std::logic_error);
  const auto load = provider->InitializeAsync();
  while (!load.IsFinished()) engine::Frames().Step(0.01);
  load.Result();

  const std::pair<int, int> cases[] = {{0, 0}, {50, 1}, {120, 1}, {125, 2}, {1000, 2}};
  for (const auto& [win, symbol] : cases) {
    EXPECT_EQ(provider->GetPrototype({win})->GetSymbol({0, 0}), symbol) << win;
  }
  const auto grid = provider->GetPrototype({50});
  grid->SetSymbol({0, 0}, 4);
  EXPECT_EQ(provider->GetPrototype({50})->GetSymbol({0, 0}), 1);
  EXPECT_EQ(provider->GetWinList()[1].Percent, 200) << "in the order of the file";
}

}  // namespace
}  // namespace velmora
