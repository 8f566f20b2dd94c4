#pragma once

#include <string>
#include <vector>

#include "framework/settings/SettingsID.h"

namespace velmora {

// When the store brings a pack.
enum class DeliveryType {
  None = 0,
  InstallTime = 1,  // it comes with the game itself
  FastFollow = 2,   // right after the installation
  OnDemand = 3,     // when the game asks for it
};

class SlotAssetPackSettings final : public SettingObject {
  ENGINE_TYPE(SlotAssetPackSettings)
 public:
  std::string PackName;  // as the store and the pack list name it
  DeliveryType PackType = DeliveryType::None;
};
using SlotAssetPackSettingsId = SettingsID<SlotAssetPackSettings>;

// All asset packs of the game.
class SlotAssetDeliverySettingsCollection final
    : public SettingsCollectionOf<SlotAssetPackSettings> {
  ENGINE_TYPE(SlotAssetDeliverySettingsCollection)
 public:
  // Must be on the device before the lobby opens.
  std::vector<SlotAssetPackSettingsId> LaunchPacks;
};

}  // namespace velmora
