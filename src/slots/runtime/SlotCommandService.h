#pragma once

#include "framework/commands/CommandServiceBase.h"

namespace velmora {

// For commands of a single slot. There are none yet: what shows there belongs to the main scene.
class SlotCommandService final : public CommandServiceBase {
 public:
  SlotCommandService() : CommandServiceBase(nullptr) {}

 private:
  void RegisterCommands(CommandProcessor&, RuntimeDataChannel&) override {}
};

}  // namespace velmora
