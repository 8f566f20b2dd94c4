#pragma once

#include <optional>
#include <string>

#include "engine/task/Task.h"
#include "platform/PlatformService.h"

namespace velmora {

// What an identity service handed out for the sign-in to the cloud.
struct AuthCredential {
  std::string provider;
  std::string token;
};

struct AuthUser {
  std::string displayName;
  bool isAnonymous = true;
};

// Signs the player in to the cloud. The calls give no user when the sign-in was refused, and fail
// when it could not be tried.
class IAuthentication {
 public:
  virtual ~IAuthentication() = default;
  virtual engine::Task<std::optional<AuthUser>> SignInAnonymously() = 0;
  virtual engine::Task<std::optional<AuthUser>> SignInWithCredential(AuthCredential credential) = 0;
  virtual void SignOut() = 0;
};

// The stand-in takes everybody.
PlatformService<IAuthentication>& Authentication();

}  // namespace velmora
