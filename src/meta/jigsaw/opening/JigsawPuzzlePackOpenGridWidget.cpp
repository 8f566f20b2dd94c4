#include "meta/jigsaw/opening/JigsawPuzzlePackOpenGridWidget.h"

namespace velmora {

using engine::Vec2;

void PagedGrid::DescribeTo(engine::Fields& fields) {
  fields.Add("Widget", m_Widget);
  fields.Add("MaxColumns", m_MaxColumns);
  fields.Add("MaxRows", m_MaxRows);
  fields.Add("CellSize", m_CellSize);
  fields.Add("MaxScale", m_MaxScale);
  fields.Add("PageIndicator", m_PageIndicator);
}

int PagedGrid::PageCountOf(size_t items) const {
  return (int(items) + WidgetsPerPage() - 1) / WidgetsPerPage();
}

void PagedGrid::Arrange(const std::vector<engine::Node*>& widgets) const {
  const int count = int(widgets.size());
  const Vec2 room = GetNode().GetSize();
  int columns = 1;
  float scale = 0;
  for (int tried = 1; tried <= std::min(count, m_MaxColumns); ++tried) {
    const int rows = (count + tried - 1) / tried;
    if (rows > m_MaxRows) continue;
    const Vec2 fit = room / (m_CellSize * Vec2(float(tried), float(rows)));
    const float largest = std::min({fit.x, fit.y, m_MaxScale});
    if (largest <= scale) continue;
    columns = tried;
    scale = largest;
  }
  const int rows = (count + columns - 1) / columns;
  for (int i = 0; i < count; ++i) {
    const int row = i / columns;
    const int inRow = std::min(columns, count - row * columns);
    const Vec2 place = {float(i % columns) - float(inRow - 1) / 2,
                        float(rows - 1) / 2 - float(row)};
    widgets[i]->SetAnchoredPosition(place * m_CellSize * scale);
    widgets[i]->SetScale(scale);
  }
}

void PagedGrid::RefreshPageIndicator(int page, int pageCount) {
  m_PageIndicator->GetNode().SetActive(pageCount > 1);
  m_PageIndicator->SetText(fmt::format("{}/{}", page + 1, pageCount));
}

}  // namespace velmora
