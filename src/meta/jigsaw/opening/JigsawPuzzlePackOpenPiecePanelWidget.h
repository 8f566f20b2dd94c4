#pragma once

#include "economy/CurrencyWidget.h"
#include "engine/canvas/Button.h"
#include "meta/jigsaw/JigsawPuzzleRecords.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackOpenPieceGridWidget.h"

namespace velmora {

// The pieces of opened packs, page by page. Claimed, doubles become stars that fly to the counter,
// and new ones go to the album.
class JigsawPuzzlePackOpenPiecePanelWidget final : public ScreenWidget {
  ENGINE_TYPE(JigsawPuzzlePackOpenPiecePanelWidget)
 public:
  engine::Task<> ShowPieces(JigsawPuzzlePackOpenContext context);
  void Claim() { Forget(ClaimPage(false)); }
  // The other pages too, unseen.
  void ClaimAll() { Forget(ClaimPage(true)); }

  engine::Signal<> PiecesClaimed;

 private:
  engine::Task<> ClaimPage(bool isForAll);
  engine::Task<> ShowPage(int page);
  engine::Task<> AnimateClaim();
  engine::Task<> CountUnseenStars();
  engine::Tween FlyStar(const engine::Node& from, int value);
  void OnAttracted(int value);
  void ShowStars(float seconds);
  void ShowButtons(bool isShown);

  engine::Ref<JigsawPuzzlePackOpenPieceGridWidget> m_PieceGridWidget;
  engine::Ref<engine::Node> m_ClaimButton;
  engine::Ref<engine::Node> m_ClaimAllButton;
  engine::Ref<CurrencyWidget> m_StarCounter;
  engine::Ref<engine::Node> m_StarCounterIcon;
  std::shared_ptr<engine::Template> m_CurrencyParticle;
  engine::Ref<engine::Node> m_CurrencyParticlesPool;
  engine::Ref<engine::Node> m_Album;  // where new pieces go
  AudioActionSettingsId m_AttractionSound;

  JigsawPuzzlePackOpenContext m_PackOpenContext;
  std::int64_t m_CummulatedAttractedParticles = 0;
  bool m_AnimationRunning = false;
};

}  // namespace velmora
