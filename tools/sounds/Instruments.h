#pragma once

#include <optional>
#include <string>

namespace velmora {

// Numbers of General MIDI.
std::optional<int> FindInstrument(const std::string& name);
std::optional<int> FindDrum(const std::string& name);

}  // namespace velmora
