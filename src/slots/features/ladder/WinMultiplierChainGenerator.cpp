#include "slots/features/ladder/WinMultiplierChainGenerator.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/log/Log.h"
#include "framework/random/DynamicRandomSelector.h"
#include "framework/random/ListExtensions.h"

namespace velmora {

// Composes one chain, from its last step down to its first.
class WinMultiplierChainGenerator::Composer {
 public:
  Composer(const WinMultiplierChainGenerator& generator, const Options& options)
      : m_WinList(generator.m_WinList),
        m_Tiers(generator.m_MultiplierTiers),
        m_Options(options),
        m_Random(options.seed < 0 ? std::nullopt : std::optional(options.seed)),
        m_LogStart(options.log ? options.log->size() : 0) {}

  WinChain Compose(WinMultiplier expectedWin) {
    const WinMultiplier target = Clamp(expectedWin);
    const int finalTier = SelectFinalTier(target);
    Log("Selected FINAL tier index: {} for final win: {}", finalTier, target.ToText());
    // With few steps allowed, or between two tiers, the chain pays as near to the target as it can.
    m_Remaining = std::clamp(target, m_Tiers[finalTier].min, m_Tiers[finalTier].max);
    SetOptimalCount(finalTier);
    for (int tier = finalTier; tier > 0 && PickStep(tier);) --tier;
    if (static_cast<int>(m_Picks.size()) == finalTier) PickFirstStep();
    return Finish(target);
  }

 private:
  template <typename... Args>
  void Log(fmt::format_string<Args...> pattern, Args&&... args) const {
    if (m_Options.log) *m_Options.log += fmt::format(pattern, std::forward<Args>(args)...) + "\n";
  }
  template <typename... Args>
  void Error(fmt::format_string<Args...> pattern, Args&&... args) const {
    const std::string text = fmt::format(pattern, std::forward<Args>(args)...);
    engine::LogError("{}", text);
    Log("{}", text);
  }

  WinMultiplier Clamp(WinMultiplier win) const {
    const WinMultiplier min = m_Tiers.front().min, max = m_Tiers.back().max;
    if (win < min) {
      Error("Expected win {} is out of bounds! Min: {}", win.ToText(), min.ToText());
    } else if (win > max) {
      Error("Expected win {} is out of bounds! Min: {}, Max: {}", win.ToText(), min.ToText(),
            max.ToText());
    }
    return std::clamp(win, min, max);
  }

  int SelectFinalTier(WinMultiplier target) {
    int low = 0;
    while (target > m_Tiers[low].max) ++low;
    int high = static_cast<int>(m_Tiers.size()) - 1;
    while (target < m_Tiers[high].min) --high;
    const int limit = m_Options.maxMultiplierCount;
    const int upper = limit > 0 ? std::min(limit - 1, high) : high;
    if (m_Options.strategy == ComposeStrategy::MinTier) return low;
    if (m_Options.strategy == ComposeStrategy::MaxTier) return upper;

    DynamicRandomSelector<int> tiers(m_Random.Next());
    for (int i = low; i <= upper && m_Tiers[i].min <= target; ++i) {
      if (target > m_Tiers[i].max) continue;
      const float weight = Weight(m_Tiers[i], target);
      Log("Adding tier: {} with weight: {} for final win: {}", i, weight, target.ToText());
      tiers.Add(i, weight);
    }
    return tiers.HasItems() ? tiers.Build().SelectRandomItem() : upper;
  }

  float Weight(const MultiplierTier& tier, WinMultiplier target) const {
    if (m_Options.strategy == ComposeStrategy::TrueRandom) return 1;
    const float range = (tier.max - tier.min).Multiplier();
    const float place =
        range == 0 ? 0 : std::clamp((target - tier.min).Multiplier() / range, 0.0f, 1.0f);
    const float weight = 1 - std::abs(1 - 2 * place) + 0.1f;
    const bool isMultiplied = m_Options.strategy == ComposeStrategy::GaussianMultiplied;
    return isMultiplied ? weight * tier.multiplier.Multiplier() : weight;
  }

  void SetOptimalCount(int finalTier) {
    m_OptimalCount = std::min(m_Options.optimalWinItemCount, finalTier + 1);
    if (m_OptimalCount <= 0) return;
    while (m_Tiers[std::max(0, m_OptimalCount - 2)].max < m_Remaining &&
           m_OptimalCount < static_cast<int>(m_Tiers.size())) {
      ++m_OptimalCount;
      Log("Adjusting optimal win item count to: {}", m_OptimalCount);
    }
  }

