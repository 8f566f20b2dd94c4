#include "framework/screens/RecyclablePrefabListWidget.h"

#include <gmock/gmock.h>

namespace velmora {
namespace {

using testing::ElementsAre;

class TestRow final : public engine::Component, public IButtonPrefab {
  ENGINE_TYPE(TestRow)
 public:
  engine::Button& Button() const override { return *GetNode().Find<engine::Button>(); }
};
ENGINE_DESCRIBE(TestRow) {}

class TestList final : public RecyclablePrefabListWidget<TestRow>,
                       public IPrefabClickHandler<TestRow> {
  ENGINE_TYPE(TestList)
 public:
  void OnClicked(TestRow&, int index) override { m_Clicked.push_back(index); }

  std::vector<int> m_Clicked;

 private:
  engine::Task<> SetupPrefab(TestRow& row, int index) override {
    row.GetNode().SetName(std::to_string(index));
    return {};
  }
};
ENGINE_DESCRIBE(TestList) { RecyclablePrefabListWidget::DescribeTo(fields); }

TEST(RecyclablePrefabListWidgetTest, UsesItsRowsAgain) {
  const auto original = engine::Template::FromJson(
      R"({"TestList": {"Prefab": "Row", "PanelContent": "."}, "Children": [
          {"Name": "Row", "Active": false, "Button": {}, "TestRow": {}}, {"Name": "Title"}]})",
      "list");
  const engine::Node& panel = original->GetOriginal();
  const auto shown = [&] {
    std::vector<std::string> names;
    for (const auto& child : panel.GetChildren()) {
      if (child->IsActive()) names.push_back(child->GetName());
    }
    return names;
  };

  TestList& list = *panel.Find<TestList>();
  engine::Forget(list.Create(3, list));
  const auto first = list.Instances();
  panel.FindChild("Title")->GetParent()->AddChild("Footer");
  EXPECT_THAT(shown(), ElementsAre("Title", "0", "1", "2", "Footer"));

  engine::Forget(list.Create(2, list));
  EXPECT_THAT(shown(), ElementsAre("Title", "0", "1", "Footer"));
  EXPECT_THAT(list.Instances(), ElementsAre(first[2], first[1]));
  for (const auto& row : first) row->Button().clicked.Emit();
  EXPECT_THAT(list.m_Clicked, ElementsAre(-1, 1, 0));

  engine::Forget(list.PreWarm(2));
  const size_t count = panel.GetChildren().size();
  engine::Forget(list.Create(5));
  EXPECT_THAT(shown(), ElementsAre("Title", "0", "1", "2", "3", "4", "Footer"));
  EXPECT_EQ(panel.GetChildren().size(), count);
  list.Clear();
  EXPECT_THAT(shown(), ElementsAre("Title", "Footer"));
}

}  // namespace
}  // namespace velmora
