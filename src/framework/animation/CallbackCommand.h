#pragma once

#include <functional>

#include "framework/animation/AnimationCommand.h"

namespace velmora {

// Commands that run code of their maker. It runs whatever was skipped.

class CallbackCommand final : public AnimationCommand {
 public:
  explicit CallbackCommand(std::function<void()> action) : m_Action(std::move(action)) {}

 private:
  engine::Task<> PlayInternal() override;
  std::function<void()> m_Action;
};

// Waits for what the function returns.
class AsyncCallbackCommand final : public AnimationCommand {
 public:
  explicit AsyncCallbackCommand(std::function<engine::Task<>()> action)
      : m_Action(std::move(action)) {}

 private:
  engine::Task<> PlayInternal() override { return m_Action(); }
  std::function<engine::Task<>()> m_Action;
};

// Calls the function at once and then takes so many seconds, which can't be skipped.
class InvokeDelegateAnimationCommand final : public AnimationCommand {
 public:
  InvokeDelegateAnimationCommand(std::function<void()> action, double seconds)
      : m_Action(std::move(action)), m_Seconds(seconds) {}

 private:
  engine::Task<> PlayInternal() override;
  std::function<void()> m_Action;
  double m_Seconds;
};

}  // namespace velmora
