#include "slots/flooding/FloodingRideBuilder.h"

#include <algorithm>
#include <set>

#include "slots/flooding/SymbolFloodingFeatureGameSettings.h"
#include "slots/outcome/evaluation/WinLinesProcessorSettings.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

constexpr std::size_t kPoolSize = 5000;
constexpr float kRunEnd = 0.4f;  // the part of a run that may bring the next one
constexpr std::int64_t kLeastMaxWin = 300;
constexpr int kTriggerSymbols = 3;  // in the middle of a ride
constexpr int kTriggerAttempts = 25;
constexpr int kExchanges = 100;
// How often a symbol stands on the reels, beside those that are rare.
constexpr int kFloodingWeight = 10;
constexpr int kPlainWeight = 3;
// Of what is left to win.
constexpr float kTriggerShare = 0.35f;
constexpr float kFirstSpinShare = 0.05f;
constexpr float kPreferredClean = 30;       // bets; less without floods is drawn more often
constexpr float kEndOfRide = 0.45f;         // where a win may be raised
constexpr std::ptrdiff_t kNearestWins = 3;  // to choose from, when none is close
constexpr float kTolerance = 0.1f;          // how far off the whole win may be
constexpr float kRaiseTolerance = 0.03f;    // what one exchange may leave of it

// Few trigger symbols, or the reels would wait for more of them in every other spin.
std::map<std::int32_t, std::int32_t> GetWeights(const SlotGridRules& rules,
                                                const std::vector<std::int32_t>& floodingSymbols,
                                                std::int32_t triggerSymbol) {
  std::map<std::int32_t, std::int32_t> weights;
  for (const SlotSymbolSettings* symbol : rules.symbols) {
    const bool floods = std::ranges::count(floodingSymbols, symbol->SymbolIndex) > 0;
    const bool isRare =
        Is(symbol->SymbolType, SymbolType::Wild) || symbol->SymbolIndex == triggerSymbol;
    weights[symbol->SymbolIndex] = isRare ? 1 : floods ? kFloodingWeight : kPlainWeight;
  }
  return weights;
}

}  // namespace

FloodingRideBuilder::FloodingRideBuilder(const SymbolFloodingFeatureGameSettings& settings,
                                         const SlotSettings& slot, FloodingRidePlan plan)
    : m_Plan(std::move(plan)),
      m_Triggers(settings, slot),
      m_Floods(slot),
      m_Grids(engine::Make<RandomPrototypeGenerator>(slot.GridRules(), m_Plan.seed)),
      m_WinProcessor(std::dynamic_pointer_cast<IWinProcessor>(
          slot.Components->GetSettings<WinLinesProcessorSettings>()->CreateComponent(slot))) {
  m_Grids->WithWeights(
      GetWeights(slot.GridRules(), m_Plan.symbols, slot.GetSymbolIndex(settings.TriggerSymbol)));
}

std::int64_t FloodingRideBuilder::Spin::Win(int symbols) const {
  std::int64_t win = clean->winMultiplier.Percent;
  for (int i = 0; i < std::min<int>(symbols, std::ssize(floods)); ++i) win += floods[i].win.Percent;
  return win;
}

std::vector<SymbolFloodingPrototype> FloodingRideBuilder::Build(const std::stop_token& stop) {
  m_Pool.reserve(kPoolSize);
  while (m_Pool.size() < kPoolSize) {
    if (stop.stop_requested()) return {};
    m_Pool.push_back(MakeSpin(m_WinProcessor->ProcessWinnings(m_Grids->GetPrototype(1.0f)),
                              static_cast<int>(m_Plan.symbols.size())));
  }
  m_Count = m_Plan.spinsPerRun * m_Plan.runs;
  m_Rest = m_Plan.win.Percent;
  PlaceTriggers();
  SeedRandom rideRandom(m_Plan.seed);
  BuildFeatureRide(rideRandom);
  SeedRandom winRandom(m_Plan.seed);
  AdjustFinalWin(winRandom);
  std::vector<SymbolFloodingPrototype> ride;
  for (int i = 0; i < m_Count; ++i) ride.push_back(ToPrototype(i));
  return ride;
}

