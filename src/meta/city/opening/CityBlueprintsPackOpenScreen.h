#pragma once

#include "engine/canvas/Button.h"
#include "engine/motion/Tween.h"
#include "framework/screens/ScreenView.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/city/screens/BlueprintPiecesWidget.h"
#include "meta/city/screens/PieceFlight.h"

namespace velmora {

// The pieces that packs brought: they land on the table by rarity, the best ones last, and go to
// the others when they are collected.
class CityBlueprintsPackOpenScreen final
    : public ScreenView<CityBlueprintsPackOpenScreen, CityBlueprintPackOpenContext> {
  ENGINE_TYPE(CityBlueprintsPackOpenScreen)

  struct Piece {
    engine::Ref<engine::Node> Picture;
    engine::Ref<engine::Node> Counter;  // appears when it has landed
    engine::Ref<engine::Label> Count;
    void DescribeTo(engine::Fields& fields);
  };

  void OnInitialized() override;
  engine::Task<> OnSetupBeforeShow(CityBlueprintPackOpenContext opened) override;
  void OnShow(bool isOnTop) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;

  engine::Task<> Land();
  void LandNow();
  void ShowCounter(int rarity);
  void Collect();
  engine::Task<> FlyToOthers();

  std::vector<Piece> m_Pieces;        // by rarity
  engine::Ref<engine::Node> m_Mouth;  // of the pack
  engine::Ref<engine::Button> m_HurryArea;
  engine::Ref<engine::Button> m_CollectButton;
  engine::Ref<BlueprintPiecesWidget> m_Held;
  engine::Ref<PieceFlight> m_PieceFlight;
  engine::Ref<engine::Node> m_Stars;  // shown where the best one lands

  CityBlueprintPackOpenContext m_Opened;
  std::vector<int> m_Rarities;  // of those that came
  engine::Tween m_Landing;
  bool m_IsHurried = false;
};

}  // namespace velmora
