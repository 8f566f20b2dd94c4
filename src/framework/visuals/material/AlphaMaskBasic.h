#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/draw/Sprite.h"

namespace velmora {

// Shows its node's picture only where a second one is opaque, which repeats and scrolls over it.
class AlphaMaskBasic final : public engine::Component {
  ENGINE_TYPE(AlphaMaskBasic)

  void OnRead() { Refresh(); }
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;
  void Refresh();

  std::shared_ptr<engine::Sprite> m_Mask;
  float m_OffsetXSpeed = 0;  // mask pictures a second
  float m_OffsetYSpeed = 0;
  float m_OffsetX = 0;
  float m_OffsetY = 0;
  bool m_BlendModeAdd = false;
  std::shared_ptr<engine::Material> m_Material = engine::Make<engine::Material>("alpha-mask");
};

}  // namespace velmora
