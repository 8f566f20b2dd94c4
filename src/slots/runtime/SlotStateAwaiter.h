#pragma once

#include <set>

#include "engine/task/Waits.h"

namespace velmora {

// Lets others hold the running slot, or the next one, after its spin and before its win:
//
//   const auto ticket = awaiter->SpinFinishedSlotState.GetTicket();
//   co_await ShowOffers();   // the slot goes on when the ticket is gone
class SlotStateAwaiter final : public engine::Object {
 public:
  class SlotState;

  class Ticket {
   public:
    explicit Ticket(std::shared_ptr<int> count) : m_Count(std::move(count)) { ++*m_Count; }
    Ticket(Ticket&&) noexcept = default;
    Ticket& operator=(Ticket&&) = delete;
    ~Ticket() { Dispose(); }
    void Dispose() {
      if (const auto count = std::exchange(m_Count, nullptr)) --*count;
    }

   private:
    std::shared_ptr<int> m_Count;
  };

  class SlotState {
   public:
    Ticket GetTicket() { return Ticket(m_Tickets); }
    bool IsBlocked() const { return *m_Tickets > 0; }
    engine::Task<> WaitForUnblocked() const {
      return engine::Until([tickets = m_Tickets] { return *tickets == 0; });
    }

   private:
    std::shared_ptr<int> m_Tickets = std::make_shared<int>(0);
  };

  SlotState SpinFinishedSlotState;
};

}  // namespace velmora
