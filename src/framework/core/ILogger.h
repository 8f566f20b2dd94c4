#pragma once

#include <string>

namespace velmora {

enum class LogType { Info = 0, Waring = 1, Error = 2 };

// Where a service reports what it does, when somebody wants to know. The game's own diagnostics go
// to the engine's log instead.
class ILogger {
 public:
  virtual ~ILogger() = default;
  virtual void Log(const std::string& log, LogType type) = 0;
};

}  // namespace velmora
