#pragma once

namespace engine {

// EnterDataFolder could not enter the player's folder: another one has taken its place, and nothing
// of this run is kept.
bool IsDataFolderLost();

}  // namespace engine
