#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "engine/task/Task.h"

namespace velmora {

// Works off requests one after another, each to its end: those of a screen holder, changes of
// scenes.
class RequestQueue final : public engine::Object {
 public:
  using Request = std::function<engine::Task<>()>;
  using Claim = std::function<std::shared_ptr<void>()>;
  // What `claim` gives is held while there is something to do.
  explicit RequestQueue(Claim claim = nullptr) : m_Claim(std::move(claim)) {}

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

  Claim m_Claim;
  std::deque<std::shared_ptr<Entry>> m_Entries;  // the first is being worked off
  bool m_IsWorking = false;
  int m_Run = 0;
};

}  // namespace velmora
