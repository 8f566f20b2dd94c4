#pragma once

#include "engine/canvas/Label.h"
#include "engine/motion/Sequence.h"
#include "engine/particles/ParticleSystem.h"
#include "meta/jigsaw/board/JigsawPuzzlePieceRenderComponent.h"
#include "meta/jigsaw/board/JigsawPuzzleRarityStarsWidget.h"

namespace velmora {

// A piece that came out of a pack: new, or a double that is worth stars.
class JigsawPuzzlePackPieceWidget final : public ScreenWidget {
  ENGINE_TYPE(JigsawPuzzlePackPieceWidget)
 public:
  static constexpr float kFlightSeconds = 0.36f;

  // A treasure is the best of its pack: larger, and has a golden edge. The colour is that of
  // the sparks that it strikes.
  void SetPiece(const JigsawPuzzlePiece& piece, const engine::Color& color,
                const std::string& outline, bool isTreasure);
  void Clear() { m_Piece->SetSprite(std::shared_ptr<engine::Sprite>()); }
  // Flies from there, in the world, to its place.
  engine::Tween Appear(engine::Vec3 from);
  // A new one goes to the album.
  engine::Tween FlyAway(engine::Vec3 to);
  // A double bursts. Its star flies on by itself.
  void Discard();
  const engine::Node& GetDoubleStar() const { return *m_DoubleStar; }

 private:
  engine::Ref<engine::Node> m_Body;  // all that flies
  engine::Ref<JigsawPuzzlePieceRenderComponent> m_Piece;
  engine::Ref<engine::Image> m_Frame;
  engine::Ref<engine::Node> m_NewRibbon;
  engine::Ref<JigsawPuzzleRarityStarsWidget> m_RarityStarsWidget;
  engine::Ref<engine::Node> m_DoubleStar;
  engine::Ref<engine::Label> m_DoubleValue;
  engine::Ref<engine::ParticleSystem> m_ShowParticles;
  engine::Ref<engine::ParticleSystem> m_DiscardParticles;
  engine::Color m_TreasureColor = engine::Color::Hex(0xFFE890);

  bool m_IsTreasure = false;
  bool m_IsDouble = false;
};

}  // namespace velmora
