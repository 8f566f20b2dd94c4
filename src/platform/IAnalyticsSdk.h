#pragma once

#include <string_view>

#include "engine/data/Variant.h"
#include "platform/PlatformService.h"

namespace velmora {

// Collects what the game tells of how it is played.
class IAnalyticsSdk {
 public:
  virtual ~IAnalyticsSdk() = default;
  virtual void Call(std::string_view function, engine::Variant::Map arguments) = 0;
  // While a store that a call has opened lies over the game. One that is a program of its own lets
  // the game pause instead.
  virtual bool IsStoreOpen() const { return false; }
};

// One for the makers of the game, and one that finds out which advertisements players come from.
// The stand-ins write each call as a line of Platform/Analytics.jsonl in the player's data folder,
// anew in each run. Nobody checks receipts there: a line only says that a check was asked for. Who
// asks for the store of another app gets it (see LocalAppStore.h).
PlatformService<IAnalyticsSdk>& FirebaseAnalytics();
PlatformService<IAnalyticsSdk>& AppsFlyer();

}  // namespace velmora
