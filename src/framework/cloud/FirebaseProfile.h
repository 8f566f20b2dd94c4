#pragma once

#include <string>
#include <string_view>

#include "framework/core/SignInResult.h"

namespace velmora {

// Who the player is to the cloud, and under which key the database has the profile.
struct FirebaseProfile {
  std::string profileDataId;
  std::string qeltId;
  SignInServiceType authenticationType = SignInServiceType::Default;

  // After a sign-in the account leads to the profile, so that it is found from every device;
  // without one (null) the install id does.
  static FirebaseProfile Of(const std::string& qeltId, const SignInResult* signIn,
                            std::string_view salt);
};

// The digest of a text, as 32 hexadecimal digits, that nobody can guess without the secret.
std::string GetMd5(std::string_view text, std::string_view secret);

}  // namespace velmora
