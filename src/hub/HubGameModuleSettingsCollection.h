#pragma once

#include "framework/games/GameHandle.h"
#include "services/delivery/SlotAssetDeliverySettings.h"

namespace velmora {

enum class GameDeliveryType {
  NonAddressable = 0,  // comes with the game itself
  AssetPack = 1,       // in a pack that is fetched when it is needed
};

// A game that the lobby offers.
struct HubActiveGame {
  GameModuleSettingsId Game;
  GameDeliveryType DeliveryType = GameDeliveryType::NonAddressable;
  SlotAssetPackSettingsId AssetPack;

  void DescribeTo(engine::Fields& fields);
};

// The games of the lobby.
class HubGameModuleSettingsCollection final : public SettingsCollectionOf<GameModuleSetting> {
  ENGINE_TYPE(HubGameModuleSettingsCollection)
 public:
  std::vector<HubActiveGame> ActiveGames;  // in the order in which they are shown
};

}  // namespace velmora
