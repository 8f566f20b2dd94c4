#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "engine/task/Task.h"
#include "framework/screens/InputBlockingTicket.h"

namespace velmora {

// Works off the requests of a screen holder one after another, each to its end.
class RequestQueue final : public engine::Object {
 public:
  using Request = std::function<engine::Task<>()>;
  // `block` gives a ticket that is held while there is something to do.
  explicit RequestQueue(std::function<InputBlockingTicket()> block) : m_Block(std::move(block)) {}

  // Ends when the request does, or with its error: that ends no other request.
  engine::Task<> Add(Request request);
  // All requests end as cancelled. What one of them is just doing goes on until its next wait ends.
  void Cancel();
  bool IsWorking() const { return m_IsWorking; }

 private:
  struct Entry {
    Request run;
    engine::TaskSource<> done;
  };
  engine::Task<> Work();

  std::function<InputBlockingTicket()> m_Block;
  std::deque<std::shared_ptr<Entry>> m_Entries;  // the first is being worked off
  bool m_IsWorking = false;
  int m_Run = 0;
};

}  // namespace velmora
