#pragma once

#include "engine/data/AssetReference.h"
#include "framework/screens/ScreenLoader.h"
#include "slots/collecting/SimpleCollectingGameSettings.h"

namespace velmora {

enum class ScreenCollectingGameScreenType {
  StartScreen = 0,
  GameScreen = 1,
  WinScreen = 2,
  LoseScreen = 3,  // tells what was won, too, where no win screen is listed
};

struct CollectingGameScreenSettings {
  ScreenCollectingGameScreenType ScreenType = ScreenCollectingGameScreenType::GameScreen;
  engine::AssetReference ScreenReference;

  void DescribeTo(engine::Fields& fields);
};

// A meter whose game is played on screens. Each has a key, made from that of the game.
class ScreenCollectingGameSettings : public SimpleCollectingGameSettings,
                                     public IScreenSettingsAssetBundleLoader {
 public:
  void DescribeTo(engine::Fields& fields);

  std::string GetPrefabKey(ScreenCollectingGameScreenType type) const;
  bool HasScreenType(ScreenCollectingGameScreenType type) const { return GetScreenByType(type); }
  std::string GetScreenAsset(velmora::ScreenType type, const std::string& prefabKey) override;

  std::string CollectingGamePrefabKey;
  std::vector<CollectingGameScreenSettings> Screens;

 private:
  const CollectingGameScreenSettings* GetScreenByType(ScreenCollectingGameScreenType type) const;
};

}  // namespace velmora
