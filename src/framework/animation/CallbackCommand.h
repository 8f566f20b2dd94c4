#pragma once

#include <functional>

#include "engine/object/WhileAlive.h"
#include "framework/animation/AnimationCommand.h"

namespace velmora {

// Commands that run code, whatever was skipped. A tree goes on when its maker is gone: code that
// uses an object names it as the owner, and is left out once that was destroyed.

class CallbackCommand final : public AnimationCommand {
 public:
  explicit CallbackCommand(std::function<void()> action) : m_Action(std::move(action)) {}
  CallbackCommand(const engine::Object& owner, std::function<void()> action)
      : m_Action(WhileAlive(owner, std::move(action))) {}

 private:
  engine::Task<> PlayInternal() override;
  std::function<void()> m_Action;
};

// Waits for what the function returns.
class AsyncCallbackCommand final : public AnimationCommand {
 public:
  AsyncCallbackCommand(const engine::Object& owner, std::function<engine::Task<>()> action)
      : m_Action(WhileAlive(owner, std::move(action))) {}

 private:
  engine::Task<> PlayInternal() override { return m_Action(); }
  std::function<engine::Task<>()> m_Action;
};

// Calls the function at once and then takes so many seconds, which can't be skipped.
class InvokeDelegateAnimationCommand final : public AnimationCommand {
 public:
  InvokeDelegateAnimationCommand(const engine::Object& owner, std::function<void()> action,
                                 double seconds)
      : m_Action(WhileAlive(owner, std::move(action))), m_Seconds(seconds) {}

 private:
  engine::Task<> PlayInternal() override;
  std::function<void()> m_Action;
  double m_Seconds;
};

}  // namespace velmora
