#include "framework/cloud/GooglePlayGamesSingInService.h"

#include "engine/data/EnumNames.h"
#include "engine/log/Log.h"
#include "framework/cloud/TimeLimit.h"
#include "platform/IGamesService.h"

namespace velmora {

using engine::Task;

Task<SignInResult> GooglePlayGamesSingInService::SingInAsync() {
  SignInResult result{.type = Type()};
  try {
    result = co_await Login();
  } catch (const std::exception& error) {
    result.error = error.what();
  }
  m_LoggedIn = result.successful;
  if (result.successful) {
    engine::LogInfo("Login GPG Success {}", GamesService()->DisplayName());
  } else {
    engine::LogInfo("Login GPG Failed {}", result.error);
  }
  co_return result;
}

Task<SignInResult> GooglePlayGamesSingInService::Login() {
  SignInResult result{.type = Type()};
  const GamesSignInStatus status = co_await Within(kAnswerSeconds, GamesService()->Authenticate());
  if (status != GamesSignInStatus::Success) {
    result.error = engine::EnumName(status);
    co_return result;
  }
  // From here on there is an account: the start waits for it as for the profile.
  result.authToken = co_await WithinOwn(kAnswerSeconds, GamesService()->RequestServerSideAccess());
  // Without the code the cloud can't tell whose profile it is.
  result.successful = !result.authToken.empty();
  if (result.successful) {
    result.userId = GamesService()->UserId();
  } else {
    result.error = "No server auth code";
  }
  co_return result;
}

}  // namespace velmora
