#include "hub/thumbnails/HubGameScroller.h"

#include <algorithm>

#include "framework/visuals/Reflection.h"

namespace velmora {

using engine::Node;
using engine::Ref;
using engine::Vec2;

namespace {

constexpr float kCellsInColumn = 2;
// Of the mirror image that one sees between a thumbnail and the one below it.
constexpr float kShortReflection = 54;

// Of so many cells; those between two halves leave room for the space there.
float LengthOf(float cells, float column, float spacing) {
  return cells * (cells > 1 ? column : column - spacing) / kCellsInColumn;
}

}  // namespace

ENGINE_DESCRIBE(HubLayoutItem) {
  fields.Add("CellSize", m_CellSize);
  fields.Add("Size", m_Size);
}

ENGINE_DESCRIBE(HubGameScroller) {
  fields.Add("ScrollViewContent", m_ScrollViewContent);
  fields.Add("ThumbnailGroups", ThumbnailGroups);
  fields.Add("HorizontalSpacing", m_HorizontalSpacing);
  fields.Add("VerticalSpacing", m_VerticalSpacing);
  fields.Add("ShownIfAllFit", m_ShownIfAllFit);
}

void HubGameScroller::ThumbnailGroupWidgetDefinition::DescribeTo(engine::Fields& fields) {
  fields.Add("GroupSize", GroupSize);
  fields.Add("Widget", Widget);
}

std::vector<HubGameScroller::ThumbnailGroup> HubGameScroller::GroupWidgets(
    const std::vector<Ref<Node>>& thumbnails) {
  std::vector<ThumbnailGroup> groups;
  float filled = kCellsInColumn;
  for (const Ref<Node>& thumbnail : thumbnails) {
    const auto* const item = thumbnail->Find<HubLayoutItem>();
    const Vec2 cells = item ? item->CellSize() : Vec2{1, 1};
    if (cells.y > kCellsInColumn) continue;
    if (filled + cells.y > kCellsInColumn) {
      groups.push_back({.GroupSize = item ? item->Size() : Vec2{1, 1}});
      filled = 0;
    }
    groups.back().Widgets.push_back(thumbnail);
    filled += cells.y;
  }
  return groups;
}

const engine::Template& HubGameScroller::GetGroupWidget(Vec2 groupSize) const {
  const auto found =
      std::ranges::find(ThumbnailGroups, groupSize, &ThumbnailGroupWidgetDefinition::GroupSize);
  return *(found == ThumbnailGroups.end() ? ThumbnailGroups.front() : *found).Widget;
}

void HubGameScroller::PlaceThumbnails(const std::vector<Ref<Node>>& thumbnails) {
  m_ScrollViewContent->DestroyChildren();
  for (const ThumbnailGroup& group : GroupWidgets(thumbnails)) Place(group);
  RefreshSize();
}

void HubGameScroller::Place(const ThumbnailGroup& group) {
  Node& column = engine::Instantiate(GetGroupWidget(group.GroupSize), *m_ScrollViewContent);
  const float side = column.GetRect().height;
  for (const Ref<Node>& thumbnail : group.Widgets) {
    const auto* const item = thumbnail->Find<HubLayoutItem>();
    const Vec2 cells = item ? item->CellSize() : Vec2{1, 1};
    thumbnail->SetParent(column);
    thumbnail->SetSize(
        {LengthOf(cells.x, side, m_HorizontalSpacing), LengthOf(cells.y, side, m_VerticalSpacing)});
    auto* const reflection = thumbnail->FindInChildren<Reflection>();
    if (reflection && thumbnail != group.Widgets.back()) reflection->SetLength(kShortReflection);
  }
}

// A narrow display is high: then the thumbnails are larger and there is more to scroll.
void HubGameScroller::RefreshSize() {
  const engine::Rect view = GetNode().GetRect();
  const float scale = view.height / m_ScrollViewContent->GetRect().height;
  m_ScrollViewContent->SetScale(scale);
  const float width = engine::PreferredSize(*m_ScrollViewContent).x;
  m_ScrollViewContent->SetWidth(std::max(width, view.width / scale));
  for (const auto& node : m_ShownIfAllFit) node->SetActive(width <= view.width / scale);
}

}  // namespace velmora
