#include "slots/outcome/PrototypeFile.h"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/data/Json.h"
#include "framework/core/ListExtensions.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

// The file's own shape.
struct StoredCylinder {
  std::vector<std::int16_t> SymbolsIDs;
  void DescribeTo(engine::Fields& fields) { fields.Add("SymbolsIDs", SymbolsIDs); }
};
struct StoredGrid {
  std::vector<StoredCylinder> Cylinders;
  void DescribeTo(engine::Fields& fields) { fields.Add("Cylinders", Cylinders); }
};
struct StoredWin {
  WinMultiplier BetWin;
  std::vector<StoredGrid> Prototypes;
  void DescribeTo(engine::Fields& fields) {
    fields.Add("BetWin", BetWin);
    fields.Add("Prototypes", Prototypes);
  }
};
struct StoredWins {
  std::vector<StoredWin> m_WinPrototypes;
  void DescribeTo(engine::Fields& fields) { fields.Add("m_WinPrototypes", m_WinPrototypes); }
};

}  // namespace

PrototypeFile PrototypeFile::Read(std::string_view json, std::string_view fileName,
                                  const SlotSettings& settings) {
  const auto fail = [&](std::string_view field, std::string_view reason) {
    throw std::runtime_error(fmt::format("{}: {}: {}", fileName, field, reason));
  };
  const int symbolCount = static_cast<int>(settings.Symbols().size());
  PrototypeFile file(settings.SlotSize().x, settings.SlotSize().y);
  const auto stored = engine::FromJson<StoredWins>(json, fileName);
  for (std::size_t w = 0; w < stored.m_WinPrototypes.size(); ++w) {
    const StoredWin& win = stored.m_WinPrototypes[w];
    const std::string field = fmt::format("m_WinPrototypes[{}]", w);
    if (Contains(file.m_Wins, win.BetWin)) fail(field + ".BetWin", "listed twice");
    if (win.Prototypes.empty()) fail(field + ".Prototypes", "no grids");
    for (std::size_t g = 0; g < win.Prototypes.size(); ++g) {
      const auto& cylinders = win.Prototypes[g].Cylinders;
      const auto place = [&] { return fmt::format("{}.Prototypes[{}].Cylinders", field, g); };
      if (std::ssize(cylinders) != file.m_Width) fail(place(), "not as many as the slot has");
      for (std::size_t x = 0; x < cylinders.size(); ++x) {
        const auto& symbols = cylinders[x].SymbolsIDs;
        if (std::ssize(symbols) != file.m_Height) {
          fail(fmt::format("{}[{}].SymbolsIDs", place(), x), "not as many rows as the slot has");
        }
        for (const std::int16_t symbol : symbols) {
          if (symbol < SymbolGrid::EMPTY_SYMBOL || symbol >= symbolCount) {
            fail(fmt::format("{}[{}].SymbolsIDs", place(), x),
                 fmt::format("{} is no symbol of the slot's {}", symbol, symbolCount));
          }
          file.m_Symbols.push_back(symbol);
        }
      }
    }
    file.m_Wins.push_back(win.BetWin);
    file.m_Ends.push_back(file.m_Ends.back() + win.Prototypes.size());
  }
  if (!Contains(file.m_Wins, WinMultiplier::ZERO)) fail("m_WinPrototypes", "no losing grids");
  file.m_Symbols.shrink_to_fit();
  return file;
}

void PrototypeFile::CopyGrid(std::size_t win, std::size_t index, SymbolGrid& grid) const {
  grid.Assign(m_Width, m_Height,
              std::span(m_Symbols).subspan((m_Ends[win] + index) * GridSize(), GridSize()));
}

void PrototypeFile::Add(WinMultiplier win, std::span<const std::int16_t> symbols) {
  m_Wins.push_back(win);
  m_Symbols.insert(m_Symbols.end(), symbols.begin(), symbols.end());
  m_Ends.push_back(m_Ends.back() + symbols.size() / GridSize());
}

std::string PrototypeFile::ToJson() const {
  StoredWins stored;
  auto symbol = m_Symbols.begin();
  for (std::size_t w = 0; w < m_Wins.size(); ++w) {
    StoredWin& win = stored.m_WinPrototypes.emplace_back();
    win.BetWin = m_Wins[w];
    win.Prototypes.resize(GridCount(w), {std::vector<StoredCylinder>(m_Width)});
    for (StoredGrid& grid : win.Prototypes) {
      for (StoredCylinder& cylinder : grid.Cylinders) {
        cylinder.SymbolsIDs.assign(symbol, symbol + m_Height);
        symbol += m_Height;
      }
    }
  }
  return engine::ToJson(stored);
}

}  // namespace velmora
