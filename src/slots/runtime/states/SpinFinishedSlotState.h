#pragma once

#include "slots/runtime/SlotStateAwaiter.h"
#include "slots/runtime/states/SlotState.h"

namespace velmora {

// Holds the slot between a spin and its win for whoever asks for that: popups of the hub and
// holders of a SlotStateAwaiter's ticket.
class SpinFinishedSlotState final : public SlotState {
 public:
  explicit SpinFinishedSlotState(ISlot& slot) : SlotState(slot) {}

  void Initialize(engine::Ref<ISlotContext> context) override;

  bool Win() const { return m_Finished && m_Win; }
  bool Lose() const { return m_Finished && !m_Win; }

 private:
  void Enter() override;
  engine::Task<> WaitForOthers();
  bool IsCommandRunning() const;

  bool m_Finished = false;
  bool m_Win = false;
  engine::Ref<SlotStateAwaiter> m_SlotStateAwaiter;
};

}  // namespace velmora
