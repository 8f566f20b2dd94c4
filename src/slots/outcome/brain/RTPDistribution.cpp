#include "slots/outcome/brain/RTPDistribution.h"

#include "engine/log/Log.h"
#include "framework/random/DynamicRandomSelector.h"

namespace velmora {
namespace {

constexpr std::size_t kUsualWinListSize = 32;

// Collects the lines of a report, if somebody wants one.
class Report {
 public:
  explicit Report(std::string* text) : m_Text(text) {}

  template <typename... Args>
  void Line(fmt::format_string<Args...> pattern, Args&&... args) {
    if (m_Text) *m_Text += fmt::format(pattern, std::forward<Args>(args)...) + "\n";
  }
  void Rule(char sign) { Line("{}", std::string(59, sign)); }
  void PutInFront(std::string_view line) {
    if (m_Text) m_Text->insert(0, line);
  }

 private:
  std::string* m_Text;
};

}  // namespace

RTPDistribution::RTPDistribution(std::string name, const WinDivisionIntervals& intervals,
                                 WinMultiplier rtp)
    : m_Name(std::move(name)), m_TotalRTP(rtp) {
  for (const WinDivisionWeight& interval : intervals.Intervals) {
    m_RTPIntervals.push_back({interval});
  }
  UpdateIntervals();
}

RTPDistribution& RTPDistribution::SetRTP(WinMultiplier rtp) {
  m_TotalRTP = rtp;
  return *this;
}

RTPDistribution& RTPDistribution::DivertRTP(float percent, WinMultiplier from) {
  float all = 0, diverted = 0;
  for (const RTPInterval& interval : m_RTPIntervals) {
    all += interval.m_Weight;
    if (interval.FromWin >= from) diverted += interval.m_Weight;
  }
  // Only their shares count: what all lose alike changes none.
  const float left = diverted < all ? std::max(1 - all * percent / 100 / diverted, 0.0f) : 1;
  for (RTPInterval& interval : m_RTPIntervals) {
    if (interval.FromWin >= from) interval.m_Weight *= left;
  }
  return SetRTP(m_TotalRTP * std::max((100 - percent) / 100, 0.0f));
}

RTPDistribution& RTPDistribution::UpdateWinList(const ISlotWinListProvider& provider) {
  m_WinListProvider = &provider;
  for (RTPInterval& interval : m_RTPIntervals) interval.winCount = 0;
  for (const WinMultiplier win : provider.GetWinList()) {
    const int index = win.IsWin() ? GetIntervalIndex(win) : -1;
    if (index >= 0) ++m_RTPIntervals[index].winCount;
  }
  UpdateIntervals();
  return *this;
}

int RTPDistribution::GetIntervalIndex(WinMultiplier win) const {
  int index = static_cast<int>(m_RTPIntervals.size()) - 1;
  while (index >= 0 && m_RTPIntervals[index].FromWin > win) --index;
  return index;
}

// Intervals without a win leave their share to the others; those share alike if none has a weight.
void RTPDistribution::UpdateIntervals() {
  const bool hasWins = std::ranges::any_of(
      m_RTPIntervals, [](const RTPInterval& interval) { return interval.winCount > 0; });
  const auto counts = [hasWins](const RTPInterval& interval) {
    return !hasWins || interval.winCount > 0;
  };
  float sum = 0, count = 0;
  for (const RTPInterval& interval : m_RTPIntervals) {
    if (!counts(interval)) continue;
    sum += interval.m_Weight;
    ++count;
  }
  for (RTPInterval& interval : m_RTPIntervals) {
    const float share = sum > 0 ? interval.m_Weight / sum : 1 / count;
    interval.finalRTPPercent =
        counts(interval) ? share * static_cast<float>(m_TotalRTP.Percent) : 0;
  }
}

std::unique_ptr<IRandomSelector<WinMultiplier>> RTPDistribution::GetWinMultiplierSelector(
    IRandom& random, std::string* reportText) const {
  Report report(reportText);
  if (!m_WinListProvider) {
    constexpr auto kNoProvider =
        "Cannot provide WinMultiplierSelector, because WinListProvider wasn't set!";
    engine::LogError(kNoProvider);
    report.Line(kNoProvider);
    return nullptr;
  }
  auto selector =
      std::make_unique<DynamicRandomSelector<WinMultiplier>>(random.Next(), kUsualWinListSize);
  report.Line("WIN CHANCES: {} | RTP: {} %", m_Name, m_TotalRTP.Percent);
  float total = 0;
  int lastIndex = -1;
  for (const WinMultiplier win : m_WinListProvider->GetWinList()) {
    if (!win.IsWin()) continue;
    const int index = GetIntervalIndex(win);
    if (index < 0) {
      engine::LogError("WinMultiplier {} was out of RTP intervals bound! - skipping...",
                       win.ToText());
      report.Line("!!! Win [{}] is completely OUT OF INTERVAL BOUNDS - fix it! Skipping...",
                  win.ToText());
      continue;
    }
    const RTPInterval& interval = m_RTPIntervals[index];
    if (index != std::exchange(lastIndex, index)) {
      report.Rule('-');
      report.Line("--- RTP Interval [{}]: {} % | IntervalWinCount: {} | winReturn per item: {} %",
                  index, interval.finalRTPPercent, interval.winCount, interval.OneWinRTPPercent());
      report.Rule('-');
    }
    const float chance = interval.OneWinRTPPercent() / win.Multiplier();
    selector->Add(win, chance);
    total += chance;
    report.Line("WIN {:>8} | chance: {:>8.5f} %", win.ToText(), chance);
  }
  const float lose = 100 - total;
  report.Rule('=');
  report.Line("WIN RATE {} %", total);
  if (lose > 0) {
    selector->Add(WinMultiplier::ZERO, lose);
    report.Line("LOSE RATE: {} %", lose);
  } else {
    report.Line("!!! NOT USING LOSE RATE - WEIGHT: {} %", lose);
    report.PutInFront("XXXXXXXXXXXXX WINRATE OVERFLOW!!!\n");
  }
  report.Rule('=');
  report.Line("");
  selector->Build();
  return selector;
}

std::string RTPDistribution::DebugLog() const {
  std::string log = fmt::format(" {} | RTP: {} %\n{:=<44}\n", m_Name, m_TotalRTP.Percent, "");
  log += fmt::format(" {:>8} | {:>6} | {:>8} | {:>11} \n{:-<44}\n", "From Win", "Weight",
                     "WinCount", "RTP Percent", "");
  for (const RTPInterval& interval : m_RTPIntervals) {
    log += fmt::format(" {:>8} | {:>6} | {:>8} | {:>9} % \n", interval.FromWin.ToText(),
                       interval.m_Weight, interval.winCount, interval.finalRTPPercent);
  }
  return log + fmt::format("{:=<44}\n\n", "");
}

}  // namespace velmora
