#pragma once

#include <memory>

namespace engine {

// Thrown by a wait whose token was cancelled. No std::exception, so that handlers of failures let
// it pass; a catch (...) around a wait must throw it on.
struct Cancelled {};

// Given to waits that somebody may want to end early. An empty token is never cancelled.
class CancellationToken {
 public:
  CancellationToken() = default;
  bool IsCancelled() const;
  void ThrowIfCancelled() const {
    if (IsCancelled()) throw Cancelled();
  }

 private:
  friend class CancellationSource;
  struct State {
    bool isCancelled = false;
    std::shared_ptr<const State> parent;
  };
  std::shared_ptr<const State> m_State;
};

// Cancels the waits that were given its token: they end when the tasks have their turn in the
// frame. Copies share one state. With a parent it is also cancelled when the parent is.
class CancellationSource {
 public:
  explicit CancellationSource(const CancellationToken& parent = {});

  void Cancel() { m_State->isCancelled = true; }
  bool IsCancelled() const { return Token().IsCancelled(); }
  CancellationToken Token() const;

 private:
  std::shared_ptr<CancellationToken::State> m_State;
};

}  // namespace engine
