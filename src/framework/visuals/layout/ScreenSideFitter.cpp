#include "framework/visuals/layout/ScreenSideFitter.h"

#include "engine/canvas/Display.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(ScreenSideFitter) { fields.Add("Width", m_Width); }

bool ScreenSideFitter::Arrange(bool isForced) {
  engine::Node& node = GetNode();
  const float pivot = node.ToWorld({0, 0}).x;
  const float wanted = (node.ToWorld({m_Width, 0}).x - pivot) / m_Scale;
  if (wanted <= 0) return false;  // shrunk to nothing
  const float scale = std::clamp((engine::MainDisplay().Size().x - pivot) / wanted, 0.1f, 1.0f);
  constexpr float kLeast = 0.001f;
  if (!isForced && std::abs(scale - m_Scale) < kLeast) return false;
  m_Scale = scale;
  node.SetScale(scale);
  return true;
}

}  // namespace velmora
