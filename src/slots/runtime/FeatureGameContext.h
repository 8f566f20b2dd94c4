#pragma once

#include "slots/runtime/FeatureGameSettings.h"
#include "slots/runtime/ISlotRuntimeData.h"

namespace velmora {

class ILocator;

// A feature game of a running slot: whether it is on, and what it would still pay. Its module,
// states and widgets share it.
//
//   a spin brings the game     ShouldTrigger
//   its start state            ActivateFeatureGame, StartFeatureMusic, OnFeatureGameAfterTransition
//   its spins, or a wheel      OnSpin; those that bring more: ShouldTrigger, Extend
//   its finish state           OnBeforeFinish, StopFeatureMusic, Deactivate
//   its claim state            OnClaim
class FeatureGameContext : public engine::Object {
 public:
  // A listener that fails is logged: the game goes on. The ends may be told twice.
  engine::Signal<bool /*active*/, FeatureGameContext&> OnFeatureGameActivation;
  // The same, but not before the way into the game is over.
  engine::Signal<bool /*active*/, FeatureGameContext&> OnFeatureGameRunStateChange;
  engine::Signal<FeatureGameContext&> OnFeatureGameFinishClaim;

  virtual const FeatureGameSettings& FeatureSettings() const = 0;
  bool GameActive() const { return m_GameActive; }
  // The last spin has brought this game, or more of it, and that has not begun. However that spin
  // ended, the slot goes on with it.
  virtual bool ShouldTrigger() const { return FeatureTriggered; }

  virtual void ActivateFeatureGame();
  virtual void Extend() { FeatureTriggered = false; }
  virtual void OnBeforeFinish();
  virtual void Activate();
  virtual void Deactivate();

  void StartFeatureMusic();
  void StopFeatureMusic();
  void OnFeatureGameAfterTransition();
  void OnClaim();

  // The result of a spin that the game has made stands: only now it counts as played.
  virtual void OnSpin(const ISpinData& spin) {}
  // What is decided and not yet played, at this bet. The slot owes it to the player.
  virtual CurrencyValue ComingWin(const CurrencyValue& bet) const {
    return CurrencyValue::Zero(bet.Currency);
  }
  // Testers end a game early: nothing is left to play.
  virtual void DropRest() {}

  // The spin that is being shown leads into the game.
  bool IsComing() const { return !GameActive() && ShouldTrigger(); }

  // Of all games that the slot with these services has.
  static bool IsAnyComing(ILocator& services);
  static bool IsAnyActive(ILocator& services);

  bool FeatureTriggered = false;
  bool AutoSpinAtStart = false;  // the player's own, which a forced one has replaced

 protected:
  // The game's music has an instrument that may come later, and is silent when the end is near.
  virtual bool HasSoloNow() const { return true; }
  void UpdateFeatureMusic();

 private:
  bool m_GameActive = false;
  engine::Ref<IAudioAction> m_FeatureMusic;
};

}  // namespace velmora
