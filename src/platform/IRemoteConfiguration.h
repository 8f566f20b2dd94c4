#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/task/Task.h"
#include "platform/PlatformService.h"

namespace velmora {

class RemoteConfigurationError : public std::runtime_error {
 public:
  RemoteConfigurationError(int code, const std::string& message)
      : std::runtime_error(message), m_Code(code) {}
  int Code() const { return m_Code; }

 private:
  int m_Code;
};

enum class FetchStatus { Success, Failure, Pending };

struct FetchSettings {
  int timeoutMilliseconds;
  int minimumIntervalMilliseconds;  // a younger answer of the last fetch is taken again
};

// Values by key that the makers of the game can change from afar.
class IRemoteConfiguration {
 public:
  virtual ~IRemoteConfiguration() = default;
  // Fails with a RemoteConfigurationError. Without settings the service's own hold.
  virtual engine::Task<> Fetch(std::optional<FetchSettings> settings) = 0;
  // Lets GetValue answer with what was fetched.
  virtual engine::Task<> Activate() = 0;
  virtual FetchStatus LastFetchStatus() const = 0;
  // Empty when there is no such value.
  virtual std::string GetValue(std::string_view key) const = 0;
};

// The stand-in reads Platform/RemoteConfiguration.json in the player's data folder, texts by key.
PlatformService<IRemoteConfiguration>& RemoteConfiguration();

}  // namespace velmora
