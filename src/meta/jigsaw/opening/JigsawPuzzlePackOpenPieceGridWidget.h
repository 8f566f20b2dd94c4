#pragma once

#include "framework/app/Context.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackOpenGridWidget.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackPieceWidget.h"

namespace velmora {

// The pieces of opened packs leave the packs one after another; the best one comes last, after a
// moment of silence.
class JigsawPuzzlePackOpenPieceGridWidget final
    : public JigsawPuzzlePackOpenGridWidget<JigsawPuzzlePiece, JigsawPuzzlePackPieceWidget>,
      public IInitializeWithContext<IContext> {
  ENGINE_TYPE(JigsawPuzzlePackOpenPieceGridWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // The doubles on the page.
  std::vector<Shown> GetDoubles() const;
  // The new pieces on the page go there.
  engine::Task<> SendNewPieces(engine::Vec3 to);

 private:
  engine::Task<> Reveal(const std::vector<Shown>& shown) override;
  void ShineBehind(const engine::Node& treasure);
  void Clear(JigsawPuzzlePackPieceWidget& widget) override { widget.Clear(); }

  engine::Ref<engine::Node> m_Source;  // where the pieces come from
  engine::Ref<engine::Node> m_Flare;   // light behind the best one, and behind all others
  float m_InitialDelay = 0.15f;
  float m_WidgetShowDelay = 0.05f;
  float m_SilenceBeforeTreasure = 0.3f;
  std::vector<AudioActionSettingsId> m_NewPieceSounds;  // ever higher
  AudioActionSettingsId m_DuplicateSound;
  AudioActionSettingsId m_TreasureSound;

  engine::Ref<JigsawPuzzleImageSettingsCollection> m_Images;
};

}  // namespace velmora
