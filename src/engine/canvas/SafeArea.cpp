#include "engine/canvas/SafeArea.h"

#include "engine/canvas/Display.h"
#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(SafeArea) {}

void SafeArea::OnAwake() {
  MainDisplay().resized.Connect(*this, &SafeArea::Fit);
  Fit();
}

void SafeArea::Fit() {
  const Vec2 whole = MainDisplay().Size();
  const Rect& safe = MainDisplay().SafeArea();
  GetNode().SetAnchors(safe.Min() / whole, safe.Max() / whole);
  GetNode().SetOffsets({}, {});
}

}  // namespace engine