  // The candidates leave so much of the win that the steps below can still pay it.
  bool PickStep(int tier) {
    const MultiplierTier& current = m_Tiers[tier];
    const MultiplierTier& previous = m_Tiers[tier - 1];
    const WinMultiplier min = m_Remaining - previous.max, max = m_Remaining - previous.min;
    std::vector<WinMultiplier> candidates;
    std::ranges::copy_if(m_WinList, std::back_inserter(candidates), [&](WinMultiplier win) {
      return win * current.multiplier >= min && win * current.multiplier <= max;
    });
    if (candidates.empty()) {
      Error("! No valid multipliers found for tier {} with remaining win: {}. Min: {}, Max: {}",
            tier, m_Remaining.ToText(), min.ToText(), max.ToText());
      return false;
    }
    const WinMultiplier pick =
        m_OptimalCount < 0 ? SelectRandom(candidates, &m_Random) : PickShared(candidates, tier);
    const WinMultiplier pay = pick * current.multiplier;
    m_Remaining -= pay;
    m_Picks.push_back(pick);
    Log("+ Added index {} ({}) for tier {} [tierMulti: {}] concretely:{} and remaining win: {}",
        IndexOf(m_WinList, pick), pick.ToText(), tier, current.multiplier.ToText(), pay.ToText(),
        m_Remaining.ToText());
    return true;
  }

  // Chance decides whether this is one of the steps that share the win; the others stay small.
  WinMultiplier PickShared(const std::vector<WinMultiplier>& candidates, int tier) {
    if (m_Random.Range(0, tier) >= m_OptimalCount) return candidates.front();
    const float multiplier = m_Tiers[tier].multiplier.Multiplier();
    const float average = m_Tiers[tier - 1].multiplierSum.Multiplier() / static_cast<float>(tier);
    const float aim = m_Remaining.Multiplier() * multiplier /
                      (average * static_cast<float>(m_OptimalCount - 1) + multiplier);
    WinMultiplier pick = GetMinBy(candidates, [&](WinMultiplier win) {
      return std::abs((win * m_Tiers[tier].multiplier).Multiplier() - aim);
    });
    const engine::Vec2 delta = m_Options.randomPickWinDelta.value_or(engine::Vec2());
    if (m_OptimalCount > 1 && (delta.x != 0 || delta.y != 0)) {
      const float index = static_cast<float>(IndexOf(candidates, pick));
      const float last = static_cast<float>(candidates.size() - 1);
      const auto draw = [this](float from, float to) {
        return std::clamp(m_Random.Range(from, to), 0.0f, 1.0f);
      };
      const int low = static_cast<int>(std::nearbyint(draw(1 - delta.x, 1) * index));
      const int high = static_cast<int>(std::nearbyint(index + (last - index) * draw(0, delta.y)));
      pick = candidates[m_Random.Range(low, high + 1)];
    }
    --m_OptimalCount;
    return pick;
  }

  void PickFirstStep() {
    const WinMultiplier pick = GetMinBy(m_WinList, [this](WinMultiplier win) {
      return std::abs(win.Multiplier() - m_Remaining.Multiplier());
    });
    m_Remaining -= pick;
    m_Picks.push_back(pick);
    Log("+ Added index {} ({}) for tier {} [x1] concretely:{} and remaining win: {}",
        IndexOf(m_WinList, pick), pick.ToText(), 0, pick.ToText(), m_Remaining.ToText());
  }

  WinChain Finish(WinMultiplier target) {
    Log("");
    Log("=== Composing final expected win [{}]: (remaining: {})", target.ToText(),
        m_Remaining.ToText());
    WinChain chain;
    std::ranges::reverse(m_Picks);
    for (std::size_t i = 0; i < m_Picks.size(); ++i) {
      const WinMultiplicated step{m_Picks[i], m_Tiers[i].multiplier};
      chain.steps.push_back(step);
      chain.realWin += step.win * step.multiplier;
      Log("Adding tier win: {:>9} | Win[{:>3}]: {:>9} x {:>9} | Current win sum: {}",
          (step.win * step.multiplier).ToText(), IndexOf(m_WinList, step.win), step.win.ToText(),
          step.multiplier.ToText(), chain.realWin.ToText());
    }
    if (m_Options.log) {
      m_Options.log->insert(
          m_LogStart, fmt::format("WIN - Expected: {} | Real win: {} | Remaning: {} | Seed: {}\n",
                                  target.ToText(), chain.realWin.ToText(), m_Remaining.ToText(),
                                  m_Random.Seed()));
      Log("{:=<29}", "");
    }
    return chain;
  }

  const std::vector<WinMultiplier>& m_WinList;
  const std::vector<MultiplierTier>& m_Tiers;
  const Options& m_Options;
  SeedRandom m_Random;
  std::size_t m_LogStart;
  WinMultiplier m_Remaining;
  int m_OptimalCount = -1;
  std::vector<WinMultiplier> m_Picks;  // the last step's first
};

WinMultiplierChainGenerator::WinMultiplierChainGenerator(std::vector<WinMultiplier> winList,
                                                         std::vector<WinMultiplier> multipliers)
    : m_WinList(std::move(winList)) {
  if (m_WinList.empty() || multipliers.empty()) {
    throw std::invalid_argument("a chain of wins needs wins and multipliers");
  }
  const auto [lowest, highest] = std::ranges::minmax(m_WinList);
  WinMultiplier sum;
  for (const WinMultiplier multiplier : multipliers) {
    sum += multiplier;
    m_MultiplierTiers.push_back({multiplier, sum, lowest * sum, highest * sum});
  }
}

WinChain WinMultiplierChainGenerator::GetWinChain(WinMultiplier expectedWin,
                                                  const Options& options) const {
  return Composer(*this, options).Compose(expectedWin);
}

}  // namespace velmora
