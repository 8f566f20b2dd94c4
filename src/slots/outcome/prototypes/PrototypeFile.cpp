#include "slots/outcome/prototypes/PrototypeFile.h"

#include <fmt/ranges.h>

#include <stdexcept>

#include "engine/data/JsonDocument.h"
#include "framework/core/ListExtensions.h"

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

}  // namespace

PrototypeFile PrototypeFile::Read(std::string json, const std::string& fileName,
                                  SlotShape slot) try {
  const engine::JsonDocument document(std::move(json), fileName);
  PrototypeFile file(slot.width, slot.height);
  ForEachEntry(document.Root(), "m_WinPrototypes", [&](const JsonValue& entry) {
    const JsonValue& percent = Member(Member(entry, "BetWin"), "Percent");
    if (!IsInteger(percent)) throw Fault{".BetWin.Percent", "is no whole number"};
    const WinMultiplier win{percent.Integer()};
    if (win < WinMultiplier::ZERO) throw Fault{".BetWin.Percent", "is below 0"};
    if (Contains(file.m_Wins, win)) throw Fault{".BetWin", "is listed twice"};
    ForEachEntry(entry, "Prototypes", [&](const JsonValue& grid) {
      const auto cylinders = Member(grid, "Cylinders").Entries();
      if (std::ssize(cylinders) != file.m_Width) {
        throw Fault{".Cylinders",
                    fmt::format("are {}, the slot has {}", cylinders.size(), file.m_Width)};
      }
      ForEachEntry(grid, "Cylinders", [&](const JsonValue& cylinder) {
        const auto symbols = Member(cylinder, "SymbolsIDs").Entries();
        if (std::ssize(symbols) != file.m_Height) {
          throw Fault{".SymbolsIDs",
                      fmt::format("are {}, the slot has {} rows", symbols.size(), file.m_Height)};
        }
        for (const JsonValue& symbol : symbols) {
          const std::int64_t index = IsInteger(symbol) ? symbol.Integer() : kNoSymbol;
          if (index < SymbolGrid::EMPTY_SYMBOL || index >= slot.symbolCount) {
            throw Fault{".SymbolsIDs", fmt::format("{} is none of the slot's {} symbols", index,
                                                   slot.symbolCount)};
          }
          file.m_Symbols.push_back(static_cast<std::int16_t>(index));
        }
      });
    });
    const std::size_t end = file.m_Symbols.size() / file.GridSize();
    if (end == file.m_Ends.back()) throw Fault{".Prototypes", "is empty"};
    file.m_Wins.push_back(win);
    file.m_Ends.push_back(end);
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
