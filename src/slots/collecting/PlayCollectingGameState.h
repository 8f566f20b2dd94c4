#pragma once

#include "slots/collecting/CollectingModuleBase.h"
#include "slots/runtime/states/WinlinesSlotStates.h"

namespace velmora {

// The game of a full meter, from the moment in which its last coin has arrived.
class PlayCollectingGameState final : public SlotState {
 public:
  PlayCollectingGameState(ISlot& slot, CollectingModuleBase& module)
      : SlotState(slot), m_CollectingModule(module) {}

  void Initialize(engine::Ref<ISlotContext> context) override;

  bool Finished() const { return m_Finished; }

 private:
  void Enter() override;
  engine::Task<> PlayMinigameAsync();

  bool m_Finished = false;
  engine::Ref<CollectingModuleBase> m_CollectingModule;
};

// Pays what it has won, with the spin that filled the meter.
class ClaimCollectingGameState final : public ClaimSlotState {
 public:
  using ClaimSlotState::ClaimSlotState;
};

}  // namespace velmora
