#include "engine/scene/Template.h"

#include <gmock/gmock.h>

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/data/Json.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/TemplateText.h"
#include "engine/task/ThreadPool.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"

namespace engine {
namespace {

class Counter final : public Component {
  ENGINE_TYPE(Counter)
 public:
  int GetCount() const { return m_Count; }
  bool IsAwake() const { return m_IsAwake; }
  const Ref<Label>& GetLabel() const { return m_Label; }
  const Ref<Node>& GetSelf() const { return m_Self; }
  void Raise() { ++m_Count; }
  void Raise(int by) { m_Count += by; }

 private:
  void OnAwake() override { m_IsAwake = true; }

  int m_Count = 0;
  Ref<Label> m_Label;
  Ref<Node> m_Self;
  bool m_IsAwake = false;
};

ENGINE_DESCRIBE(Counter) {
  fields.Add("Count", m_Count);
  fields.Add("Label", m_Label);
  fields.Add("Self", m_Self);
}
ENGINE_OPERATION(Counter, Raise);
ENGINE_VALUE_OPERATION(Counter, Raise, int);

class TemplateTest : public testing::Test {
 protected:
  ~TemplateTest() override {
    m_Scene.reset();
    FreeDestroyed();
  }
  Node& Make(const std::string& json) {
    m_Template = Template::FromJson(json, "test");
    return Instantiate(*m_Template, m_Scene->GetRoot());
  }

  std::shared_ptr<Scene> m_Scene = engine::Make<Scene>("Test");
  std::shared_ptr<Template> m_Template;
};

TEST_F(TemplateTest, CopiesLeadToTheirOwnParts) {
  Node& first = Make(R"({
    "Name": "Panel",
    "Counter": {"Count": 3, "Label": "Title", "Self": "."},
    "Children": [
      {"Name": "Row", "Children": [{"Name": "Title", "Label": "Coins"}]},
      {"Name": "More", "Button": {"Clicked": [["Panel", "Raise"], ["Row", "Hide"]]}}
    ]})");
  Node& second = Instantiate(*m_Template, m_Scene->GetRoot());
  for (Node* panel : {&first, &second}) {
    auto* counter = panel->Find<Counter>();
    EXPECT_TRUE(counter->IsAwake());
    EXPECT_EQ(counter->GetSelf().Get(), panel);
    EXPECT_EQ(&counter->GetLabel()->GetNode(), panel->FindChild("Row/Title"));
  }
  EXPECT_FALSE(m_Template->GetOriginal().Find<Counter>()->IsAwake());

  second.FindChild("More")->Find<Button>()->Click();
  EXPECT_EQ(first.Find<Counter>()->GetCount(), 3);
  EXPECT_EQ(second.Find<Counter>()->GetCount(), 4);
  EXPECT_TRUE(first.FindChild("Row")->IsActive());
  EXPECT_FALSE(second.FindChild("Row")->IsActive());
  EXPECT_EQ(Instantiate(*second.Find<Counter>(), first).GetCount(), 4);
}

TEST_F(TemplateTest, CallsMayCarryAValue) {
  Node& node = Make(R"({"Name": "Box", "Counter": {}, "Button": {
      "Clicked": [[".", "Raise"], [".", "Raise", 5], [".", "Raise", "x"]]}})");
  LogCapture log;
  node.Find<Button>()->Click();
  EXPECT_EQ(node.Find<Counter>()->GetCount(), 6);
  EXPECT_THAT(log.Lines(),
              testing::ElementsAre(R"(Nothing on "Box" has an operation Raise for "x")"));
}

TEST_F(TemplateTest, AnotherThreadReadsThemToo) {
  const auto load = Template::LoadInBackground("slot/stage");
  FinishPoolWork();
  Frames().Step(0);
  ASSERT_TRUE(load.IsFinished());
  const std::shared_ptr<Template> loaded = load.Result();
  EXPECT_TRUE(loaded->GetOriginal().FindChild("Layout"));
  EXPECT_EQ(loaded, Template::FindByName("slot/stage"));
}

