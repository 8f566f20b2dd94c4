#pragma once

#include <fmt/format.h>

#include <filesystem>

#include "engine/data/Files.h"
#include "engine/data/Json.h"

namespace velmora {

// Single values that are no part of the player's progress, such as which notifications were sent.
// Each has a file of its own.
class LocalStorage {
 public:
  template <typename T>
  static void Save(std::string_view valueId, const T& value) {
    engine::WriteFile(FileOf(valueId), engine::ToJson(value));
  }
  // A new T when there is no such value.
  template <typename T>
  static T Load(std::string_view valueId) {
    const std::filesystem::path file = FileOf(valueId);
    if (!std::filesystem::exists(file)) return T{};
    return engine::FromJson<T>(engine::ReadText(file), file.string());
  }

 private:
  static std::filesystem::path FileOf(std::string_view valueId) {
    return engine::DataFolder() / "LocalStorage" / fmt::format("{}.dat", valueId);
  }
};

}  // namespace velmora
