#pragma once

#include <any>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/math/EffectRandom.h"

namespace velmora {

// A symbol by its index in the slot's collection, with what the result says of its cell.
struct ReelSymbol {
  std::int32_t index = -1;
  std::any data;
};

// The symbols that come into a reel while it spins, one after another: the last result once more,
// then any, and at the end the new result.
class ReelCylinder {
 public:
  // The symbols that pass by while it runs.
  ReelCylinder(int rows, std::vector<std::int32_t> passing);

  // What the next spin brings, from the lowest row up. A row without a symbol gets any.
  void SetSymbols(std::span<const ReelSymbol> column);
  std::span<const ReelSymbol> GetSymbols() const { return m_Result; }

  void StartSpin(std::span<const ReelSymbol> shown);
  // On a reel that runs upwards it comes in from its highest row on.
  void BringInResult(bool reversed);
  ReelSymbol GetNextSymbol();
  ReelSymbol GetFillerSymbol() { return {m_Passing[m_AnySymbol(engine::EffectRandom())], {}}; }

 private:
  std::vector<ReelSymbol> m_Result;
  std::vector<ReelSymbol> m_Upcoming;  // the next one is the last
  std::vector<std::int32_t> m_Passing;
  std::uniform_int_distribution<std::size_t> m_AnySymbol;
};

}  // namespace velmora
