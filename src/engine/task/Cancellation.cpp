#include "engine/task/Cancellation.h"

namespace engine {

bool CancellationToken::IsCancelled() const {
  for (const State* state = m_State.get(); state; state = state->parent.get()) {
    if (state->isCancelled) return true;
  }
  return false;
}

CancellationSource::CancellationSource(const CancellationToken& parent)
    : m_State(std::make_shared<CancellationToken::State>()) {
  m_State->parent = parent.m_State;
}

CancellationToken CancellationSource::Token() const {
  CancellationToken token;
  token.m_State = m_State;
  return token;
}

}  // namespace engine
