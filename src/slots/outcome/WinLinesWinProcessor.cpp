#include "slots/outcome/WinLinesWinProcessor.h"

#include <algorithm>

#include "slots/outcome/SlotGridRules.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

WinLinesWinProcessor::WinLinesWinProcessor(const SlotGridRules& rules,
                                           const WinLinesProcessorSettings& settings)
    : m_PayTable(rules), m_EvalStyle(settings.EvalStyle) {
  for (const WinLineConfig& line : settings.WinLines) {
    m_Lines.push_back({line.CylinderIndexes, line.GetSymbolCoordinates()});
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
  for (const Line& line : m_Lines) {
    if (m_EvalStyle > WinEvaluationStyle::FromStart || CanWinFromStart(*result->grid, line)) {
      AddLineWins(*result, line);
    }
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

// Most lines lose within their first cells: this finds out without reading the rest.
bool WinLinesWinProcessor::CanWinFromStart(const SymbolGrid& grid, const Line& line) const {
  const int length = static_cast<int>(line.rows.size());
  if (length == 0) return false;
  const std::int32_t first = grid.GetSymbol({0, line.rows[0]});
  const PayTable::Symbol& symbol = m_PayTable[first];
  if (symbol.isWild) return true;
  if (symbol.fewestToWin > length) return false;
  for (int i = 1; i < symbol.fewestToWin; ++i) {
    const std::int32_t next = grid.GetSymbol({i, line.rows[i]});
    if (next != first && !m_PayTable[next].isWild) return false;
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
