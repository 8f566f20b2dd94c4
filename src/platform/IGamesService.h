#pragma once

#include <string>

#include "engine/task/Task.h"
#include "platform/PlatformService.h"

namespace velmora {

enum class GamesSignInStatus { Success, InternalError, Canceled };

// The platform's accounts for players.
class IGamesService {
 public:
  virtual ~IGamesService() = default;
  virtual engine::Task<GamesSignInStatus> Authenticate() = 0;
  // A code with which a server can make sure who the player is; empty when it is refused.
  virtual engine::Task<std::string> RequestServerSideAccess() = 0;
  // Of the player who is signed in.
  virtual std::string UserId() const = 0;
  virtual std::string DisplayName() const = 0;
};

// The stand-in cancels every sign-in, unless Platform/GamesAccount.json in the player's data folder
// names an account: {"UserId": "ada", "DisplayName": "Ada"}.
PlatformService<IGamesService>& GamesService();

}  // namespace velmora
