#pragma once

#include "framework/screens/ScreenHolderStack.h"
#include "slots/features/FreeSpinFeatureEndScreen.h"
#include "slots/runtime/FreeSpinsFeatureGameContext.h"
#include "slots/runtime/IBetsHandler.h"
#include "slots/runtime/states/WinlinesSlotStates.h"

// The states that lead into a feature game and out of it. A game derives those that it needs, and
// says what popups they show. Nothing that fails in them stops the game: it goes on without, since
// its spins are decided and owed.
namespace velmora {

class FeatureGameState : public SlotState {
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;

  bool Finished() const { return m_Finished; }

 protected:
  FeatureGameState(ISlot& slot, FeatureGameContext& context)
      : SlotState(slot), m_FeatureGameContext(context) {}

  void Enter() override;
  // The state is finished when this ends.
  virtual engine::Task<> Play() = 0;

  // Parts of it, without which the game goes on: one that fails is logged.
  static void Do(const std::function<void()>& step);
  engine::Task<> Show(std::function<engine::Task<>()> step);
  engine::Task<> PlayPhase(SlotAnimationPhase phase);
  // A popup from the template of this feature game, until it is closed.
  template <typename TScreen, typename TData>
  engine::Task<> ShowPopup(ScreenId<TScreen, TData> id, std::type_identity_t<TData> data) {
    co_await WaitForPlayer();
    const std::string& key = m_FeatureGameContext.FeatureSettings().FeatureGamePrefabKey;
    co_await m_ScreenHolderLocator->GetScreenHolder()
        ->Show(id.WithPrefabKey(key), std::move(data))
        .WaitForHide();
  }
  // Who has opened something over the slot comes back first.
  engine::Task<> WaitForPlayer();
  // What so many spins of the game have won. A high win is only announced, and that stays until its
  // celebration has covered it.
  engine::Task<> ShowTotal(int spins, WinMultiplier total);
  // The celebration of what the whole game has won, if that is a high win.
  engine::Task<> ShowHighWinScreen(WinMultiplier total);

  FeatureGameContext& m_FeatureGameContext;
  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<IBetsHandler> m_BetsService;

 private:
  engine::Task<> PlayToEnd();
  engine::Task<> PlayWithoutTaps(SlotAnimationPhase phase);
  engine::Task<> Begin(std::function<engine::Task<>()> step);

  bool m_Finished = false;
  engine::Ref<FreeSpinFeatureEndScreen> m_Announcement;
};

// One of a game with free spins.
class FreeSpinsFeatureGameState : public FeatureGameState {
 protected:
  FreeSpinsFeatureGameState(ISlot& slot, FreeSpinsFeatureGameContext& context)
      : FeatureGameState(slot, context), m_Ride(context) {}

  FreeSpinsFeatureGameContext& m_Ride;
};

// Blocks bet and exit, promises the free spins and begins the ride.
class SpinnableFeatureGameStartState : public FreeSpinsFeatureGameState {
 protected:
  using FreeSpinsFeatureGameState::FreeSpinsFeatureGameState;

  virtual int GetStartFreeSpins() const = 0;
  virtual engine::Task<> ShowFeatureStartScreen() = 0;
  virtual void OnBeforeTransition();
  virtual void OnAfterTransition() { m_FeatureGameContext.OnFeatureGameAfterTransition(); }

  engine::Task<> Play() override;

 private:
  void ForceAutoSpin();
};

// More free spins in the middle of the ride.
class SpinnableFeatureGameExtendState : public FreeSpinsFeatureGameState {
 protected:
  using FreeSpinsFeatureGameState::FreeSpinsFeatureGameState;

  virtual int ExtendedFreeSpins() const = 0;
  virtual engine::Task<> ShowFeatureStartScreen() = 0;
  virtual void OnBeforeTransition();
  virtual engine::Task<> OnAfterTransition() { return {}; }

  engine::Task<> Play() override;
};

// Tells what the ride has won, and gives back all that the start has taken.
class SpinnableFeatureGameFinishState : public FreeSpinsFeatureGameState {
 protected:
  using FreeSpinsFeatureGameState::FreeSpinsFeatureGameState;

  virtual engine::Task<> ShowFeatureFinishScreen() = 0;
  virtual WinMultiplier GetTotalWinMultiplier() const { return m_Ride.TotalWinMulti(); }
  virtual void OnAfterTransition() {}

  engine::Task<> Play() override;

 private:
  void GiveBack();
};

// Pays all that the game has won, with the spin that brought it.
class FeatureGameFinishClaimState final : public ClaimSlotState {
 public:
  FeatureGameFinishClaimState(ISlot& slot, FeatureGameContext& context)
      : ClaimSlotState(slot), m_FeatureGameContext(context) {}

 private:
  engine::Task<> ProcessClaim() override;

  FeatureGameContext& m_FeatureGameContext;
};

}  // namespace velmora
