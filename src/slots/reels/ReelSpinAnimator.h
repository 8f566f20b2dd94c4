#pragma once

#include <functional>

#include "framework/audio/AudioActionSettingsId.h"
#include "slots/reels/CylinderCellsController.h"
#include "slots/reels/ReelCylinder.h"
#include "slots/reels/settings/SlotReelMovementSetup.h"
#include "slots/reels/SlotAnimator.h"

namespace velmora {

// One reel of a slot. It stands beside the reel's CylinderCellsController; how it moves is up to
// the kinds that derive from it.
class ReelSpinAnimator : public engine::Component {
 public:
  void DescribeTo(engine::Fields& fields);
  void Initialize(int index, int rows, std::vector<std::int32_t> passing, SymbolWidgetsPool& pool);

  CylinderCellsController& GetCells() const { return *m_Cells; }
  // Those that don't scroll; empty when the reel has none.
  const engine::Ref<CylinderCellsController>& GetPersistentCells() const {
    return m_PersistentCells;
  }
  const ReelCylinder& GetCylinder() const { return *m_Cylinder; }
  const AudioActionSettingsId& GetLandingSound() const { return FinalBounceAudioAction; }

  // What the next spin brings.
  void SetSymbols(const SymbolGrid& grid);
  // Has it at rest, at once.
  void ApplyWidgetsToInnerCells();

  struct Spin {
    const SlotReelMovementSetup* movement;
    float startDelay;
    float duration;  // from when all reels run until the first is told to stop
  };
  virtual bool Accepts(const SlotReelMovementSetup& movement) const = 0;
  engine::Task<> SpinAsync(Spin spin);
  // As soon as it runs; `hurry` when the player wants it so.
  void Stop(bool hurry) {
    m_IsStopping = true;
    m_Hurries = hurry;
  }
  // At once, though its turn to start has not come.
  void StartNow() { m_StartsNow = true; }
  // A reel that would bring its result by itself waits until it is told to stop.
  void Hold() { m_IsHeld = true; }
  engine::Signal<int /*reel*/, SpinPhase> PhaseChanged;

  // Plays the reel's animator components for its phase.
  void PlayAnimations(const SlotAnimationContext& slot);
  // The phase is the same, but other things may have changed: plays those that did not want to
  // before.
  void PlayNewAnimations(const SlotAnimationContext& slot);

 protected:
  // From the old result at rest to the new one at its place.
  virtual engine::Task<> Move(Spin spin) = 0;
  void EnterPhase(SpinPhase phase);
  void PlayLandingSound() const { FinalBounceAudioAction.PlayOnMainController(); }
  bool IsStopping() const { return m_IsStopping; }
  bool Hurries() const { return m_Hurries; }
  bool IsHeld() const { return m_IsHeld; }
  // Moves the reel every frame until `step` says that it is done. It gets the seconds to move for;
  // at first, which is at once, those of this frame that the last step has left over.
  engine::Task<> EachFrame(std::function<bool(float seconds)> step);
  void LeaveOver(float seconds) { m_LeftOver = seconds; }
  // Ends waits when the reel is gone. They go on while it is hidden.
  engine::CancellationToken Life() const { return m_Life.Token(); }
  ReelCylinder& Cylinder() { return *m_Cylinder; }

 private:
  struct AnimatorComponent {
    engine::Ref<ISlotAnimatorComponent> component;
    bool wantedToPlay = false;
  };

  void OnRemoved() override { m_Life.Cancel(); }
  void PlayAnimations(const SlotAnimationContext& slot, bool onlyNew);

  AudioActionSettingsId FinalBounceAudioAction;
  engine::Ref<CylinderCellsController> m_PersistentCells;

  int m_Index = 0;
  engine::Ref<CylinderCellsController> m_Cells;
  std::optional<ReelCylinder> m_Cylinder;
  std::vector<AnimatorComponent> m_AnimatorComponents;
  SpinPhase m_Phase = SpinPhase::None;
  bool m_IsStopping = false;
  bool m_Hurries = false;
  bool m_StartsNow = false;
  bool m_IsHeld = false;
  float m_LeftOver = 0;
  engine::CancellationSource m_Life;
};

}  // namespace velmora
