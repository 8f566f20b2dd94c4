#pragma once

#include <cstdint>

namespace velmora {

// Flags: a wild that also pays as a symbol of its own is Classic and Wild.
enum class SymbolType : std::int32_t { None = 0, Classic = 1, Wild = 2, Scatter = 4 };

constexpr SymbolType operator|(SymbolType a, SymbolType b) {
  return static_cast<SymbolType>(static_cast<int>(a) | static_cast<int>(b));
}

// Whether the symbol has every flag of `what`.
constexpr bool Is(SymbolType symbol, SymbolType what) {
  return (static_cast<int>(symbol) & static_cast<int>(what)) == static_cast<int>(what);
}

}  // namespace velmora
