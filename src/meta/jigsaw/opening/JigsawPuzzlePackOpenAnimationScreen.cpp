#include "meta/jigsaw/opening/JigsawPuzzlePackOpenAnimationScreen.h"

#include <set>

#include "engine/canvas/Image.h"
#include "engine/log/LogFailure.h"
#include "engine/program/Program.h"
#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackOpenScreen.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzlePackOpenAnimationScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Packs", m_Packs);
  fields.Add("Pictures", m_Pictures);
}

engine::Task<> JigsawPuzzlePackOpenAnimationScreen::OnSetupBeforeShow(
    JigsawPuzzlePackOpenContext context) {
  m_ScreenContext = std::move(context);
  m_Packs->SetPacks(m_ScreenContext.Packs);
  return {};
}

void JigsawPuzzlePackOpenAnimationScreen::OnShow(bool isOnTop) {
  AnimatedScreenView::OnShow(isOnTop);
  GetScreenHolder()->SetBackAction(false);
  Forget(StartAnimation());
}

// Whatever fails, the player gets to see his pieces, or is back in the album.
engine::Task<> JigsawPuzzlePackOpenAnimationScreen::StartAnimation() {
  const engine::Task<> loading =
      LogFailure(LoadPictures(), "Pictures of new pieces are not loaded");
  co_await LogFailure(m_Packs->Burst(), "Packs burst unseen");
  co_await loading;
  const engine::Ref<IScreenHolder> holder = GetScreenHolder();
  if (!holder) co_return;
  const auto shown = holder->Show(JigsawPuzzlePackOpenScreen::ID, m_ScreenContext).WaitForShow();
  co_await LogFailure(shown, "Opened packs can't show their pieces");
  if (!holder || holder->GetOnStack<JigsawPuzzlePackOpenScreen>()) co_return;
  holder->SetBackAction(true);
  holder->CloseUntil(JigsawPuzzleMenuScreen::ID, CloseMode::Fast);
}

// While the packs shake, so that no piece has to wait for its picture.
engine::Task<> JigsawPuzzlePackOpenAnimationScreen::LoadPictures() {
  std::set<std::string> names;
  for (const JigsawPuzzlePiece& piece : m_ScreenContext.AllPieces) {
    names.insert(piece.PuzzleImageId->PuzzleSprite);
  }
  m_Pictures->DestroyChildren();
  for (const std::string& name : names) {
    m_Pictures->AddChild(name).AddComponent<engine::Image>().SetSprite(name);
  }
  if (auto* program = engine::Program::Current()) co_await program->PrepareToDraw(m_Pictures);
}

}  // namespace velmora
