#include "hub/thumbnails/HubGameScroller.h"

#include <gmock/gmock.h>

namespace velmora {
namespace {

using Columns = std::vector<std::vector<float>>;

// The heights of the thumbnails in each column.
Columns Group(const std::vector<float>& heights) {
  std::vector<std::shared_ptr<engine::Template>> thumbnails;
  std::vector<engine::Ref<engine::Node>> nodes;
  for (const float height : heights) {
    thumbnails.push_back(engine::Template::FromJson(
        fmt::format(R"({{"HubLayoutItem": {{"CellSize": [1, {}]}}}})", height), "thumbnail"));
    nodes.push_back(thumbnails.back()->GetOriginal());
  }
  Columns columns;
  for (const auto& group : HubGameScroller::GroupWidgets(nodes)) {
    auto& column = columns.emplace_back();
    for (const auto& node : group.Widgets) {
      column.push_back(node->Find<HubLayoutItem>()->CellSize().y);
    }
  }
  return columns;
}

TEST(HubGameScrollerTest, FillsColumnsOfTwoCellsInOrder) {
  EXPECT_EQ(Group({2, 1, 1, 2}), (Columns{{2}, {1, 1}, {2}}));
  EXPECT_EQ(Group({1, 2, 1}), (Columns{{1}, {2}, {1}}));
  EXPECT_EQ(Group({0.5f, 1.5f, 1}), (Columns{{0.5f, 1.5f}, {1}}));
  EXPECT_EQ(Group({3, 1}), (Columns{{1}})) << "what is too high is left out";
}

}  // namespace
}  // namespace velmora
