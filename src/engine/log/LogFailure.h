#pragma once

#include <exception>

#include "engine/log/Log.h"

namespace engine {

// Runs a call whose failure must not stop the caller: it is logged behind the text. False then.
//
//   LogFailure([&] { service->DeActivate(); }, "{} can't be ended", name);
template <typename Call, typename... Args>
bool LogFailure(Call call, fmt::format_string<Args...> what, Args&&... args) {
  try {
    call();
    return true;
  } catch (const std::exception& error) {
    LogError("{}: {}", fmt::format(what, std::forward<Args>(args)...), error.what());
    return false;
  }
}

}  // namespace engine