TEST_F(TemplateTest, ShortFormsPlaceNodes) {
  const struct {
    const char* json;
    Vec2 lowerLeft, upperRight;  // in a parent of 200 x 100, from its lower left corner
  } cases[] = {
      {R"("Size": [40, 20])", {80, 40}, {120, 60}},
      {R"("Anchor": "fill")", {0, 0}, {200, 100}},
      {R"("Anchor": "fill", "Margin": 10)", {10, 10}, {190, 90}},
      {R"("Anchor": "fill", "Margin": [1, 2, 3, 4])", {1, 2}, {197, 96}},
      {R"("Anchor": "top-left", "Size": 20, "Margin": 5)", {5, 75}, {25, 95}},
      {R"("Anchor": "fill-bottom", "Height": 30, "Margin": [10, 5, 20, 0])", {10, 5}, {180, 35}},
      {R"("Anchor": "right", "Width": 20, "Height": 10, "Position": [-3, 4])",
       {177, 49},
       {197, 59}},
      {R"("Anchor": [0.25, 0, 0.75, 0.5])", {50, 0}, {150, 50}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.json);
    Node& parent = Make(fmt::format(R"({{"Size": [200, 100], "Children": [{{{}}}]}})", c.json));
    parent.SetPivot({0, 0});
    const auto corners = parent.GetChildren()[0]->GetWorldCorners();
    const Vec2 origin = parent.GetWorldPosition().XY();
    EXPECT_LT(Length(corners[0].XY() - origin - c.lowerLeft), 0.01f);
    EXPECT_LT(Length(corners[2].XY() - origin - c.upperRight), 0.01f);
  }
}

TEST_F(TemplateTest, BuildsOnOtherTemplates) {
  const auto read = [](const std::string& name) -> std::string {
    if (name == "button") {
      return R"({"Size": [100, 50], "Image": {"Color": "#FF0000"}, "Button": {},
                 "Children": [{"Name": "Text", "Children": [{"Name": "Big", "Label": "?"}]},
                              {"Name": "Material"}]})";
    }
    return R"({"Template": "loop"})";
  };
  const std::string shop = ExpandTemplate(
      R"({"Name": "Shop", "Template": "button", "Width": 300, "Button": null,
          "Image.Color": "#00FF00", "Text/Big.Label.MinSize": 20, "Children": [{"Name": "Icon"}],
          "Text/Big.Children": [{"Name": "Mark", "Template": "button"}], "Material.Width": 7,
          "Text.Children.0.Height": 9})",
      "test", read);
  auto node = engine::Make<Node>();
  PopulateFromJson(*node, shop, "test", JsonUse::Content);
  EXPECT_EQ(node->GetSize(), Vec2(300, 50));
  EXPECT_EQ(node->Find<Image>()->GetColor(), Color::Hex(0x00FF00));
  EXPECT_FALSE(node->Find<Button>());
  auto* label = node->FindChild("Text/Big")->Find<Label>();
  EXPECT_EQ(label->GetText(), "?");
  EXPECT_EQ(label->GetMinSize(), 20);
  EXPECT_EQ(label->GetNode().GetSize().y, 9);
  EXPECT_TRUE(node->FindChild("Icon"));
  EXPECT_TRUE(node->FindChild("Text/Big/Mark")->Find<Button>());
  EXPECT_EQ(node->FindChild("Material")->GetSize().x, 7) << "other classes may be called so too";

  EXPECT_THROW(ExpandTemplate(R"({"Template": "loop"})", "test", read), std::runtime_error);
  EXPECT_THROW(ExpandTemplate(R"({"Template": "button", "Texd.Label": "A"})", "test", read),
               std::runtime_error);
}

}  // namespace
}  // namespace engine
