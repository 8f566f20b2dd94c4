#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

#include "engine/object/Object.h"
#include "engine/task/Task.h"

namespace velmora {

// What the makers of the game have set from afar. Fetched once, at the start.
class FirebaseRemoteConfigService final : public engine::Object {
 public:
  using FailureCallback = std::function<void(const std::exception&)>;

  // Whether the values are there. With `forceFetch` none that were fetched before will do.
  engine::Task<bool> InitAsync(bool forceFetch, FailureCallback onFailed);
  // Empty when there is no such value.
  std::string GetValue(std::string_view key) const;
};

}  // namespace velmora
