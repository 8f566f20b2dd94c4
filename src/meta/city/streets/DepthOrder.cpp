#include "meta/city/streets/DepthOrder.h"

#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(DepthOrder) {}

void DepthOrder::OnAfterFrame() {
  const auto& children = GetNode().GetChildren();
  const auto heightOf = [&](int index) { return children[index]->GetAnchoredPosition().y; };
  // From frame to frame only few change places.
  for (int i = 1; i < int(children.size()); ++i) {
    int place = i;
    while (place > 0 && heightOf(place - 1) < heightOf(i)) --place;
    if (place != i) children[i]->SetIndex(place);
  }
}

}  // namespace velmora