FloodingRideBuilder::Spin FloodingRideBuilder::MakeSpin(std::shared_ptr<SpinResult> clean,
                                                        int symbols) const {
  Spin spin{std::move(clean), {}};
  const SymbolGrid& grid = *spin.clean->grid;
  for (int i = 0; i < symbols; ++i) {
    const std::int32_t symbol = m_Plan.symbols[i];
    Flood& flood = spin.floods.emplace_back();
    int reels = 0;
    for (int x = 0; x < grid.Width(); ++x) {
      const auto count = static_cast<int>(std::ranges::count(grid.Cylinder(x), symbol));
      if (count == 0) continue;
      ++reels;
      flood.reels |= 1u << x;
      flood.cells += grid.Height() - count;
    }
    if (reels < m_Floods.FewestToWin(symbol)) {
      flood = {};
    } else {
      flood.win = m_Floods.GetWin(flood.reels, symbol);
    }
  }
  return spin;
}

// Near the end of each run but the last.
void FloodingRideBuilder::PlaceTriggers() {
  SeedRandom random(m_Plan.seed);
  const int spins = m_Plan.spinsPerRun, end = static_cast<int>(spins * kRunEnd);
  for (int run = 1; run < m_Plan.runs; ++run) {
    m_TriggerSpins.push_back(random.Range(spins * run - end, spins * run));
  }
}

int FloodingRideBuilder::CountSymbols(int spin) const {
  const auto runs = 1 + (std::ranges::lower_bound(m_TriggerSpins, spin) - m_TriggerSpins.begin());
  return static_cast<int>(std::min<std::ptrdiff_t>(runs, std::ssize(m_Plan.symbols)));
}

// ---- Spin by spin

void FloodingRideBuilder::BuildFeatureRide(IRandom& random) {
  DynamicRandomSelector<std::int64_t> wins(random.Next());
  for (int i = 0; i < m_Count; ++i) {
    const auto trigger = std::ranges::find(m_TriggerSpins, i);
    const bool isTrigger = trigger != m_TriggerSpins.end();
    const int symbols = CountSymbols(i);
    const std::int64_t maxWin = GetMaxWin(i, isTrigger);
    if (i == 0 || symbols != CountSymbols(i - 1)) FillCandidates(random, symbols, maxWin);
    std::erase_if(m_Wins, [&](const auto& win) { return win.first > maxWin; });
    for (int factor = 2; m_Wins.empty() && factor < 10; ++factor) {
      FillCandidates(random, symbols, factor * maxWin);
    }
    if (m_Wins.empty()) FillCandidates(random, symbols, PickUpTo(random, symbols, 0).Win(symbols));
    wins.Clear();
    for (const auto& [win, weight] : m_Wins) wins.Add(win, weight);
    const std::int64_t win = wins.Build().SelectRandomItem();
    Spin spin = TakeCandidate(win);
    if (isTrigger) {
      const auto run = static_cast<int>(trigger - m_TriggerSpins.begin());
      if (auto made = MakeTrigger(random, spin, win, run)) {
        spin = *std::move(made);
      } else {
        // The ride ends with this run.
        m_TriggerSpins.resize(run);
        m_Count = (run + 1) * m_Plan.spinsPerRun;
      }
    }
    m_Rest -= spin.Win(symbols);
    m_Ride.push_back(std::move(spin));
  }
}

// The nearer the end, the more of the rest.
std::int64_t FloodingRideBuilder::GetMaxWin(int spin, bool isTrigger) const {
  const float progress = static_cast<float>(spin) / (m_Count - 1);
  const float share = (isTrigger ? kTriggerShare : progress + kFirstSpinShare) * m_Rest;
  if (share < kLeastMaxWin) return kLeastMaxWin;
  return std::min(static_cast<std::int64_t>(share), m_Rest);
}

