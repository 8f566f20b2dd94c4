/*
 * Derives the key of a player's database node from the account's user id, or from the install id
 * without a sign-in, by a salted digest.
 */
#include "framework/cloud/FirebaseProfile.h"

#include <algorithm>

#include "engine/text/Encoding.h"

namespace velmora {
namespace {

std::string Reverse(std::string_view text) {
  // Turned round by UTF-16 units, not bytes; for text beyond ASCII the two give different digests.
  std::u16string units = engine::ToUtf16(text);
  std::ranges::reverse(units);
  return engine::FromUtf16(units);
}

}  // namespace

FirebaseProfile FirebaseProfile::Of(const std::string& qeltId, const SignInResult* signIn,
                                    std::string_view salt) {
  return {.profileDataId = GetMd5(signIn ? signIn->userId : qeltId, salt),
          .qeltId = qeltId,
          .authenticationType = signIn ? signIn->type : SignInServiceType::Default};
}

std::string GetMd5(std::string_view text, std::string_view secret) {
  // Secret "ab" and text "12" give "ba1221ab". The order must stay: any other leads to different
  // keys, under which existing profiles would not be found.
  std::string salted = Reverse(secret);
  salted += text;
  salted += Reverse(text);
  salted += secret;
  return engine::ToHex(engine::Md5(salted));
}

}  // namespace velmora
