#pragma once

#include <optional>
#include <string>

namespace velmora {

class JigsawPuzzleSettings;

// What keeps the albums from working, by file and field.
std::optional<std::string> FindFault(const JigsawPuzzleSettings& settings);

}  // namespace velmora