// Those that win by floods are preferred.
void FloodingRideBuilder::FillCandidates(IRandom& random, int symbols, std::int64_t maxWin) {
  m_Candidates.clear();
  m_Wins.clear();
  std::map<std::int64_t, float> weights;
  for (const Spin& spin : m_Pool) {
    const std::int64_t win = spin.Win(symbols);
    if (win > maxWin) continue;
    auto group = m_Candidates.find(win);
    if (group == m_Candidates.end()) {
      group = m_Candidates.try_emplace(win, random.Next()).first;
      m_Wins.emplace_back(win, 1);
    }
    group->second.Add(&spin, std::clamp(kPreferredClean - spin.clean->winMultiplier.Multiplier(),
                                        1.0f, kPreferredClean));
    float& weight = weights[win];
    for (int i = 0; i < symbols; ++i) weight = std::max<float>(weight, spin.floods[i].cells);
  }
  for (auto& [win, group] : m_Candidates) group.Build();
  for (auto& [win, weight] : m_Wins) {
    weight = win == 0 ? m_Count * 3 : std::max(1.0f, weights[win]);
  }
}

FloodingRideBuilder::Spin FloodingRideBuilder::TakeCandidate(std::int64_t win) {
  Candidates& group = m_Candidates.at(win);
  const Spin* spin = group.SelectRandomItem();
  group.Remove(spin);
  group.Build();
  if (!group.HasItems()) {
    m_Candidates.erase(win);
    std::erase_if(m_Wins, [&](const auto& each) { return each.first == win; });
  }
  return *spin;
}

// Symbols of the runs before flood it, the one of its own run doesn't.
std::optional<FloodingRideBuilder::Spin> FloodingRideBuilder::MakeTrigger(IRandom& random,
                                                                          const Spin& first,
                                                                          std::int64_t win,
                                                                          int run) {
  const int symbols = std::min<int>(run, std::ssize(m_Plan.symbols));
  const int withOwn = std::min<int>(run + 1, std::ssize(m_Plan.symbols));
  const WinMultiplier rest{std::max<std::int64_t>(m_Rest, 0)};
  const auto tryWith = [&](const Spin& spin) -> std::optional<Spin> {
    auto clean = m_Triggers.TryCreate(random, *spin.clean, kTriggerSymbols, rest, *m_WinProcessor,
                                      std::span(m_Plan.symbols).first(symbols));
    if (!clean) return std::nullopt;
    Spin trigger = MakeSpin(std::move(clean), withOwn);
    // So many of its own run's symbol would wait for a flood that doesn't come.
    if (withOwn > symbols && trigger.floods.back().reels != 0) return std::nullopt;
    trigger.isTrigger = true;
    return trigger;
  };
  if (auto trigger = tryWith(first)) return trigger;
  for (const std::int64_t group : {win, std::int64_t(0)}) {
    const auto candidates = m_Candidates.find(group);
    if (candidates == m_Candidates.end()) continue;
    for (int i = 0; i < kTriggerAttempts; ++i) {
      if (auto trigger = tryWith(*candidates->second.SelectRandomItem())) return trigger;
    }
  }
  return std::nullopt;
}

// ---- The whole win

void FloodingRideBuilder::AdjustFinalWin(IRandom& random) {
  std::vector<int> open;
  for (int i = 0; i < m_Count; ++i) {
    if (!m_Ride[i].isTrigger) open.push_back(i);
  }
  for (int i = 0; i < kExchanges && !open.empty(); ++i) {
    if (IsClose() && m_Rest != 0) return;
    if (m_Rest > 0) {
      RaiseWin(random, open);
    } else if (m_Rest < 0) {
      LowerWin(random, open);
    } else {
      ExchangeLowest(random, open);
    }
  }
}

bool FloodingRideBuilder::IsClose() const {
  return std::abs(static_cast<float>(m_Rest)) <= kTolerance * m_Plan.win.Percent;
}

// One of the last gets a win as large as what is missing.
void FloodingRideBuilder::RaiseWin(IRandom& random, std::vector<int>& open) {
  const int count = std::ssize(open),
            last = std::clamp(static_cast<int>(kEndOfRide * m_Count), 1, count);
  const int place = random.Range(count - last, count);
  const int symbols = CountSymbols(open[place]);
  const std::int64_t wanted = m_Rest + WinOf(open[place]);
  const auto distance = [&](const Spin& spin) { return std::abs(spin.Win(symbols) - wanted); };

  std::set<std::int64_t> distances;
  for (const Spin& spin : m_Pool) distances.insert(distance(spin));
  distances.erase(wanted);  // those that win nothing
  if (distances.empty()) return;
  // Else the wins that come closest.
  auto farthest = static_cast<std::int64_t>(kRaiseTolerance * m_Plan.win.Percent);
  if (*distances.begin() > farthest) {
    farthest = *std::next(distances.begin(), std::min(kNearestWins, std::ssize(distances)) - 1);
  }
  std::vector<const Spin*> near;
  float cleanMax = 0;
  for (const Spin& spin : m_Pool) {
    if (distance(spin) > farthest || distance(spin) == wanted) continue;
    near.push_back(&spin);
    cleanMax = std::max(cleanMax, 10 * spin.clean->winMultiplier.Multiplier());
  }
  DynamicRandomSelector<const Spin*> selector(random.Next(), near.size());
  for (const Spin* spin : near) {
    selector.Add(spin, std::max(1.0f, cleanMax - 10 * spin->clean->winMultiplier.Multiplier()));
  }
  if (selector.HasItems()) Exchange(open, place, *selector.Build().SelectRandomItem());
}

