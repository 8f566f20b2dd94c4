#include "slots/outcome/prototypes/PrototypeFile.h"

#include <fmt/ranges.h>

#include <charconv>
#include <optional>
#include <stdexcept>

#include "engine/data/JsonDocument.h"
#include "framework/random/ListExtensions.h"

namespace velmora {
namespace {

using engine::JsonValue;

// A fault with the field where it is; the path grows on the way out.
struct Fault {
  std::string field;
  std::string reason;
};

constexpr std::int64_t kNoSymbol = -2;

bool IsInteger(const JsonValue& value) { return value.GetKind() == JsonValue::Kind::Integer; }

const JsonValue& Member(const JsonValue& object, std::string_view key) {
  const JsonValue* member = object.Find(key);
  if (!member) throw Fault{"." + std::string(key), "is missing"};
  return *member;
}

template <typename Visitor>
void ForEachEntry(const JsonValue& object, std::string_view key, Visitor visit) {
  for (std::size_t i = 0; const JsonValue& entry : Member(object, key).Entries()) {
    try {
      visit(entry);
    } catch (const Fault& fault) {
      throw Fault{fmt::format(".{}[{}]{}", key, i, fault.field), fault.reason};
    }
    ++i;
  }
}

WinMultiplier ReadWin(const JsonValue& entry, const PrototypeFile& file) {
  const JsonValue& percent = Member(Member(entry, "BetWin"), "Percent");
  if (!IsInteger(percent)) throw Fault{".BetWin.Percent", "is no whole number"};
  const WinMultiplier win{percent.Integer()};
  if (win < WinMultiplier::ZERO) throw Fault{".BetWin.Percent", "is below 0"};
  if (Contains(file.Wins(), win)) throw Fault{".BetWin", "is listed twice"};
  return win;
}

// Adds its symbols, cylinder by cylinder.
void ReadGrid(const JsonValue& grid, const PrototypeFile::SlotShape& slot,
              std::vector<std::int16_t>& symbols) {
  const std::size_t cylinders = Member(grid, "Cylinders").Entries().size();
  if (static_cast<int>(cylinders) != slot.width) {
    throw Fault{".Cylinders", fmt::format("are {}, the slot has {}", cylinders, slot.width)};
  }
  ForEachEntry(grid, "Cylinders", [&](const JsonValue& cylinder) {
    const auto cells = Member(cylinder, "SymbolsIDs").Entries();
    if (std::ssize(cells) != slot.height) {
      throw Fault{".SymbolsIDs",
                  fmt::format("are {}, the slot has {} rows", cells.size(), slot.height)};
    }
    for (const JsonValue& cell : cells) {
      const std::int64_t index = IsInteger(cell) ? cell.Integer() : kNoSymbol;
      if (index < SymbolGrid::EMPTY_SYMBOL || index >= slot.symbolCount) {
        throw Fault{".SymbolsIDs",
                    fmt::format("{} is none of the slot's {} symbols", index, slot.symbolCount)};
      }
      symbols.push_back(static_cast<std::int16_t>(index));
    }
  });
}

// Reads what ToJson writes, in a tenth of the time that a reader of any JSON takes: the player
// waits for it. Gives nothing when the text is laid out otherwise or holds a fault.
class PlainReader {
 public:
  PlainReader(std::string_view json, PrototypeFile::SlotShape slot) : m_Rest(json), m_Slot(slot) {}

  std::optional<PrototypeFile> Read() {
    PrototypeFile file(m_Slot.width, m_Slot.height);
    std::vector<std::int16_t> symbols;
    if (!Skip(R"({"m_WinPrototypes":[)")) return std::nullopt;
    do {
      std::int64_t win = -1;
      const bool isWin = Skip(R"({"BetWin":{"Percent":)") && Read(win) && win >= 0 &&
                         Skip(R"(},"Prototypes":[)") && !Contains(file.Wins(), WinMultiplier{win});
      if (!isWin) return std::nullopt;
      symbols.clear();
      do {
        if (!ReadGrid(symbols)) return std::nullopt;
      } while (Skip(","));
      if (!Skip("]}")) return std::nullopt;
      file.Add({win}, symbols);
    } while (Skip(",\n"));
    const bool isWhole = m_Rest == "]}\n" && Contains(file.Wins(), WinMultiplier::ZERO);
    return isWhole ? std::optional(std::move(file)) : std::nullopt;
  }

