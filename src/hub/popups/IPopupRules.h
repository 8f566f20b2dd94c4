#pragma once

#include <memory>
#include <vector>

#include "framework/commands/Command.h"

namespace velmora {

// A service that adds rules of its own to the table in PopupRules.cpp: which popup may show by
// itself, and when.
class IPopupRules {
 public:
  virtual ~IPopupRules() = default;
  // Asked once, before the lobby shows.
  virtual std::vector<std::shared_ptr<Command>> MakePopupRules() = 0;
};

}  // namespace velmora
