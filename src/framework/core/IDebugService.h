#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/object/Ref.h"

namespace velmora {

class IDebugCommandsProvider;

// The testers' panel, as those see it who add buttons. There may be none: test what a locator
// gives.
class IDebugService {
 public:
  using Providers = std::vector<engine::Ref<IDebugCommandsProvider>>;

  virtual ~IDebugService() = default;
  // Adds a button to the group, which is made when it is missing. The panel closes before the
  // callback runs, unless `autoClose` is off.
  virtual void RegisterGenericKey(const std::string& group, const std::string& name,
                                  std::function<void()> callback, bool autoClose = true) = 0;
  // Takes away the group's first button of that name.
  virtual void UnregisterGenericKey(const std::string& group, const std::string& name) = 0;
  virtual void RemoveGroup(const std::string& group) = 0;
  // Shows a text in the panel.
  virtual void LogMessage(const std::string& message) = 0;

  // Their buttons come when the panel opens.
  virtual void RegisterDebugProviders(const Providers& providers) = 0;
  virtual void UnregisterDebugProviders(const Providers& providers) = 0;

  virtual void ShowScreen() = 0;
  virtual bool IsScreenActive() const = 0;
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
