#pragma once

#include <vector>

#include "engine/canvas/LinearLayout.h"
#include "engine/scene/Template.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// How much room a thumbnail takes in the lobby. Columns are two cells high.
class HubLayoutItem final : public engine::Component {
  ENGINE_TYPE(HubLayoutItem)
 public:
  engine::Vec2 CellSize() const { return m_CellSize; }
  // Of the column that begins with it.
  engine::Vec2 Size() const { return m_Size; }

 private:
  engine::Vec2 m_CellSize = {1, 1};
  engine::Vec2 m_Size = {1, 1};
};

// The strip of the lobby's games, which scrolls sideways: columns with one tall thumbnail or two
// short ones. It is as high as its own node, and as wide at least.
class HubGameScroller final : public ScreenWidget {
  ENGINE_TYPE(HubGameScroller)
 public:
  struct ThumbnailGroup {
    engine::Vec2 GroupSize = {1, 1};
    std::vector<engine::Ref<engine::Node>> Widgets;
  };
  // Fills one column after another. What is higher than a column is left out.
  static std::vector<ThumbnailGroup> GroupWidgets(
      const std::vector<engine::Ref<engine::Node>>& thumbnails);

  // In place of those before.
  void PlaceThumbnails(const std::vector<engine::Ref<engine::Node>>& thumbnails);
  void RefreshSize();

 private:
  struct ThumbnailGroupWidgetDefinition {
    engine::Vec2 GroupSize = {1, 1};
    std::shared_ptr<engine::Template> Widget;
    void DescribeTo(engine::Fields& fields);
  };

  void OnShow(bool isOnTop) override { RefreshSize(); }
  void OnResized() override { RefreshSize(); }
  const engine::Template& GetGroupWidget(engine::Vec2 groupSize) const;
  void Place(const ThumbnailGroup& group);

  engine::Ref<engine::Node> m_ScrollViewContent;
  std::vector<engine::Ref<engine::Node>> m_ShownIfAllFit;       // they would cover what scrolls
  std::vector<ThumbnailGroupWidgetDefinition> ThumbnailGroups;  // the first for all other sizes
  float m_HorizontalSpacing = 0;
  float m_VerticalSpacing = 0;
};

}  // namespace velmora
