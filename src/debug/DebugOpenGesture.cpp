#include "debug/DebugOpenGesture.h"

#include "engine/canvas/Display.h"
#include "engine/input/Input.h"

namespace velmora {

using engine::Vec2;

namespace {

constexpr float kTouchRadius = 0.25f;  // parts of the display

bool AreAtEdges(Vec2 a, Vec2 b) {
  if (a.x > b.x) std::swap(a, b);
  const Vec2 size = engine::MainDisplay().Size();
  return Length(a / size - Vec2{0, 0.5f}) < kTouchRadius &&
         Length(b / size - Vec2{1, 0.5f}) < kTouchRadius;
}

}  // namespace

bool DebugOpenGesture::WasMade() {
  const engine::Input& input = engine::GameInput();
  std::vector<Vec2> touches;
  for (const auto& pointer : input.GetPointers()) {
    if (pointer.id > 0 && pointer.isDown) touches.push_back(pointer.position);
  }
  if (touches.size() != 2) {
    m_TouchToggled = false;
  } else if (!m_TouchToggled && AreAtEdges(touches[0], touches[1])) {
    return m_TouchToggled = true;
  }
  return input.IsDown("Left Ctrl") && input.IsDown("Left Shift") && input.WentDown("X");
}

}  // namespace velmora
