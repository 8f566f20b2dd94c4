#pragma once

#include "framework/core/HashString.h"

namespace velmora {

// What happens in the game that may call for a popup. Commands are filed under these.
struct AppCommandCategories {
  static constexpr HashString EnterToMainScreen = "EnterToMainScreen";
  static constexpr HashString NoInternetPopup = "NoInternetPopup";
};

}  // namespace velmora
