/*
 * Translates between a player's node in the database and the stored modules. Reading takes version
 * 3, with a child for each module, and version 2, with one text for all; writing makes version 3
 * only. Records travel as Base64 and module ids under their storage names.
 */
#include "framework/cloud/FirebaseProfileData.h"

#include "engine/data/EnumNames.h"
#include "engine/text/Encoding.h"
#include "engine/time/DateTime.h"

namespace velmora {

using engine::Variant;

namespace {

constexpr int kVersion = 3;
constexpr int kOneTextVersion = 2;

// Takes numbers that were stored as text too: "12" gives 12, and text that is no number gives 0.
int64_t ToNumber(const Variant& value) {
  const auto* text = value.If<std::string>();
  return text ? engine::IntegerFromText(*text).value_or(0) : value.ToInteger();
}

}  // namespace

FirebaseProfileMetadata FirebaseProfileMetadata::Read(const Variant& node) {
  return {.version = static_cast<int>(ToNumber(node["v"])),
          .counter = ToNumber(node["c"]),
          .writer = node["qod"].ToText()};
}

FirebaseProfileData FirebaseProfileData::Read(const Variant& node) {
  FirebaseProfileData profile{.metadata = FirebaseProfileMetadata::Read(node), .modules = {}};
  if (profile.metadata.version == kOneTextVersion) {
    profile.modules = ParseProfileText(engine::FromBase64(node["d"].ToText()));
  }
  const auto* children = node.If<Variant::Map>();
  // A version 2 profile, filled above, leaves here, and so does any unknown version, with metadata
  // but no modules.
  if (profile.metadata.version != kVersion || !children) return profile;
  for (const auto& [key, part] : *children) {
    // Metadata has no members of its own.
    const auto* data = part["d"].If<std::string>();
    if (data) profile.modules.push_back({FromStorageName(key), engine::FromBase64(*data)});
  }
  return profile;
}

Variant::Map MakeProfileUpdate(const FirebaseProfile& profile, int64_t counter,
                               const std::map<std::string, std::string>& modules) {
  const int64_t now = engine::DateTime::DeviceUtcNow().ToUnixSeconds();
  // The null removes "d", the single text of version 2, so that it doesn't stay beside the
  // children of version 3.
  Variant::Map update = {{"id", profile.profileDataId},
                         {"v", kVersion},
                         {"qod", profile.qeltId},
                         {"sn", static_cast<int>(profile.authenticationType)},
                         {"c", counter},
                         {"d", nullptr},
                         {"t", now}};
  for (const auto& [id, record] : modules) {
    // Each child carries the counter of the save that sent it: if save 8 sends only one module,
    // the others keep their older counters.
    update.emplace_back(ToStorageName(id),
                        Variant::Map{{"c", counter}, {"d", engine::ToBase64(record)}, {"t", now}});
  }
  return update;
}

Variant MakeClearedProfile(const std::string& profileDataId) {
  // Without "v" it reads back as version 0 and has no modules.
  return Variant::Map{{"id", profileDataId}, {"clr", "1"}};
}

}  // namespace velmora
