#pragma once

#include <functional>
#include <string>

namespace velmora {

// The testers' panel, as those see it who add buttons. There may be none: test what a locator
// gives.
class IDebugService {
 public:
  virtual ~IDebugService() = default;
  // Adds a button to the group, which is made when it is missing.
  virtual void RegisterGenericKey(const std::string& group, const std::string& name,
                                  std::function<void()> callback, bool autoClose = true) = 0;
  virtual void RemoveGroup(const std::string& group) = 0;
};

// A service with buttons for testers. It adds them when the panel opens and takes them away when it
// closes.
class IDebugCommandsProvider {
 public:
  virtual ~IDebugCommandsProvider() = default;
  virtual void RegisterDebugCommands(IDebugService& debugService) = 0;
  virtual void UnregisterDebugCommands(IDebugService& debugService) = 0;
};

}  // namespace velmora
