#pragma once

#include <memory>

namespace velmora {

// While one is held, taps reach no screen of its holder and the back key does nothing. Gives itself
// back when it goes; until then it may be moved, but not copied.
class [[nodiscard]] InputBlockingTicket {
 public:
  InputBlockingTicket() = default;
  explicit InputBlockingTicket(std::shared_ptr<void> claim) : m_Claim(std::move(claim)) {}
  InputBlockingTicket(InputBlockingTicket&&) = default;
  InputBlockingTicket& operator=(InputBlockingTicket&&) = default;

  void Dispose() { m_Claim = nullptr; }

 private:
  std::shared_ptr<void> m_Claim;
};

}  // namespace velmora
