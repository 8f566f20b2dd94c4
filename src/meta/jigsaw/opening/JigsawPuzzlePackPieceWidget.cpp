#include "meta/jigsaw/opening/JigsawPuzzlePackPieceWidget.h"

#include "engine/math/Bend.h"
#include "engine/motion/NodeTweens.h"

namespace velmora {

using engine::Ease;
using engine::Node;
using engine::Vec3;

namespace {

constexpr float kAwaySeconds = 0.3f;
constexpr float kTreasureSize = 1.25f;

// Along an arc that rises over both ends.
engine::Tween Fly(Node& node, Vec3 from, Vec3 to, float rise,
                  const engine::TweenSettings& settings) {
  const Vec3 bend = (from + to) * 0.5f + Vec3{0, rise, 0};
  return engine::TweenValue(node, 0, 1, settings, [&node, from, bend, to](float t) {
    node.SetWorldPosition(engine::OnBend(from, bend, to, t));
  });
}

}  // namespace

ENGINE_DESCRIBE(JigsawPuzzlePackPieceWidget) {
  fields.Add("Body", m_Body);
  fields.Add("Piece", m_Piece);
  fields.Add("Frame", m_Frame);
  fields.Add("NewRibbon", m_NewRibbon);
  fields.Add("RarityStarsWidget", m_RarityStarsWidget);
  fields.Add("DoubleStar", m_DoubleStar);
  fields.Add("DoubleValue", m_DoubleValue);
  fields.Add("ShowParticles", m_ShowParticles);
  fields.Add("DiscardParticles", m_DiscardParticles);
  fields.Add("TreasureColor", m_TreasureColor);
}

void JigsawPuzzlePackPieceWidget::SetPiece(const JigsawPuzzlePiece& piece,
                                           const engine::Color& color, const std::string& outline,
                                           bool isTreasure) {
  m_IsTreasure = isTreasure;
  m_IsDouble = piece.IsDuplicate;
  JigsawPuzzlePieceRenderContext context = JigsawPuzzlePieceRenderContext::Clear(piece);
  if (m_IsDouble) context.Look = PieceLook::Double();
  m_Piece->SetPiece(context);
  m_Frame->SetSprite(outline);
  m_Frame->SetColor(m_IsDouble   ? engine::Color::Hex(0x9AB4C8, 0.7f)
                    : isTreasure ? m_TreasureColor
                                 : engine::Color());
  m_ShowParticles->settings.colors = {{}, color};
  m_NewRibbon->SetActive(!m_IsDouble);
  m_RarityStarsWidget->SetRarity(piece.Rarity);
  m_RarityStarsWidget->GetNode().SetActive(!m_IsDouble);
  m_DoubleStar->SetActive(m_IsDouble);
  m_DoubleValue->SetText(fmt::format("+{}", int(piece.Rarity)));
}

engine::Tween JigsawPuzzlePackPieceWidget::Appear(Vec3 from) {
  GetNode().SetActive(true);
  const float size = m_IsTreasure ? kTreasureSize : 1;
  const Vec3 place = GetNode().GetWorldPosition();
  const engine::TweenSettings flight = {kFlightSeconds, Ease::OutQuad};
  m_Body->SetScale(0);
  Node& mark = m_IsDouble ? *m_DoubleStar : *m_NewRibbon;
  mark.SetScale(0);
  engine::Sequence sequence(*this);
  sequence.Chain(Fly(*m_Body, from, place, 0.25f * std::abs(place.x - from.x), flight))
      .Group(TweenScale(*m_Body, size, {kFlightSeconds, Ease::OutBack}).From(0.2f))
      .Group(TweenAngle(*m_Body, 0, flight).From(from.x < place.x ? 50 : -50))
      .Chain([this] {
        if (!m_IsDouble) m_ShowParticles->Play();
      })
      .Chain(TweenScale(mark, 1, {0.2f, Ease::OutBack}).From(0));
  return sequence;
}

engine::Tween JigsawPuzzlePackPieceWidget::FlyAway(Vec3 to) {
  m_NewRibbon->SetActive(false);
  m_RarityStarsWidget->GetNode().SetActive(false);
  const engine::TweenSettings away = {kAwaySeconds, Ease::InQuad};
  engine::Sequence sequence(*this);
  sequence.Chain(Fly(*m_Body, m_Body->GetWorldPosition(), to, 0, away))
      .Group(TweenScale(*m_Body, 0.3f, away))
      .Chain([this] { GetNode().SetActive(false); });
  return sequence;
}

void JigsawPuzzlePackPieceWidget::Discard() {
  m_DiscardParticles->Play();
  m_DoubleStar->SetActive(false);
  TweenScale(*m_Body, 0, {0.2f, Ease::InBack});
}

}  // namespace velmora
