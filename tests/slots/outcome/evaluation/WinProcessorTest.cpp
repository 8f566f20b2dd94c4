#include <gtest/gtest.h>

#include "slots/outcome/evaluation/FullFillWinProcessor.h"
#include "slots/outcome/evaluation/WinLinesWinProcessor.h"
#include "slots/outcome/TestSlot.h"

namespace velmora {
namespace {

using enum SymbolType;

// Each win as "100*2 A0 A1 M2": its pay, its multiplier and its symbols by cylinder.
std::string Describe(const TestSlot& slot, const SpinResult& result) {
  std::string text;
  for (const WinDefinition& win : result.winDefinitions) {
    text += fmt::format("{}{}*{}", text.empty() ? "" : "; ", win.basicWin.Percent,
                        win.winModificator.Multiplier());
    for (const SymbolCoordinates cell : win.winningSymbols) {
      text += fmt::format(" {}", slot.rules.symbols[result.grid->GetSymbol(cell)]->Name);
      text += std::to_string(cell.X);
    }
  }
  return text;
}

TEST(WinProcessorTest, LinesPayTheirRuns) {
  TestSlot slot(6, 1);
  slot.Add("A", Classic, {{3, {100}}, {4, {200}}, {5, {500}}});
  slot.Add("B", Classic, {{3, {100}}});
  slot.Add("W", Wild);
  slot.Add("M", Wild, {{1, {100}, {200}}});
  slot.Add("S", Scatter, {{3, {500}}});
  slot.Add("T", Scatter, {{2, {50}}});
  slot.Add("X", Classic);
  slot.Add("C", Classic | Wild, {{2, {300}}, {4, {350}}});  // pays as itself too
  slot.Add("L", Classic, {{3, {1}}});

  using enum WinEvaluationStyle;
  const std::tuple<const char*, WinEvaluationStyle, int, const char*> cases[] = {
      {"AAWBBX", FromStart, 100, "100*1 A0 A1 W2"},
      {"AAMBBX", FromStart, 200, "100*2 A0 A1 M2"},
      {"AMMBBX", FromStart, 200, "100*2 A0 M1 M2"},  // one row for any count from 1 on
      {"WWAAAX", FromStart, 500, "500*1 W0 W1 A2 A3 A4"},
      {"AA.AAA", FromStart, 0, ""},
      {"BBXAAA", FromStart, 0, ""},
      {"BBXAAA", None, 0, ""},
      {"BBXAAA", Anywhere, 100, "100*1 A3 A4 A5"},
      {"BBXAAA", FromStartAndEnd, 100, "100*1 A3 A4 A5"},
      {"AAABBB", FromStartAndEnd, 200, "100*1 A0 A1 A2; 100*1 B3 B4 B5"},
      {"AAAAAA", FromStartAndEnd, 500, "500*1 A0 A1 A2 A3 A4 A5"},
      {"AAAAAA", Anywhere, 500, "500*1 A0 A1 A2 A3 A4 A5"},
      {"SXSTST", FromStart, 550, "500*1 S0 S2 S4; 50*1 T3 T5"},
      {"CCAXXX", FromStart, 300, "300*1 C0 C1"},           // two wilds pay more than three A
      {"CCAAAX", FromStart, 500, "500*1 C0 C1 A2 A3 A4"},  // and less than five
      {"LLLXXX", FromStart, 1, "1*1 L0 L1 L2"},            // a hundredth of the bet is a win
  };
  const auto settings = engine::Make<WinLinesProcessorSettings>();
  settings->WinLines = {{{0, 0, 0, 0, 0, 0}}};
  for (const auto& [line, style, total, wins] : cases) {
    SCOPED_TRACE(line);
    settings->EvalStyle = style;
    WinLinesWinProcessor processor(slot.rules, *settings);
    const auto result = processor.ProcessWinnings(slot.Grid(line));
    EXPECT_EQ(Describe(slot, *result), wins);
    EXPECT_EQ(result->winMultiplier.Percent, total);
  }
}

TEST(WinProcessorTest, ChainsPayAsFarAsTheyGo) {
  TestSlot slot(5, 3);
  slot.Add("A", Classic, {{3, {50}}, {5, {200}}});
  slot.Add("B", Classic, {{3, {100}}});
  slot.Add("W", Wild);
  slot.Add("M", Wild, {{1, {100}, {300}}});
  slot.Add("Z", Classic);
  slot.Add("C", Classic | Wild, {{4, {70}}});

  const std::tuple<const char*, int, const char*> cases[] = {
      {"AAAZZ ZZZZZ ZZZZZ", 50, "50*1 A0 A1 A2"},
      {"AZZZZ ZAAZZ AZZZZ", 100, "50*1 A0 A1 A2; 50*1 A0 A1 A2"},
      {"AAWAA ZZZZZ ZZZZZ", 200, "200*1 A0 A1 W2 A3 A4"},
      {"AMAZZ ZZZZZ ZZZZZ", 150, "50*3 A0 M1 A2"},
      {"WWBZZ ZZAZZ ZZZZZ", 150, "100*1 W0 W1 B2; 50*1 W0 W1 A2"},
      {"WWWZZ ....Z ....Z", 0, ""},
      {"CWCW. ..... .....", 70, "70*1 C0 W1 C2 W3"},
      {".AAAA .AAAA .AAAA", 0, ""},
  };
  FullFillWinProcessor processor(slot.rules);
  for (const auto& [rows, total, wins] : cases) {
    SCOPED_TRACE(rows);
    const auto result = processor.ProcessWinnings(slot.Grid(rows));
    EXPECT_EQ(Describe(slot, *result), wins);
    EXPECT_EQ(result->winMultiplier.Percent, total);
  }
  const auto all = processor.ProcessWinnings(slot.Grid("AAAAA AAAAA AAAAA"));
  EXPECT_EQ(all->winDefinitions.size(), 243u);
  EXPECT_EQ(all->winMultiplier.Percent, 243 * 200);
}

TEST(WinProcessorTest, AnUnknownSymbolIsRefused) {
  TestSlot slot(5, 3);
  slot.Add("A", Classic, {{3, {50}}});
  const auto grid = slot.Grid("AAAAA AAAAA AAAAA");
  for (const int symbol : {-2, 1, 1000000}) {
    grid->SetSymbol({4, 2}, symbol);
    EXPECT_THROW(FullFillWinProcessor(slot.rules).ProcessWinnings(grid), std::out_of_range);
  }
}

}  // namespace
}  // namespace velmora
