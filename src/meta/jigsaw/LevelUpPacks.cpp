#include "meta/jigsaw/LevelUpPacks.h"

#include <charconv>

#include "meta/packs/PackReward.h"

namespace velmora {
namespace {

std::vector<std::string_view> Split(std::string_view text, char separator) {
  std::vector<std::string_view> parts;
  for (std::size_t start = 0; start <= text.size();) {
    const std::size_t end = std::min(text.find(separator, start), text.size());
    parts.push_back(text.substr(start, end - start));
    start = end + 1;
  }
  return parts;
}

std::int32_t ParseCell(std::string_view cell) {
  std::int32_t number = 0;
  const auto [end, error] = std::from_chars(cell.data(), cell.data() + cell.size(), number);
  if (error != std::errc() || end != cell.data() + cell.size()) {
    throw std::invalid_argument(fmt::format("\"{}\" is no number", cell));
  }
  return number;
}

}  // namespace

std::vector<LevelUpRewardConfig> ParseUniqueLevelUpRewardConfig(
    std::string_view table, const std::vector<PackSettingsId>& columns) {
  std::vector<LevelUpRewardConfig> levels;
  for (const std::string_view row : Split(table, ' ')) {
    const auto cells = Split(row, '\t');
    LevelUpRewardConfig& level = levels.emplace_back();
    level.Level = ParseCell(cells[0]);
    for (std::size_t i = 1; i < cells.size(); ++i) {
      const std::int32_t count = ParseCell(cells[i]);
      if (count == 0) continue;
      if (i > columns.size()) {
        throw std::out_of_range(fmt::format("Puzzle pack index {} is out of bounds", i - 1));
      }
      level.Reward.m_Rewards.push_back(
          engine::Make<SerializedPackReward>(Pack{columns[i - 1], count}));
    }
  }
  return levels;
}

}  // namespace velmora
