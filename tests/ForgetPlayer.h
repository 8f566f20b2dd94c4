#pragma once

#include <filesystem>

#include "engine/data/Files.h"
#include "platform/IRealtimeDatabase.h"

namespace velmora {

// The next game is that of a new player on the same device, also for the cloud. Happens after each
// test.
inline void ForgetPlayer() {
  namespace fs = std::filesystem;
  fs::remove_all(engine::DataFolder() / "LocalStorage");
  std::error_code ignored;  // a test may have needed no stand-ins
  for (const auto& file : fs::directory_iterator(engine::DataFolder() / "Platform", ignored)) {
    if (file.path().filename() != "DeviceId.txt") fs::remove_all(file);
  }
  RealtimeDatabase()->Replace("", nullptr).Result();
}

}  // namespace velmora
