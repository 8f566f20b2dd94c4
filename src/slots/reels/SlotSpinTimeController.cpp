#include "slots/reels/SlotSpinTimeController.h"

#include <algorithm>
#include <deque>

#include "engine/math/EffectRandom.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "slots/reels/conditions/SymbolCounts.h"

namespace velmora {

namespace {

bool Holds(const ConditionSettingsId& condition, const SlotAnimationContext& context) {
  return condition.IsValid() && condition->Evaluate(context);
}

template <typename T>
void Shuffle(std::vector<T>& list) {
  std::ranges::shuffle(list, engine::EffectRandom());
}

void AddEach(std::vector<ReelGroup>& groups, const ReelGroup& reels) {
  for (const int reel : reels) groups.push_back({reel});
}

void AddEntry(std::vector<ReelGroup>& groups, const ReelOrderIndices& entry,
              const SlotAnimationContext& context) {
  ReelGroup reels = entry.OrderIndices;
  if (entry.PrioritizeReelWithSymbol) {
    if (entry.SymbolType == SymbolType::None || !Holds(entry.Condition, context)) {
      groups.push_back(reels);
      return;
    }
    std::deque<int> sorted;  // of several with such a symbol the last one comes first
    for (const int reel : reels) {
      if (GetSymbolTypeOccurrenceCountInReel(context, reel, entry.SymbolType) > 0) {
        sorted.push_front(reel);
      } else {
        sorted.push_back(reel);
      }
    }
    AddEach(groups, {sorted.begin(), sorted.end()});
  } else if (entry.RandomizeOrder) {
    Shuffle(reels);
    AddEach(groups, reels);
  } else {
    groups.push_back(reels);
  }
}

}  // namespace

std::vector<ReelGroup> GetReelsOrder(const SlotReelsOrderSetup& setup, int reelsCount,
                                     const SlotAnimationContext& context) {
  std::vector<ReelGroup> groups;
  if (setup.CustomOrder) {
    for (const ReelOrderIndices& entry : setup.ReelsOrderIndices) AddEntry(groups, entry, context);
  } else {
    for (int i = 0; i < reelsCount; ++i) {
      groups.push_back({setup.ReversedOrder ? reelsCount - 1 - i : i});
    }
  }
  if (setup.RandomizeOrder) Shuffle(groups);
  return groups;
}

void SlotSpinTimeController::PrepareSetup(const SlotAnimationContext& context,
                                          const SlotSpinTimeSetup& setup) {
  End();  // reels that stop by themselves do not wait for it
  m_Play = engine::CancellationSource();
  m_TimeSetup = &setup;
  m_TimeOuts = &setup.StandardSpinStopTimeOut;
  m_Groups = GetReelsOrder(setup.ReelsStopOrder, m_ReelsCount, context);
  m_HasStarted = m_AnyReelStopped = m_IsForced = false;
  m_HasCome.assign(m_ReelsCount, false);
}

engine::Task<> SlotSpinTimeController::PlayAsync() {
  constexpr double kRoundingError = 1e-4;  // must not cost a frame
  const engine::CancellationToken play = m_Play.Token();
  m_HasStarted = true;
  bool cameByItself = false;
  for (const ReelGroup& group : std::vector(m_Groups)) {
    if (HasCome(group)) {
      cameByItself = true;
      continue;
    }
    m_WaitStart = std::exchange(cameByItself, false) ? m_LastCame : engine::GameClock().Now();
    m_Duration = GetDuration();
    for (const int reel : group) ReelBecomeNextToStop.Emit(reel);
    co_await engine::Until(
        [&] {
          return HasCome(group) ||
                 engine::GameClock().Now() - m_WaitStart >= m_Duration - kRoundingError;
        },
        play);
    m_AnyReelStopped = true;
    for (const int reel : group) ReelReadyToStop.Emit(reel);
    co_await engine::NextFrame(play);
  }
}

bool SlotSpinTimeController::HasCome(const ReelGroup& group) const {
  return std::ranges::all_of(group, [this](int reel) { return m_HasCome[reel]; });
}

void SlotSpinTimeController::OnReelComes(int reel) {
  m_HasCome[reel] = true;
  m_LastCame = engine::GameClock().Now();
  m_AnyReelStopped = true;
}

void SlotSpinTimeController::ForceComplete() {
  if (!m_HasStarted || !m_TimeOuts->ForceCompleteEnabled) return;
  m_IsForced = true;
  m_Duration = GetDuration();
  if (m_TimeOuts->ResetForceComplete) m_IsForced = false;
}

double SlotSpinTimeController::SecondsToSave() const {
  const auto groupsLeft =
      std::ranges::count_if(m_Groups, [this](const auto& group) { return !HasCome(group); });
  if (!m_HasStarted || m_IsForced || !m_TimeOuts->ForceCompleteEnabled || groupsLeft == 0) return 0;
  const double forced = m_TimeOuts->ForceCompleteTimeOut;
  const double waited = engine::GameClock().Now() - m_WaitStart;
  const double underWay = m_Duration - std::max(waited, m_AnyReelStopped ? forced : 0);
  const auto laterWaits = m_TimeOuts->ResetForceComplete ? 0 : groupsLeft - 1;
  return std::max(underWay, 0.0) + double(laterWaits) * (m_TimeOuts->StandardTimeOut - forced);
}

float SlotSpinTimeController::GetDuration() const {
  if (!m_AnyReelStopped) return m_IsForced ? 0 : m_TimeSetup->Duration;
  return m_IsForced ? m_TimeOuts->ForceCompleteTimeOut : m_TimeOuts->StandardTimeOut;
}

void SlotSpinTimeController::EvaluateTimeModificatorConditions(
    const SlotAnimationContext& context) {
  const SlotSpinStopTimeOutSetup* timeOuts = &m_TimeSetup->StandardSpinStopTimeOut;
  for (const SlotSpinTimeStopModifier& modifier : m_TimeSetup->SpinStopTimeModifiers) {
    if (Holds(modifier.Condition, context)) timeOuts = &modifier.TimeOuts;
  }
  if (std::exchange(m_TimeOuts, timeOuts) == timeOuts) return;
  TimeToStopChanged.Emit(timeOuts != &m_TimeSetup->StandardSpinStopTimeOut);
}

}  // namespace velmora
