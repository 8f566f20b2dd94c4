#pragma once

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"

namespace velmora {

// Single values that are no part of the player's progress, such as which notifications were sent.
// Each has a file of its own. The game goes on without one that can't be written or read, and logs
// it.
class LocalStorage {
 public:
  template <typename T>
  static void Save(std::string_view valueId, const T& value) {
    try {
      engine::WriteFile(FileOf(valueId), engine::ToJson(value));
    } catch (const std::exception& error) {
      engine::LogWarning("{}", error.what());
    }
  }
  // A new T when there is no such value.
  template <typename T>
  static T Load(std::string_view valueId) {
    const std::filesystem::path file = FileOf(valueId);
    if (!std::filesystem::exists(file)) return T{};
    try {
      return engine::FromJson<T>(engine::ReadText(file), file.string());
    } catch (const std::exception& error) {
      engine::LogWarning("{}", error.what());
      return T{};
    }
  }

 private:
  static std::filesystem::path FileOf(std::string_view valueId) {
    return engine::DataFolder() / "LocalStorage" / fmt::format("{}.dat", valueId);
  }
};

}  // namespace velmora