// The one whose win is closest to the excess loses it.
void FloodingRideBuilder::LowerWin(IRandom& random, std::vector<int>& open) {
  std::int64_t closest = std::numeric_limits<std::int64_t>::max();
  std::vector<std::size_t> places;
  for (std::size_t i = 0; i < open.size(); ++i) {
    const std::int64_t win = WinOf(open[i]), distance = std::abs(win + m_Rest);
    if (win == 0 || distance > closest) continue;
    if (distance < closest) places.clear();
    closest = distance;
    places.push_back(i);
  }
  if (places.empty()) return;
  const std::size_t place = places[random.Range(0, static_cast<int>(places.size()))];
  Exchange(open, place, PickUpTo(random, CountSymbols(open[place]), 0));
}

void FloodingRideBuilder::ExchangeLowest(IRandom& random, std::vector<int>& open) {
  const auto lowest = std::ranges::min_element(open, {}, [&](int spin) { return WinOf(spin); });
  const auto maxWin = static_cast<std::int64_t>(kTolerance * m_Plan.win.Percent);
  Exchange(open, lowest - open.begin(), PickUpTo(random, CountSymbols(*lowest), maxWin));
}

void FloodingRideBuilder::Exchange(std::vector<int>& open, std::size_t place, const Spin& spin) {
  const int index = open[place];
  m_Rest += WinOf(index);
  m_Ride[index] = spin;
  m_Rest -= WinOf(index);
  open.erase(open.begin() + place);
}

const FloodingRideBuilder::Spin& FloodingRideBuilder::PickUpTo(IRandom& random, int symbols,
                                                               std::int64_t maxWin) const {
  const auto win = [&](const Spin& spin) { return spin.Win(symbols); };
  maxWin = std::max(maxWin, win(*std::ranges::min_element(m_Pool, {}, win)));
  std::vector<const Spin*> spins;
  for (const Spin& spin : m_Pool) {
    if (win(spin) <= maxWin) spins.push_back(&spin);
  }
  return *spins[random.Range(0, static_cast<int>(spins.size()))];
}

// ---- As it is played

SymbolFloodingPrototype FloodingRideBuilder::ToPrototype(int index) const {
  const Spin& spin = m_Ride[index];
  SymbolFloodingPrototype prototype{spin.clean, {}, spin.isTrigger};
  const SymbolGrid& clean = *spin.clean->grid;
  const int symbols = std::min<int>(CountSymbols(index), std::ssize(spin.floods));
  for (int i = 0; i < symbols; ++i) {
    if (spin.floods[i].reels == 0) continue;
    FloodingPrototype& flood = prototype.FloodedPrototypes.emplace_back();
    flood.FloodingSymbol = m_Plan.symbols[i];
    const std::shared_ptr<SymbolGrid> grid = clean.Clone();
    for (const SymbolCoordinates cell : clean.GetAllSymbolCoordinates()) {
      if (!(spin.floods[i].reels & (1u << cell.X))) continue;
      const bool isFeatured = clean.GetSymbol(cell) == flood.FloodingSymbol;
      (isFeatured ? flood.FeaturedSymbols : flood.FloodedSymbols).Add(cell);
      grid->SetSymbol(cell, flood.FloodingSymbol);
    }
    flood.Result = m_Floods.ProcessWinnings(grid, flood.FloodingSymbol);
  }
  return prototype;
}

}  // namespace velmora
