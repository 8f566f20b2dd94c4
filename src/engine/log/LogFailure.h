#pragma once

#include <concepts>
#include <exception>

#include "engine/log/Log.h"
#include "engine/task/Task.h"

namespace engine {

// Runs a call whose failure must not stop the caller: it is logged behind the text. False then.
//
//   LogFailure([&] { service->DeActivate(); }, "{} can't be ended", name);
template <std::invocable Call, typename... Args>
bool LogFailure(Call call, fmt::format_string<Args...> what, Args&&... args) {
  try {
    call();
    return true;
  } catch (const std::exception& error) {
    LogError("{}: {}", fmt::format(what, std::forward<Args>(args)...), error.what());
    return false;
  }
}

// The same for a task: ends when it does, failed or not. A cancellation is passed on.
template <typename T>
Task<> LogFailure(Task<T> task, std::string what) {
  try {
    co_await task;
  } catch (const std::exception& error) {
    LogError("{}: {}", what, error.what());
  }
}

}  // namespace engine
