#include "meta/jigsaw/opening/JigsawPuzzlePackOpenScreen.h"

#include "framework/audio/AudioManager.h"
#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"

namespace velmora {
namespace {

constexpr float kQuieterMusic = 6;  // decibels

}  // namespace

ENGINE_DESCRIBE(JigsawPuzzlePackOpenScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Packs", m_Packs);
  fields.Add("PiecePanelWidget", m_PiecePanelWidget);
  fields.Add("ImagePanelWidget", m_ImagePanelWidget);
}

void JigsawPuzzlePackOpenScreen::OnInitialized() {
  m_PiecePanelWidget->PiecesClaimed.Connect(*this,
                                            &JigsawPuzzlePackOpenScreen::OnPackPiecesClaimed);
}

engine::Task<> JigsawPuzzlePackOpenScreen::OnSetupBeforeShow(JigsawPuzzlePackOpenContext context) {
  m_ScreenContext = std::move(context);
  m_IsNew = true;
  m_Packs->SetPacks(m_ScreenContext.Packs);
  m_PiecePanelWidget->GetNode().SetActive(true);
  m_ImagePanelWidget->GetNode().SetActive(false);
  return {};
}

// Also when a prize that covered it is gone.
void JigsawPuzzlePackOpenScreen::OnShow(bool) {
  GetScreenHolder()->SetBackAction(false);
  m_QuietMusic = AudioManager::LowerMusic(kQuieterMusic);
  if (!std::exchange(m_IsNew, false)) return;
  m_Packs->ShowOpen();
  m_Packs->MoveAside();
  Forget(m_PiecePanelWidget->ShowPieces(m_ScreenContext));
}

void JigsawPuzzlePackOpenScreen::OnHide(bool, bool) {
  GetScreenHolder()->SetBackAction(true);
  m_QuietMusic = nullptr;
}

void JigsawPuzzlePackOpenScreen::OnCleanUp() { m_ScreenContext = {}; }

void JigsawPuzzlePackOpenScreen::OnPackPiecesClaimed() {
  const auto& images = m_ScreenContext.CollectionFillContext.FilledImages;
  if (images.empty()) {
    GetScreenHolder()->CloseUntil(JigsawPuzzleMenuScreen::ID, CloseMode::Fast);
    return;
  }
  m_Packs->Leave();
  m_PiecePanelWidget->GetNode().SetActive(false);
  m_ImagePanelWidget->GetNode().SetActive(true);
  Forget(m_ImagePanelWidget->ShowThumbnail(m_ScreenContext));
}

}  // namespace velmora
