#include "meta/jigsaw/opening/JigsawPuzzleImageThumbnailGridWidget.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleImageThumbnailGridWidget) {
  PagedGrid::DescribeTo(fields);
  fields.Add("WidgetShowDelay", m_WidgetShowDelay);
  fields.Add("WidgetShowDuration", m_WidgetShowDuration);
  fields.Add("ShowSound", m_ShowSound);
}

engine::Task<> JigsawPuzzleImageThumbnailGridWidget::Reveal(const std::vector<Shown>& shown) {
  engine::Sequence reveal(*this);
  float time = 0;
  for (const Shown& each : shown) {
    engine::Node& node = each.widget.GetNode();
    each.widget.SetData(each.model);
    each.widget.GetPicture().ShowNow();
    const float size = node.GetScale().x;
    node.SetActive(true);
    node.SetScale(0);
    reveal.Insert(time, [this] { m_ShowSound.PlayOnMainController(); })
        .Insert(time,
                TweenScale(node, size, {m_WidgetShowDuration, engine::Ease::OutBack}).From(0));
    time += m_WidgetShowDelay;
  }
  // The pieces fall without a pause, picture after picture.
  time += m_WidgetShowDuration;
  for (const Shown& each : shown) {
    reveal.Insert(time, each.widget.PlaceNewPieces());
    time += JigsawPuzzleThumbnailWidget::kPieceInterval * float(each.model.NewPieces.size());
  }
  return reveal;
}

}  // namespace velmora
