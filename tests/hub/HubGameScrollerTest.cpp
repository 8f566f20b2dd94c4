#include "hub/thumbnails/HubGameScroller.h"

#include <gmock/gmock.h>

namespace velmora {
namespace {

using Columns = std::vector<std::vector<float>>;

// The heights of the thumbnails in each column.
Columns Group(const std::vector<float>& heights) {
  std::vector<std::shared_ptr<engine::Node>> nodes;
  for (const float height : heights) {
    const auto thumbnail = engine::Template::FromJson(
        fmt::format(R"({{"HubLayoutItem": {{"CellSize": [1, {}]}}}})", height), "thumbnail");
    nodes.push_back(thumbnail->GetOriginal().shared_from_this());
  }
  Columns columns;
  for (const auto& group : HubGameScroller::GroupWidgets({nodes.begin(), nodes.end()})) {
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
