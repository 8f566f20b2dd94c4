#pragma once

#include <exception>
#include <string_view>

#include "platform/PlatformService.h"

namespace velmora {

// Collects what developers need to know about failures. Every report holds the user, the keys and
// the last breadcrumbs.
class ICrashReporter {
 public:
  virtual ~ICrashReporter() = default;
  virtual bool IsEnabled() const = 0;
  virtual void SetEnabled(bool isEnabled) = 0;
  virtual void SetUserId(std::string_view id) = 0;
  virtual void SetKey(std::string_view key, std::string_view value) = 0;
  virtual void AddBreadcrumb(std::string_view text) = 0;
  // A failure that the game survived.
  virtual void Record(const std::exception& error) = 0;
};

// The stand-in writes to Platform/CrashReports.txt in the player's data folder.
PlatformService<ICrashReporter>& CrashReporter();

}  // namespace velmora
