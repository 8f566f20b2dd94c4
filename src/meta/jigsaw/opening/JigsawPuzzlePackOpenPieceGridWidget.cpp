#include "meta/jigsaw/opening/JigsawPuzzlePackOpenPieceGridWidget.h"

#include "engine/motion/NodeTweens.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {
namespace {

constexpr JigsawPuzzleRarity kLeastTreasure = JigsawPuzzleRarity::Rare;

}  // namespace

ENGINE_DESCRIBE(JigsawPuzzlePackOpenPieceGridWidget) {
  PagedGrid::DescribeTo(fields);
  fields.Add("Source", m_Source);
  fields.Add("Flare", m_Flare);
  fields.Add("InitialDelay", m_InitialDelay);
  fields.Add("WidgetShowDelay", m_WidgetShowDelay);
  fields.Add("SilenceBeforeTreasure", m_SilenceBeforeTreasure);
  fields.Add("NewPieceSounds", m_NewPieceSounds);
  fields.Add("DuplicateSound", m_DuplicateSound);
  fields.Add("TreasureSound", m_TreasureSound);
}

void JigsawPuzzlePackOpenPieceGridWidget::Initialize(engine::Ref<IContext> context) {
  m_Images = context->Settings().Get<JigsawPuzzleImageSettingsCollection>();
}

engine::Task<> JigsawPuzzlePackOpenPieceGridWidget::Reveal(const std::vector<Shown>& shown) {
  const Shown* best = nullptr;
  for (const Shown& each : shown) {
    const bool isRare = shown.size() == 1 || each.model.Rarity >= kLeastTreasure;
    if (each.model.IsDuplicate || !isRare) continue;
    if (!best || each.model.Rarity >= best->model.Rarity) best = &each;
  }
  m_Flare->SetActive(false);
  engine::Sequence reveal(*this);
  float time = m_InitialDelay;
  size_t newPieces = 0;
  const auto show = [&](const Shown& each, const AudioActionSettingsId& sound) {
    reveal.Insert(time, [this, widget = &each.widget, sound] {
      sound.PlayOnMainController();
      widget->Appear(m_Source->GetWorldPosition());
    });
    time += m_WidgetShowDelay;
  };
  for (const Shown& each : shown) {
    const int index = each.model.Index();
    each.widget.SetPiece(each.model, m_Images->PuzzleColors.at(index),
                         m_Images->PieceFrameSprites.at(index), &each == best);
    if (&each == best) continue;
    show(each, each.model.IsDuplicate ? m_DuplicateSound
                                      : m_NewPieceSounds.at(newPieces++ % m_NewPieceSounds.size()));
  }
  if (best) {
    if (shown.size() > 1) time += m_SilenceBeforeTreasure;
    best->widget.GetNode().SetLast();  // it is larger than its place
    reveal.Insert(time, [this, treasure = &best->widget.GetNode()] { ShineBehind(*treasure); });
    show(*best, m_TreasureSound);
  }
  return reveal.Wait(JigsawPuzzlePackPieceWidget::kFlightSeconds);
}

// From when the piece arrives there.
void JigsawPuzzlePackOpenPieceGridWidget::ShineBehind(const engine::Node& treasure) {
  m_Flare->SetActive(true);
  m_Flare->SetWorldPosition(treasure.GetWorldPosition());
  m_Flare->SetScale(0);
  engine::TweenScale(*m_Flare, treasure.GetScale().x,
                     {.duration = 0.25f,
                      .ease = engine::Ease::OutBack,
                      .startDelay = 0.7f * JigsawPuzzlePackPieceWidget::kFlightSeconds});
}

auto JigsawPuzzlePackOpenPieceGridWidget::GetDoubles() const -> std::vector<Shown> {
  std::vector<Shown> doubles;
  for (const Shown& each : GetShown()) {
    if (each.model.IsDuplicate) doubles.push_back(each);
  }
  return doubles;
}

engine::Task<> JigsawPuzzlePackOpenPieceGridWidget::SendNewPieces(engine::Vec3 to) {
  m_Flare->SetActive(false);
  engine::Sequence all(*this);
  float time = 0;
  for (const Shown& each : GetShown()) {
    if (!each.model.IsDuplicate)
      all.Insert(std::exchange(time, time + 0.03f), each.widget.FlyAway(to));
  }
  return all;
}

}  // namespace velmora
