#include "meta/city/screens/PieceFlight.h"

#include "engine/canvas/Image.h"
#include "engine/math/Bend.h"
#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Node.h"
#include "meta/city/screens/RarityLooks.h"

namespace velmora {

using engine::Node;
using engine::Vec3;

ENGINE_DESCRIBE(PieceFlight) {
  fields.Add("Size", m_Size);
  fields.Add("Seconds", m_Seconds);
  fields.Add("Interval", m_Interval);
  fields.Add("Most", m_Most);
}

engine::Task<> PieceFlight::Fly(BlueprintPieces pieces, Places from, Places to,
                                std::function<void(int)> arrived) {
  // Its own: another flight may begin before this one has ended.
  const engine::Ref<Node> group(GetNode().AddChild("Flight"));
  engine::Sequence flight(*group);
  int count = 0;
  for (int rarity = 0; rarity < int(pieces.size()); ++rarity) {
    for (int i = 0; i < std::min(pieces[rarity], m_Most); ++i, ++count) {
      Node& piece = group->AddChild("Piece");
      piece.SetSize({m_Size, m_Size});
      auto& image = piece.AddComponent<engine::Image>();
      image.SetSprite(PiecePicture(rarity));
      image.SetPreserveAspect(true);
      image.SetTarget(false);
      piece.SetActive(false);
      const Vec3 start = from[rarity], end = to[rarity], way = end - start;
      const float side = (i % 2 == 0 ? 0.18f : -0.18f) * float(1 + i / 2);
      const Vec3 bend = start + way * 0.5f + Vec3{-way.y, way.x, 0} * side;
      const auto move = [&piece, start, bend, end](float t) {
        piece.SetWorldPosition(engine::OnBend(start, bend, end, t));
      };
      const float begin = m_Interval * float(count);
      flight.Insert(begin, [&piece] { piece.SetActive(true); })
          .Insert(begin,
                  engine::TweenValue(piece, 0, 1, {m_Seconds, engine::Ease::InOutQuad}, move))
          .Insert(begin,
                  engine::TweenScale(piece, 1, {m_Seconds / 2, engine::Ease::OutBack}).From(0.5f))
          .Insert(begin + m_Seconds, [&piece, rarity, arrived] {
            piece.SetActive(false);
            if (arrived) arrived(rarity);
          });
    }
  }
  co_await flight;
  if (group) group->Destroy();
}

}  // namespace velmora
