#pragma once

#include <map>
#include <string>

#include "engine/data/Variant.h"
#include "framework/cloud/FirebaseProfile.h"
#include "framework/userdata/UserDataStorage.h"

// A player's node in the database:
//
//   {"id": the node's key, "qod": install id, "sn": how the player signs in, "p": 1 for payers,
//    "v": version of this format, "c": save counter, "t": time of the last update,
//    "Shop": {"d": the module's record as Base64, "c": its save counter, "t": its time}, ...}
//
// Version 2 had all modules in one text, "d" of the node itself.
namespace velmora {

struct FirebaseProfileMetadata {
  int version = 0;  // 0: there is no profile
  int64_t counter = 0;
  std::string writer;  // the install id of who wrote it last

  static FirebaseProfileMetadata Read(const engine::Variant& node);
};

struct FirebaseProfileData {
  FirebaseProfileMetadata metadata;
  StoredModules modules;

  // Throws when a part can't be read.
  static FirebaseProfileData Read(const engine::Variant& node);
};

// The children to update when these modules (id to record) are sent.
engine::Variant::Map MakeProfileUpdate(const FirebaseProfile& profile, int64_t counter,
                                       const std::map<std::string, std::string>& modules);

// What takes the place of a whole node whose player's data is wiped.
engine::Variant MakeClearedProfile(const std::string& profileDataId);

}  // namespace velmora
