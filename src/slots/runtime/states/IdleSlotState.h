#pragma once

#include "slots/runtime/IBetsHandler.h"
#include "slots/runtime/SpinSettlement.h"
#include "slots/runtime/states/SlotState.h"

namespace velmora {

// Waits for the player, and takes the bet when a spin starts.
class IdleSlotState final : public SlotState {
 public:
  explicit IdleSlotState(ISlot& slot) : SlotState(slot) {}

  void Initialize(engine::Ref<ISlotContext> context) override;

  bool Spin() const { return m_Spin; }
  bool Back() const { return m_Back; }
  bool IsReadyToSpin() const { return IsCurrent() && !m_Spin; }

  // A game within the slot may go on from here by itself: no spin begins while it is due.
  void AddDetour(std::function<bool()> isDue) { m_Detours.push_back(std::move(isDue)); }

 private:
  void Enter() override;
  void Exit() override;
  engine::Task<> BecomeReady();
  void ComeToRest();
  engine::Task<> PlayIdleAnimation();

  void OnSpin() {
    if (m_TakesInput) ProcessSpin();
  }
  void OnAutoSpin(bool on);
  void OnBack();
  void OnCurrencyChange(CurrencyValue change, bool silent);

  void ProcessSpin();
  bool TryToPaySpin();
  void StopAutoSpinWait();
  engine::Task<> SpinAfterDelay(engine::CancellationToken cancellation);
  void RefreshSpin();

  std::vector<std::function<bool()>> m_Detours;
  bool m_TakesInput = false;
  bool m_Spin = false;
  bool m_Back = false;
  std::optional<engine::CancellationSource> m_AutoSpinWait;
  engine::Ref<IBetsHandler> m_BetsService;
  engine::Ref<SpinSettlement> m_Settlement;
};

}  // namespace velmora
