#pragma once

#include "framework/animation/AnimationCommand.h"
#include "framework/audio/IAudioAction.h"
#include "slots/reels/settings/SlotReelMovementProfileSettings.h"
#include "slots/reels/SlotSpinTimeController.h"

namespace velmora {

class ReelSpinAnimator;
class SimpleSlotWidget;

// Spins all reels of a slot onto the grid that was set last.
class SlotSpinAnimationManager final : public engine::Object {
 public:
  // Throws std::runtime_error, naming file and reason, when these reels can't move so.
  SlotSpinAnimationManager(SimpleSlotWidget& slot, const SlotReelMovementProfileSettings& profile);
  ~SlotSpinAnimationManager() override;

  // A whole spin, to be played at once; ends when all reels are at rest. When it is force-completed
  // while they run, they stop soon.
  std::shared_ptr<AnimationCommand> GetSpinAnimationCommand(const SlotAnimationContext& context,
                                                            bool isSkippable = true);

  // About how much sooner the reels would be at rest if the player stopped them now.
  double SecondsToSave() const;

  // A reel has entered another phase of its spin.
  engine::Signal<const CylinderSlotAnimationContext&> ContextChanged;

 private:
  friend class SlotSpinCommand;

  void CheckProfile() const;
  engine::Task<> SpinAsync();
  engine::Task<> SpinReelAsync(int reel, float startDelay);
  void StopSoon();

  void OnPhaseChanged(int reel, SpinPhase phase);
  void OnReelBecomeNextToStop(int reel);
  void OnReelReadyToStop(int reel);
  void OnTimeToStopChanged(bool isModified);
  bool HaveAllEntered(SpinPhase phase) const;
  void PlayNewAnimations();
  void EndSpinSound();

  std::vector<engine::Ref<ReelSpinAnimator>> m_Reels;
  AudioActionSettingsId m_SpinSound;
  engine::Ref<IAudioAction> m_PlayingSpinSound;
  const SlotReelMovementProfileSettings& m_Profile;
  std::shared_ptr<SlotSpinTimeController> m_TimeController;
  std::vector<ReelSpinPhasesTracker> m_PhaseTrackers;

  // Of the spin under way.
  SlotAnimationContext m_Context;
  const SlotReelMovementConditionalSetup* m_Setup = nullptr;
  double m_StartTime = 0;
  double m_LastReelStart = 0;
  bool m_IsSkippable = true;
  bool m_StopsSoon = false;  // the player wants it since before all reels ran
};

}  // namespace velmora
