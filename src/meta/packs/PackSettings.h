#pragma once

#include <utility>

#include "engine/math/Math.h"
#include "framework/core/LocalizedTermId.h"
#include "framework/settings/SettingsID.h"

namespace velmora {

// A kind of pack. Each game around the slots derives its own, with what such a pack brings.
class PackSettings : public SettingObject {
 public:
  void DescribeTo(engine::Fields& fields);

  LocalizedTermId Name;
  std::string Image;    // a name, so that the picture is loaded with those who show it
  engine::Color Color;  // of the light around it
};

using PackSettingsId = SettingsID<PackSettings>;
using PackChances = std::vector<std::pair<PackSettingsId, float>>;

}  // namespace velmora
