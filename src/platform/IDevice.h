#pragma once

#include <string>
#include <string_view>

#include "platform/PlatformService.h"

namespace velmora {

// What the game asks of the machine that it runs on.
class IDevice {
 public:
  virtual ~IDevice() = default;
  // Stays the same over all runs.
  virtual std::string Id() = 0;
  virtual std::string AppVersion() const = 0;  // "1.0.0"
  virtual int BuildNumber() const = 0;
  virtual void CopyToClipboard(std::string_view text) = 0;
  // Empty when it holds no text.
  virtual std::string ReadClipboard() = 0;
  // Opens a web page in the browser; only https is let through. False when that failed.
  virtual bool OpenUrl(std::string_view url) = 0;
  // Ends the program after this frame, as if its window were closed.
  virtual void Quit() = 0;
};

PlatformService<IDevice>& Device();

}  // namespace velmora
