#pragma once

#include "slots/runtime/IBetsHandler.h"
#include "slots/runtime/SpinSettlement.h"
#include "slots/runtime/states/SlotState.h"

// What follows a win: it is paid at once, and its lines are shown until the player goes on.
namespace velmora {

class WinlinesSlotStateBase : public SlotState {
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;

  bool Finished() const { return m_Finished; }
  bool Back() const { return m_Back; }
  bool IsReadyToSpin() const { return IsCurrent() && !m_Finished; }

 protected:
  using SlotState::SlotState;
  // Whether the win is paid here; wins of feature games wait for the end of theirs.
  virtual bool IsClaimActive() const = 0;
  // Null: there is nothing to see.
  virtual std::shared_ptr<AnimationCommand> GetWinLinesAnimation() { return nullptr; }
  virtual engine::Task<> ProcessClaim();
  // Pays the win if it is paid here, and waits for what the player must see of that.
  engine::Task<> ProcessClaimWin();

  void Enter() override;
  void Exit() override;

  bool m_Finished = false;

 private:
  void OnSpin();
  void OnAutoSpin(bool on);
  void OnBack();
  void EndWinLines();

  bool m_Back = false;
  bool m_IsSkipped = false;
  engine::Ref<IBetsHandler> m_BetsHandler;
  engine::Ref<SpinSettlement> m_Settlement;
};

// Pays and goes on.
class ClaimSlotState : public WinlinesSlotStateBase {
 public:
  explicit ClaimSlotState(ISlot& slot) : WinlinesSlotStateBase(slot) {}

 private:
  bool IsClaimActive() const override { return true; }
};

class WinlinesWithClaimSlotState final : public WinlinesSlotStateBase {
 public:
  explicit WinlinesWithClaimSlotState(ISlot& slot) : WinlinesSlotStateBase(slot) {}

 private:
  bool IsClaimActive() const override { return true; }
  std::shared_ptr<AnimationCommand> GetWinLinesAnimation() override {
    return m_AnimationProvider->GetWinLinesAnimation();
  }
};

class WinLinesSlotState : public WinlinesSlotStateBase {
 public:
  explicit WinLinesSlotState(ISlot& slot) : WinlinesSlotStateBase(slot) {}

 private:
  bool IsClaimActive() const override { return false; }
  std::shared_ptr<AnimationCommand> GetWinLinesAnimation() override {
    return m_AnimationProvider->GetWinLinesAnimation();
  }
};

class FeatureStartWinlinesSlotState : public WinlinesSlotStateBase {
 public:
  explicit FeatureStartWinlinesSlotState(ISlot& slot) : WinlinesSlotStateBase(slot) {}

 private:
  bool IsClaimActive() const override { return false; }
  std::shared_ptr<AnimationCommand> GetWinLinesAnimation() override {
    return m_AnimationProvider->GetFeatureStartWinLinesAnimation();
  }
};

}  // namespace velmora
