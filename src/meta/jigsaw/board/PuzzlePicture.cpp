#include "meta/jigsaw/board/PuzzlePicture.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/program/Program.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Ease;
using engine::Node;
using engine::Sprite;

namespace {

constexpr float kShowSeconds = 0.25f;
constexpr float kFlashSeconds = 0.5f;
constexpr float kWholeSeconds = 0.5f;
constexpr engine::Color kFlash = {1, 0.95f, 0.7f, 1};

}  // namespace

ENGINE_DESCRIBE(PuzzlePicture) {
  fields.Add("Missing", m_Missing);
  fields.Add("Placed", m_Placed);
  fields.Add("Whole", m_Whole);
  fields.Add("Frame", m_Frame);
  fields.Add("LandSound", m_LandSound);
}

void PuzzlePicture::SetImage(const JigsawPuzzleImage& image) {
  const bool isSame = m_Sprite == image.Sprite();
  if (!isSame) Release();
  m_Sprite = image.Sprite();
  m_Blurred = Sprite::FindByName(image.BlurredSprite());
  m_PlacedPieces.clear();
  for (const JigsawPuzzlePiece& piece : image.Pieces) {
    if (piece.IsPlaced) m_PlacedPieces.push_back(piece.Index());
  }
  Refresh();
}

void PuzzlePicture::Refresh() {
  const bool isWhole = m_PlacedPieces.size() == PieceShapes::kCount;
  std::vector<int> missing;
  for (int i = 0; i < PieceShapes::kCount; ++i) {
    const bool isCovered = m_IsShown && !m_Fade.IsAlive() && std::ranges::count(m_PlacedPieces, i);
    if (!isCovered) missing.push_back(i);
  }
  m_Missing->SetPieces(m_Blurred, std::move(missing), PieceLook::Missing());
  m_Placed->SetPieces(m_Placed->GetSprite(), m_PlacedPieces);
  m_Placed->GetNode().SetActive(m_IsShown && !isWhole);
  m_Whole->GetNode().SetActive(m_IsShown && isWhole);
}

void PuzzlePicture::SetSharp() {
  const auto sprite = Sprite::FindByName(m_Sprite);
  m_Whole->SetSprite(sprite);
  m_Placed->SetPieces(sprite, m_PlacedPieces);
}

void PuzzlePicture::ShowNow() {
  m_IsNear = m_IsShown = true;
  m_Fade.Complete();
  SetSharp();
  Refresh();
}

void PuzzlePicture::ComeNear() {
  if (m_PlacedPieces.empty() || std::exchange(m_IsNear, true)) return;
  Forget(LoadAndShow());
}

engine::Task<> PuzzlePicture::LoadAndShow() {
  const std::string sprite = m_Sprite;
  SetSharp();
  if (auto* program = engine::Program::Current()) co_await program->PrepareToDraw(GetNode());
  if (!m_IsNear || m_Sprite != sprite || m_IsShown) co_return;
  m_IsShown = true;
  m_Fade = TweenValue(*this, 0, 1, {kShowSeconds}, [this](float alpha) {
             m_Placed->SetAlpha(alpha);
             m_Whole->SetAlpha(alpha);
           }).OnEnd([this] { Refresh(); });
  Refresh();
}

void PuzzlePicture::Release() {
  m_IsNear = m_IsShown = false;
  m_Fade.Complete();
  m_Whole->SetSprite(std::shared_ptr<engine::Sprite>());
  m_Placed->SetSprite(std::shared_ptr<engine::Sprite>());
  m_Placed->GetNode().SetActive(false);
  m_Whole->GetNode().SetActive(false);
}

Node& PuzzlePicture::AddOver(int piece, float room) {
  constexpr engine::Vec2 kCell = {1.0f / PieceShapes::kColumns, 1.0f / PieceShapes::kRows};
  const engine::Vec2 corner = PieceShapes::CornerOf(piece);
  Node& node = GetNode().AddChild("Piece");
  node.SetAnchors(corner - kCell * room, corner + kCell * (1 + room));
  node.SetSizeDelta({0, 0});
  return node;
}

engine::Tween PuzzlePicture::DropPiece(const JigsawPuzzlePiece& piece) {
  const int index = piece.Index();
  Node& falling = AddOver(index, 0);
  falling.AddComponent<JigsawPuzzlePieceRenderComponent>().SetPiece(
      JigsawPuzzlePieceRenderContext::Clear(piece));
  falling.SetActive(false);  // until its turn comes
  const float height = 0.45f * GetNode().GetSize().y;
  const engine::TweenSettings fall = {kFallSeconds, Ease::InQuad};
  engine::Sequence sequence(*this);
  sequence.Chain([&falling] { falling.SetActive(true); })
      .Chain(TweenAnchoredPosition(falling, {0, 0}, fall).From({0, height}))
      .Group(TweenAngle(falling, 0, fall).From(8))
      .Group(TweenScale(falling, 1, fall).From(1.35f))
      .Chain([this, &falling, index] {
        falling.Destroy();
        Land(index);
      });
  return sequence;
}

void PuzzlePicture::Land(int piece) {
  m_LandSound.PlayOnMainController();
  m_PlacedPieces.push_back(piece);
  Refresh();
  // The last one lies, but the cuts still show: see BecomeWhole.
  m_Placed->GetNode().SetActive(true);
  m_Whole->GetNode().SetActive(false);

  auto& edge = AddOver(piece, 0.25f).AddComponent<engine::Image>();
  edge.SetSprite(fmt::format("album/line-{}", piece + 1));
  edge.SetTarget(false);
  edge.SetBlend(engine::Material::Blend::Additive);
  TweenColor(edge, kFlash.WithAlpha(0), {kFlashSeconds, Ease::OutQuad}).From(kFlash).OnEnd([&edge] {
    edge.GetNode().Destroy();
  });
}

engine::Tween PuzzlePicture::BecomeWhole() {
  engine::Sequence sequence(*this);
  sequence.Chain([this] { m_Whole->GetNode().SetActive(true); })
      .Group(TweenColor(*m_Whole, {1, 1, 1, 1}, {kWholeSeconds}).From({1, 1, 1, 0}))
      .Chain([this] { Refresh(); });
  return sequence;
}

void PuzzlePicture::SetBrightness(float brightness) {
  for (engine::Graphic* graphic : std::initializer_list<engine::Graphic*>{
           m_Missing.Get(), m_Placed.Get(), m_Whole.Get(), m_Frame.Get()}) {
    graphic->SetColor({brightness, brightness, brightness, graphic->GetColor().a});
  }
}

}  // namespace velmora
