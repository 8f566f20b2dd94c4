#pragma once

#include <any>
#include <set>
#include <span>

#include "framework/animation/IAnimationItem.h"
#include "slots/runtime/SlotAnimationPhase.h"
#include "slots/runtime/SlotContext.h"

// What is happening at the moment for which an animation is made. Animator components, their items
// and conditions get these by reference to the base, and take those that they understand:
//
//   if (auto* symbol = dynamic_cast<const SymbolSlotAnimationContext*>(&context)) ...
namespace velmora {

class FeatureGameContext;

// How far a reel is in the current spin.
class ReelSpinPhasesTracker {
 public:
  void SetPhase(SpinPhase phase);
  bool HasEntered(SpinPhase phase) const { return m_PreviousPhases.contains(phase); }
  SpinPhase CurrentlyStartedSpinPhase() const { return m_Current; }
  void Clear() { *this = {}; }  // for the next spin

  bool isReelNextToStop = false;
  bool hasModifiedStopTime = false;

 private:
  std::set<SpinPhase> m_PreviousPhases;
  SpinPhase m_Current = SpinPhase::None;
};

// The whole slot.
struct SlotAnimationContext : AnimationContext {
  // How fast to play what happens again and again: at speed 3 it takes half of the time.
  float Pace() const { return 0.5f + 0.5f * static_cast<float>(speedMultiplier); }

  SlotAnimationPhase animationPhase = SlotAnimationPhase::SlotEnter;
  int speedMultiplier = 1;
  engine::Ref<ISlotContext> slotContext;
  bool autoSpin = false;
  // One for each reel while they spin. They live as long as the slot.
  std::span<const ReelSpinPhasesTracker> reelsSpinPhaseTrackers;
};

// A feature game begins, ends or grows.
struct FeatureGameAnimationContext : SlotAnimationContext {
  FeatureGameAnimationContext(const SlotAnimationContext& slot,
                              engine::Ref<FeatureGameContext> feature)
      : SlotAnimationContext(slot), featureGameContext(std::move(feature)) {}

  engine::Ref<FeatureGameContext> featureGameContext;
};

// A part of the slot that takes part in the spin.
struct SlotSpinAnimationContext : SlotAnimationContext {
  SlotSpinAnimationContext(const SlotAnimationContext& slot, SpinPhase phase)
      : SlotAnimationContext(slot), spinPhase(phase) {}

  SpinPhase spinPhase;
};

// One reel.
struct CylinderSlotAnimationContext : SlotSpinAnimationContext {
  CylinderSlotAnimationContext(const SlotAnimationContext& slot, int index,
                               SpinPhase phase = SpinPhase::Start)
      : SlotSpinAnimationContext(slot, phase), index(index) {}

  int index;
};

// One symbol in its cell.
struct SymbolSlotAnimationContext : SlotSpinAnimationContext {
  // With the wins of a result that contain the cell, if there is one. `active` is the win that is
  // shown at the moment.
  SymbolSlotAnimationContext(const SlotAnimationContext& slot, SymbolCoordinates cell,
                             std::shared_ptr<const SpinResult> result,
                             const WinDefinition* active = nullptr, bool withSound = false,
                             SpinPhase phase = SpinPhase::None);

  bool IsWinSymbol() const { return isHighlighted || !winDefinitions.empty(); }
  WinMultiplier MaxWinModificator() const;
  // That of the active win, unless all wins of the cell are shown at once: then the largest.
  WinMultiplier WinModificator() const;
  std::string ToText() const;

  SymbolCoordinates coordinates;
  std::shared_ptr<const SpinResult> result;  // keeps the definitions
  std::vector<const WinDefinition*> winDefinitions;
  const WinDefinition* activeWinDefinition;
  bool withSound;
  bool isVisible = false;
  bool isHighlighted = false;  // shown as a winner, whatever it wins
  bool showsAllWins = false;
};

}  // namespace velmora
