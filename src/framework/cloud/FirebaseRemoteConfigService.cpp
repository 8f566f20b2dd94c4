/*
 * Fetches the remote values, activates them and reports the outcome as a bool. Exceptions end
 * here: they are logged, passed to the callback and turned into false.
 */
#include "framework/cloud/FirebaseRemoteConfigService.h"

#include "engine/log/Log.h"
#include "framework/cloud/TimeLimit.h"
#include "platform/IRemoteConfiguration.h"

namespace velmora {

engine::Task<bool> FirebaseRemoteConfigService::InitAsync(bool forceFetch,
                                                          FailureCallback onFailed) {
  // An interval of 0 rules out values from an earlier fetch; an unforced fetch passes no settings
  // of its own.
  constexpr FetchSettings kForced{.timeoutMilliseconds = 6000, .minimumIntervalMilliseconds = 0};
  try {
    co_await Within(kAnswerSeconds, RemoteConfiguration()->Fetch(forceFetch ? std::optional(kForced)
                                                                            : std::nullopt));
    // Fetched values reach GetValue only once they are activated.
    co_await Within(kAnswerSeconds, RemoteConfiguration()->Activate());
    // The calls can end without an exception though the fetch did not succeed, so the status
    // decides. A false from here does not call onFailed.
    co_return RemoteConfiguration()->LastFetchStatus() == FetchStatus::Success;
  } catch (const RemoteConfigurationError& error) {
    engine::LogError("Remote config fetch failed FirebaseException errCode:{} message: {}",
                     error.Code(), error.what());
    // The callback may be empty.
    if (onFailed) onFailed(error);
  } catch (const std::exception& error) {
    engine::LogError("Remote config fetch failed Exception: {}", error.what());
    if (onFailed) onFailed(error);
  }
  co_return false;
}

std::string FirebaseRemoteConfigService::GetValue(std::string_view key) const {
  return RemoteConfiguration()->GetValue(key);
}

}  // namespace velmora
