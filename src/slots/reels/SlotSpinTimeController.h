#pragma once

#include "engine/object/Signal.h"
#include "engine/task/Cancellation.h"
#include "engine/task/Task.h"
#include "slots/reels/settings/SlotSpinTimeSetup.h"

namespace velmora {

// Reels that start or stop together.
using ReelGroup = std::vector<int>;

// The groups of an order, the first first. It may depend on the result of the current spin.
std::vector<ReelGroup> GetReelsOrder(const SlotReelsOrderSetup& setup, int reelsCount,
                                     const SlotAnimationContext& context);

// Says which reel stops when.
class SlotSpinTimeController final : public engine::Object {
 public:
  explicit SlotSpinTimeController(int reelsCount) : m_ReelsCount(reelsCount) {}

  engine::Signal<int /*reel*/> ReelBecomeNextToStop;  // the wait for it has begun
  engine::Signal<int /*reel*/> ReelReadyToStop;
  // Whether the waits are others than usual from now on. The one under way keeps its length.
  engine::Signal<bool> TimeToStopChanged;

  // For a new spin.
  void PrepareSetup(const SlotAnimationContext& context, const SlotSpinTimeSetup& setup);
  // Once in each spin, when all reels run. Ends when the last may stop. Nobody waits for those that
  // bring their result by themselves.
  engine::Task<> PlayAsync();
  void End() { m_Play.Cancel(); }
  bool HasStarted() const { return m_HasStarted; }
  // A reel brings its result.
  void OnReelComes(int reel);
  // The player wants the reels to stop soon.
  void ForceComplete();
  bool IsForced() const { return m_IsForced; }
  // How much sooner the last reel would be told to stop if the player wanted it now.
  double SecondsToSave() const;
  void EvaluateTimeModificatorConditions(const SlotAnimationContext& context);

 private:
  float GetDuration() const;
  bool HasCome(const ReelGroup& group) const;

  int m_ReelsCount;
  const SlotSpinTimeSetup* m_TimeSetup = nullptr;
  const SlotSpinStopTimeOutSetup* m_TimeOuts = nullptr;  // in force
  std::vector<ReelGroup> m_Groups;
  std::vector<bool> m_HasCome;
  double m_LastCame = 0;  // when the last of them did
  engine::CancellationSource m_Play;
  bool m_HasStarted = false;
  bool m_AnyReelStopped = false;
  bool m_IsForced = false;
  double m_WaitStart = 0;  // of the wait under way
  float m_Duration = 0;
};

}  // namespace velmora
