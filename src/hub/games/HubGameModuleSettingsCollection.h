#pragma once

#include "framework/games/GameHandle.h"
#include "services/delivery/SlotAssetDeliverySettings.h"

namespace velmora {

enum class GameDeliveryType {
  NonAddressable = 0,  // comes with the game itself
  AssetPack = 1,       // in a pack that is fetched when it is needed
};

// A game that the player can open.
struct HubActiveGame {
  GameModuleSettingsId Game;
  GameDeliveryType DeliveryType = GameDeliveryType::NonAddressable;
  SlotAssetPackSettingsId AssetPack;

  // Ready to use; null when the game has no settings.
  std::shared_ptr<IGameHandle> ConstructGameHandle(const engine::Ref<IContext>& context) const;
  void DescribeTo(engine::Fields& fields);
};

// The slots of the lobby.
class HubGameModuleSettingsCollection final : public SettingsCollectionOf<GameModuleSetting> {
  ENGINE_TYPE(HubGameModuleSettingsCollection)
 public:
  std::vector<HubActiveGame> ActiveGames;  // in the order in which they are shown
};

// Which variant of the guides through the games around the slots runs.
enum class MetaGameTutorialType { None = 0, Full = 1, Short = 2 };

// The games around the slots.
class MetaGameModuleSettingsCollection final : public SettingsCollectionOf<GameModuleSetting> {
  ENGINE_TYPE(MetaGameModuleSettingsCollection)
 public:
  MetaGameTutorialType TutorialType = MetaGameTutorialType::None;
  std::vector<HubActiveGame> ActiveGames;
};

}  // namespace velmora
