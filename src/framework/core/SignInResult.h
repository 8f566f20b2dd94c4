#pragma once

#include <string>

namespace velmora {

// Whose account the player signed in with. Stored as numbers.
enum class SignInServiceType {
  None = -1,
  Default = 0,  // none: the install id stands for the player
  Facebook = 1,
  Apple = 2,
  Social = 3,
  GooglePlayServices = 4,
  GameCenter = 5,
};

// How a sign-in with an outside service ended.
struct SignInResult {
  SignInServiceType type = SignInServiceType::None;
  bool successful = false;
  std::string userId;
  std::string authToken;  // with which the cloud's sign-in makes sure of the player
  std::string error;
};

}  // namespace velmora
