#pragma once

#include <cstdint>
#include <random>
#include <span>
#include <vector>

namespace velmora {

// The symbols that come into a reel while it spins, one after another: the last result once more,
// then any, and at the end the new result. They go by their index in the slot's collection.
class ReelCylinder {
 public:
  ReelCylinder(int rows, int symbolsCount);

  // What the next spin brings, from the lowest row up. A row without a symbol gets any.
  void SetSymbols(std::span<const std::int32_t> column);
  std::span<const std::int32_t> GetSymbols() const { return m_Result; }

  void StartSpin(std::span<const std::int32_t> shown);
  // On a reel that runs upwards it comes in from its highest row on.
  void BringInResult(bool reversed);
  std::int32_t GetNextSymbol();
  std::int32_t GetFillerSymbol() { return m_AnySymbol(m_Random); }

 private:
  std::vector<std::int32_t> m_Result;
  std::vector<std::int32_t> m_Upcoming;  // the next one is the last
  std::uniform_int_distribution<std::int32_t> m_AnySymbol;
  std::minstd_rand m_Random{std::random_device()()};
};

}  // namespace velmora
