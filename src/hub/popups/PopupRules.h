#pragma once

#include <memory>
#include <vector>

#include "framework/commands/Command.h"

namespace velmora {

class ISettingsDataProvider;

// Which popup may show when something happens in the lobby or in a slot.
std::vector<std::shared_ptr<Command>> MakePopupRules(ISettingsDataProvider& settings);

}  // namespace velmora
