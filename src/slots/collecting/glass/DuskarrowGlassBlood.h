#pragma once

#include "engine/canvas/Image.h"
#include "slots/collecting/glass/GriselGlassBloodSurface.h"

namespace velmora {

// Tells the shader "drink" where the surface is, so that the picture of a full glass is cut there.
class DuskarrowGlassBlood final : public engine::Component {
  ENGINE_TYPE(DuskarrowGlassBlood)
 private:
  void OnAwake() override;
  void OnFrame() override;

  engine::Ref<engine::Image> m_Glass;
  engine::Ref<engine::Node> m_FillPointLeft;
  engine::Ref<engine::Node> m_FillPointRight;
  engine::Ref<GriselGlassBloodSurface> m_Blood;
  engine::Curve m_SurfaceHeight;  // half of what one sees of it, by the fill
};

}  // namespace velmora
