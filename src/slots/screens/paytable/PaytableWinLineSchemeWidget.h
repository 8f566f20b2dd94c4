#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/draw/Sprite.h"
#include "slots/outcome/evaluation/WinLinesProcessorSettings.h"

namespace velmora {

// A small picture of a pay line: the cells of the grid, those of the line in its colour.
class PaytableWinLineSchemeWidget final : public engine::Graphic {
  ENGINE_TYPE(PaytableWinLineSchemeWidget)
 public:
  PaytableWinLineSchemeWidget() : Graphic(false) {}
  void Setup(const WinLineConfig& line, int rows, const engine::Color& color);

 private:
  void FillMesh(engine::Mesh& mesh, const engine::Rect& rect) override;
  engine::Texture* GetTexture() const override { return m_Cell ? m_Cell->texture.get() : nullptr; }

  std::shared_ptr<engine::Sprite> m_Cell;
  engine::Color m_InactiveColor;
  float m_Spacing = 4;

  std::vector<std::int32_t> m_Line;  // its row on each reel
  int m_Rows = 0;
  engine::Color m_ActiveColor;
};

}  // namespace velmora
