#pragma once

#include "meta/packs/PackSettings.h"

namespace velmora {

// Unopened packs of one kind.
struct Pack {
  PackSettingsId SettingsId;
  std::int32_t Count = 0;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("SettingsId", SettingsId);
    fields.Add("Count", Count);
  }
};

}  // namespace velmora
