#include "slots/outcome/evaluation/WinLinesWinProcessor.h"

#include <algorithm>

#include "slots/outcome/SlotGridRules.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

WinLinesWinProcessor::WinLinesWinProcessor(const SlotGridRules& rules,
                                           const WinLinesProcessorSettings& settings)
    : m_Width(rules.width),
      m_Height(rules.height),
      m_PayTable(rules),
      m_EvalStyle(settings.EvalStyle) {
  for (const WinLineConfig& line : settings.WinLines) {
    Line& added = m_Lines.emplace_back();
    added.rows = line.CylinderIndexes;
    added.cells = line.GetSymbolCoordinates();
    for (const SymbolCoordinates cell : added.cells) {
      added.places.push_back(cell.X * m_Height + cell.Y);
    }
  }
  for (int symbol = SymbolGrid::EMPTY_SYMBOL; symbol < m_PayTable.Count(); ++symbol) {
    const PayTable::Symbol& entry = m_PayTable[symbol];
    m_FewestToWin.push_back(entry.isWild ? 0 : entry.fewestToWin);
  }
  for (int symbol = 0; symbol < m_PayTable.Count(); ++symbol) {
    if (Is(m_PayTable[symbol].type, SymbolType::Scatter)) m_ScatterSymbols.push_back(symbol);
    if (m_PayTable[symbol].multipliesLines) m_WildMultiplierSymbols.push_back(symbol);
  }
}

std::shared_ptr<SpinResult> WinLinesWinProcessor::ProcessWinnings(
    std::shared_ptr<SymbolGrid> grid) {
  m_PayTable.CheckSymbols(*grid);
  auto result = m_Results.Take();
  result->Reset(std::move(grid));
  AddScatterWins(*result);
  // Most lines lose within their first cells: on a grid of the slot's size that is seen at a
  // glance.
  const bool isQuick = m_EvalStyle <= WinEvaluationStyle::FromStart &&
                       result->grid->Width() == m_Width && result->grid->Height() == m_Height;
  const std::int32_t* symbols = result->grid->Symbols().data();
  for (const Line& line : m_Lines) {
    if (!isQuick || CanWinFromStart(symbols, line)) AddLineWins(*result, line);
  }
  return result;
}

void WinLinesWinProcessor::AddScatterWins(SpinResult& result) const {
  for (const std::int32_t symbol : m_ScatterSymbols) {
    const auto count = std::ranges::count(result.grid->Symbols(), symbol);
    const WinMultiplier win = m_PayTable[symbol].Win(count);
    if (!win.IsWin()) continue;
    WinDefinition& definition = result.winDefinitions.emplace_back();
    definition.winType = SymbolType::Scatter;
    definition.basicWin = win;
    definition.winningSymbols = result.grid->GetSymbolCoordinates(symbol);
    result.winMultiplier += win;
  }
}

bool WinLinesWinProcessor::CanWinFromStart(const std::int32_t* symbols, const Line& line) const {
  const int* fewestToWin = m_FewestToWin.data() + 1;
  const std::int32_t* places = line.places.data();
  const std::int32_t first = symbols[places[0]];
  const int needed = fewestToWin[first];
  if (needed > static_cast<int>(line.places.size())) return false;
  for (int i = 1; i < needed; ++i) {
    const std::int32_t next = symbols[places[i]];
    if (next != first && fewestToWin[next] > 0) return false;
  }
  return true;
}

void WinLinesWinProcessor::AddLineWins(SpinResult& result, const Line& line) {
  const int length = static_cast<int>(line.rows.size());
  m_Symbols.resize(length);
  for (int i = 0; i < length; ++i) m_Symbols[i] = result.grid->GetSymbol({i, line.rows[i]});

  Run run = EvaluateRun(0, 0);
  AddWin(result, line, run, 0);
  if (run.count == length) return;
  if (m_EvalStyle == WinEvaluationStyle::FromStartAndEnd) {
    std::ranges::reverse(m_Symbols);
    run = EvaluateRun(0, 0);
    AddWin(result, line, run, length - run.count);
  } else if (m_EvalStyle == WinEvaluationStyle::Anywhere) {
    for (int start; (start = run.lastNonWild + 1) < length - 1;) {
      run = EvaluateRun(start, 0);
      AddWin(result, line, run, start);
    }
  }
}

WinLinesWinProcessor::Run WinLinesWinProcessor::EvaluateRun(int start, int wildsBefore) const {
  Run run;
  run.lastNonWild = start;
  const int length = static_cast<int>(m_Symbols.size());
  if (start >= length || m_Symbols[start] == SymbolGrid::EMPTY_SYMBOL) return run;

  const std::int32_t first = m_Symbols[start];
  const PayTable::Symbol& symbol = m_PayTable[first];
  int runLength = 1;
  if (symbol.isClassic) {
    for (; start + runLength < length; ++runLength) {
      const std::int32_t next = m_Symbols[start + runLength];
      if (next == first) {
        run.lastNonWild = start + runLength;
      } else if (!m_PayTable[next].isWild) {
        break;
      }
    }
    const WinMultiplier win = symbol.Win(runLength + wildsBefore);
    const WinMultiplier multiplier = WildMultiplier(first, start, runLength);
    if ((win * multiplier).IsWin()) {
      run.symbol = first;
      run.baseWin = win;
      run.lineMultiplier = multiplier;
      run.count = runLength;
    }
  }
  if (!symbol.isWild) return run;

  // Leading wilds count towards the symbol after them, if that pays more than they do themselves.
  Run rest = EvaluateRun(start + runLength, wildsBefore + runLength);
  rest.count += runLength;
  rest.lineMultiplier = WildMultiplier(rest.symbol, start, rest.count);
  return rest.baseWin * rest.lineMultiplier > run.baseWin ? rest : run;
}

WinMultiplier WinLinesWinProcessor::WildMultiplier(std::int32_t winningSymbol, int start,
                                                   int count) const {
  WinMultiplier multiplier = WinMultiplier::ONE;
  for (const std::int32_t wild : m_WildMultiplierSymbols) {
    if (wild == winningSymbol && !m_PayTable[wild].multipliesItself) continue;
    const auto from = m_Symbols.begin() + start;
    multiplier = m_PayTable[wild].LineMultiplier(std::count(from, from + count, wild)) * multiplier;
  }
  return multiplier;
}

void WinLinesWinProcessor::AddWin(SpinResult& result, const Line& line, const Run& run,
                                  int start) const {
  const WinMultiplier win = run.baseWin * run.lineMultiplier;
  if (run.symbol == SymbolGrid::EMPTY_SYMBOL || !win.IsWin()) return;
  WinDefinition& definition = result.winDefinitions.emplace_back();
  definition.winType = SymbolType::Classic;
  definition.basicWin = run.baseWin;
  definition.winModificator = run.lineMultiplier;
  definition.winDefinitionPattern = line.cells;
  for (int i = start; i < start + run.count; ++i) definition.winningSymbols.Add({i, line.rows[i]});
  result.winMultiplier += win;
}

}  // namespace velmora
