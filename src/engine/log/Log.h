#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class LogLevel { Info, Warning, Error };

// Writes one line to the game's log (standard error). Safe from any thread.
void WriteLog(LogLevel level, std::string_view text);

template <typename... Args>
void LogInfo(fmt::format_string<Args...> pattern, Args&&... args) {
  WriteLog(LogLevel::Info, fmt::format(pattern, std::forward<Args>(args)...));
}

template <typename... Args>
void LogWarning(fmt::format_string<Args...> pattern, Args&&... args) {
  WriteLog(LogLevel::Warning, fmt::format(pattern, std::forward<Args>(args)...));
}

template <typename... Args>
void LogError(fmt::format_string<Args...> pattern, Args&&... args) {
  WriteLog(LogLevel::Error, fmt::format(pattern, std::forward<Args>(args)...));
}

// Gets every line besides the log itself: tests look for warnings that nobody expected, the game
// keeps breadcrumbs. Returns the listener that was set before; null takes it away.
using LogListener = std::function<void(LogLevel, std::string_view)>;
LogListener SetLogListener(LogListener listener);

// Whether lines are written at all, besides going to the listener. Returns what was set before.
bool SetLogWritten(bool isWritten);

}  // namespace engine
