#pragma once

#include <string>

// The game's own answers in place of public web sites, so that it plays without internet. The
// first address that is asked for starts the server that gives them.
namespace velmora {

// Where to ask: an address of the configuration that begins with "/" is one of the game's own,
// others stay as they are.
std::string WebAddress(const std::string& configured);

// As if the network were gone: nothing of the game's own is answered until it is switched back.
void SetLocalWebSilent(bool isSilent);

}  // namespace velmora
