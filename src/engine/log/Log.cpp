#include "engine/log/Log.h"

#include <cstdio>
#include <mutex>

namespace engine {
namespace {

// Recursive, as a listener may log.
std::recursive_mutex g_Mutex;
LogListener g_Listener;
bool g_IsWritten = true;

const char* Prefix(LogLevel level) {
  switch (level) {
    case LogLevel::Info: return "";
    case LogLevel::Warning: return "warning: ";
    case LogLevel::Error: return "error: ";
  }
  return "";
}

}  // namespace

void WriteLog(LogLevel level, std::string_view text) {
  std::lock_guard lock(g_Mutex);
  if (g_IsWritten) fmt::print(stderr, "{}{}\n", Prefix(level), text);
  if (const LogListener listener = g_Listener) listener(level, text);
}

LogListener SetLogListener(LogListener listener) {
  std::lock_guard lock(g_Mutex);
  return std::exchange(g_Listener, std::move(listener));
}

bool SetLogWritten(bool isWritten) {
  std::lock_guard lock(g_Mutex);
  return std::exchange(g_IsWritten, isWritten);
}

}  // namespace engine
