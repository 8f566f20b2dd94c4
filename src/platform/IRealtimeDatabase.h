#pragma once

#include <string>

#include "engine/data/Variant.h"
#include "engine/task/Task.h"
#include "platform/PlatformService.h"

namespace velmora {

// A tree of values in the cloud. A path names a place in it: "PLAYER/c". All calls may take long,
// fail, or never end.
class IRealtimeDatabase {
 public:
  virtual ~IRealtimeDatabase() = default;
  // Null when there is nothing.
  virtual engine::Task<engine::Variant> Read(std::string path) = 0;
  // Sets these children at once and leaves the others; a null one is removed.
  virtual engine::Task<> Update(std::string path, engine::Variant::Map children) = 0;
  virtual engine::Task<> Replace(std::string path, engine::Variant value) = 0;
  // Drops the writes that have not gone out yet: they fail.
  virtual void PurgeOutstandingWrites() = 0;
};

// The stand-in is a LocalDatabase in the player's data folder.
PlatformService<IRealtimeDatabase>& RealtimeDatabase();

}  // namespace velmora