 private:
  bool ReadGrid(std::vector<std::int16_t>& symbols) {
    if (!Skip(R"({"Cylinders":[)")) return false;
    for (int x = 0; x < m_Slot.width; ++x) {
      if (!Skip(x > 0 ? R"(,{"SymbolsIDs":[)" : R"({"SymbolsIDs":[)")) return false;
      for (int y = 0; y < m_Slot.height; ++y) {
        std::int64_t symbol = kNoSymbol;
        if ((y > 0 && !Skip(",")) || !Read(symbol)) return false;
        if (symbol < SymbolGrid::EMPTY_SYMBOL || symbol >= m_Slot.symbolCount) return false;
        symbols.push_back(static_cast<std::int16_t>(symbol));
      }
      if (!Skip("]}")) return false;
    }
    return Skip("]}");
  }

  bool Skip(std::string_view text) {
    if (!m_Rest.starts_with(text)) return false;
    m_Rest.remove_prefix(text.size());
    return true;
  }
  bool Read(std::int64_t& number) {
    const auto [end, error] = std::from_chars(m_Rest.data(), m_Rest.data() + m_Rest.size(), number);
    if (error != std::errc()) return false;
    m_Rest.remove_prefix(end - m_Rest.data());
    return true;
  }

  std::string_view m_Rest;
  PrototypeFile::SlotShape m_Slot;
};

}  // namespace

PrototypeFile PrototypeFile::Read(std::string json, const std::string& fileName,
                                  SlotShape slot) try {
  if (auto file = PlainReader(json, slot).Read()) return *std::move(file);
  const engine::JsonDocument document(std::move(json), fileName);
  PrototypeFile file(slot.width, slot.height);
  ForEachEntry(document.Root(), "m_WinPrototypes", [&](const JsonValue& entry) {
    const WinMultiplier win = ReadWin(entry, file);
    std::vector<std::int16_t> symbols;
    ForEachEntry(entry, "Prototypes",
                 [&](const JsonValue& grid) { ReadGrid(grid, slot, symbols); });
    if (symbols.empty()) throw Fault{".Prototypes", "is empty"};
    file.Add(win, symbols);
  });
  if (!Contains(file.m_Wins, WinMultiplier::ZERO)) {
    throw Fault{".m_WinPrototypes", "has no losing grids, those of the win 0"};
  }
  file.m_Symbols.shrink_to_fit();
  return file;
} catch (const Fault& fault) {
  throw std::runtime_error(fmt::format("{}: {} {}", fileName, fault.field.substr(1), fault.reason));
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
  std::string json = R"({"m_WinPrototypes":[)";
  auto symbol = m_Symbols.begin();
  for (std::size_t w = 0; w < m_Wins.size(); ++w) {
    json += fmt::format(R"({}{{"BetWin":{{"Percent":{}}},"Prototypes":[)", w > 0 ? ",\n" : "",
                        m_Wins[w].Percent);
    for (std::size_t i = 0; i < GridCount(w); ++i) {
      json += i > 0 ? R"(,{"Cylinders":[)" : R"({"Cylinders":[)";
      for (int x = 0; x < m_Width; ++x, symbol += m_Height) {
        json += fmt::format(R"({}{{"SymbolsIDs":[{}]}})", x > 0 ? "," : "",
                            fmt::join(symbol, symbol + m_Height, ","));
      }
      json += "]}";
    }
    json += "]}";
  }
  return json + "]}\n";
}

}  // namespace velmora
