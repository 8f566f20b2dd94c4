#pragma once

namespace velmora {

// Sets a flag for as long as it lives: also a task that fails lets go of it.
class WhileRunning final {
 public:
  explicit WhileRunning(bool& flag) : m_Flag(flag) { m_Flag = true; }
  ~WhileRunning() { m_Flag = false; }
  WhileRunning(const WhileRunning&) = delete;

 private:
  bool& m_Flag;
};

}  // namespace velmora
