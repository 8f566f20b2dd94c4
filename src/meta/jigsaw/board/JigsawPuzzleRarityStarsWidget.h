#pragma once

#include "framework/screens/ScreenWidget.h"
#include "meta/jigsaw/JigsawPuzzleImageSettings.h"

namespace velmora {

// As many stars as a piece is rare, in a flat arc.
class JigsawPuzzleRarityStarsWidget final : public ScreenWidget {
  ENGINE_TYPE(JigsawPuzzleRarityStarsWidget)
 public:
  void SetRarity(JigsawPuzzleRarity rarity);

 private:
  std::vector<engine::Ref<engine::Node>> m_Stars;
  float m_Spacing = 38;
  float m_Rise = 2;  // how much lower the outer ones hang
};

}  // namespace velmora
