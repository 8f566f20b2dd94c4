#include "slots/screens/paytable/PaytableWinLineSchemeWidget.h"

namespace velmora {

ENGINE_DESCRIBE(PaytableWinLineSchemeWidget) {
  Graphic::DescribeTo(fields);
  fields.Add("Cell", m_Cell);
  fields.Add("InactiveColor", m_InactiveColor);
  fields.Add("Spacing", m_Spacing);
}

void PaytableWinLineSchemeWidget::Setup(const WinLineConfig& line, int rows,
                                        const engine::Color& color) {
  m_Line = line.CylinderIndexes;
  m_Rows = rows;
  m_ActiveColor = color;
  Redraw();
}

void PaytableWinLineSchemeWidget::FillMesh(engine::Mesh& mesh, const engine::Rect& rect) {
  if (m_Line.empty() || !m_Cell) return;
  const auto columns = static_cast<float>(m_Line.size());
  const auto rows = static_cast<float>(m_Rows);
  const engine::Vec2 cell{(rect.width - m_Spacing * (columns - 1)) / columns,
                          (rect.height - m_Spacing * (rows - 1)) / rows};
  for (int x = 0; x < std::ssize(m_Line); ++x) {
    for (int y = 0; y < m_Rows; ++y) {
      const engine::Rect place{rect.x + static_cast<float>(x) * (cell.x + m_Spacing),
                               rect.y + static_cast<float>(y) * (cell.y + m_Spacing), cell.x,
                               cell.y};
      engine::AddSlicedSprite(mesh, *m_Cell, place, 0.3f, true,
                              m_Line[x] == y ? m_ActiveColor : m_InactiveColor);
    }
  }
}

}  // namespace velmora
