#include <gmock/gmock.h>

#include "engine/canvas/AlphaGroup.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasView.h"
#include "engine/canvas/Display.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/RectMask.h"
#include "engine/canvas/ScrollView.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

using Type = WindowEvent::Type;

class ClickCounter final : public Component, public IPointerClick {
 public:
  void OnPointerClick(const PointerEvent&) override {
    if (GetNode().Find<Button>()->CanBeClicked()) ++clicks;
  }
  int clicks = 0;
};

// A canvas of 400 x 300 units on a display twice as large.
class PointerTest : public testing::Test {
 protected:
  PointerTest() {
    MainDisplay().SetSize({800, 600});
    GamePointers();
    m_Canvas.AddComponent<Canvas>().SetReferenceSize({400, 300});
  }
  ~PointerTest() override {
    m_Scene.reset();
    FreeDestroyed();
  }

  // An image with its lower left corner there.
  Node& AddBox(Node& parent, const std::string& name, Vec2 corner, Vec2 size) {
    Node& node = parent.AddChild(name);
    node.SetAnchors({0, 0});
    node.SetPivot({0, 0});
    node.SetAnchoredPosition(corner);
    node.SetSize(size);
    node.AddComponent<Image>();
    return node;
  }
  std::string NameAt(Vec2 position) {
    const Node* node = Canvases().FindTarget(position * 2);
    return node ? node->GetName() : "";
  }
  void Send(Type type, Vec2 position) {
    GameInput().Feed({.type = type, .position = position * 2});
    Frames().Step(1.0 / 60);
  }
  void Tap(Vec2 position) {
    Send(Type::PointerDown, position);
    Send(Type::PointerUp, position);
  }

  std::shared_ptr<Scene> m_Scene = Make<Scene>("Test");
  Node& m_Canvas = m_Scene->GetRoot().AddChild("Canvas");
};

TEST_F(PointerTest, TheTopmostTargetIsHit) {
  Node& low = AddBox(m_Canvas, "Low", {0, 0}, {100, 100});
  Node& high = AddBox(m_Canvas, "High", {50, 50}, {100, 100});
  EXPECT_EQ(NameAt({20, 20}), "Low");
  EXPECT_EQ(NameAt({70, 70}), "High");
  EXPECT_EQ(NameAt({200, 200}), "");
  high.SetScale(0);
  EXPECT_EQ(NameAt({70, 70}), "Low");
  high.SetScale(1);

  high.Find<Image>()->SetColor({0, 0, 0, 0});
  AlphaGroup& group = high.AddComponent<AlphaGroup>();
  group.SetAlpha(0);
  EXPECT_EQ(NameAt({70, 70}), "High") << "what can't be seen still takes taps";
  group.SetTakesTaps(false);
  EXPECT_EQ(NameAt({70, 70}), "Low");
  group.SetTakesTaps(true);

  // A canvas of its own lifts a node above later siblings, and need not take taps there.
  Canvas& lifted = low.AddComponent<Canvas>();
  lifted.SetOrder(10);
  EXPECT_EQ(NameAt({70, 70}), "Low");
  lifted.SetTakesTaps(false);
  EXPECT_EQ(NameAt({70, 70}), "High");
  EXPECT_EQ(NameAt({20, 20}), "");
  lifted.Destroy();

  AddBox(low, "Wide", {0, 0}, {400, 20});
  EXPECT_EQ(NameAt({300, 10}), "Wide");
  low.AddComponent<RectMask>().SetPadding({10, 0, 0, 0});
  EXPECT_EQ(NameAt({300, 10}), "");
  EXPECT_EQ(NameAt({5, 10}), "");
  EXPECT_EQ(NameAt({50, 10}), "Wide");
}

TEST_F(PointerTest, ButtonsAreClickedWhenLetGoOverThem) {
  Node& node = AddBox(m_Canvas, "Button", {0, 0}, {100, 100});
  Button& button = node.AddComponent<Button>();
  AddBox(node, "Icon", {10, 10}, {20, 20});
  int clicks = 0;
  button.clicked.Connect([&clicks] { ++clicks; });

  Tap({15, 15});  // through the icon
  EXPECT_EQ(clicks, 1);
  Send(Type::PointerDown, {50, 50});
  EXPECT_TRUE(button.IsPressed());
  Send(Type::PointerUp, {150, 150});
  EXPECT_FALSE(button.IsPressed());
  EXPECT_EQ(clicks, 1);

  button.SetInteractable(false);
  Tap({50, 50});
  button.SetInteractable(true);
  m_Canvas.AddComponent<AlphaGroup>().SetInteractable(false);
  Tap({50, 50});
  button.Click();
  EXPECT_EQ(clicks, 1);
}

TEST_F(PointerTest, OthersHearOfAClickBeforeTheButtonHidesItself) {
  Node& node = AddBox(m_Canvas, "Button", {0, 0}, {100, 100});
  node.AddComponent<Button>().clicked.Connect([&node] { node.SetActive(false); });
  auto& counter = node.AddComponent<ClickCounter>();
  Tap({50, 50});
  EXPECT_FALSE(node.IsActive());
  EXPECT_EQ(counter.clicks, 1);
}

TEST_F(PointerTest, TheSecondOfTwoQuickTapsIsNotForWhatTheFirstOneUncovers) {
  int clicks = 0;
  AddBox(m_Canvas, "Low", {0, 0}, {100, 100}).AddComponent<Button>().clicked.Connect([&clicks] {
    ++clicks;
  });
  Node& high = AddBox(m_Canvas, "High", {0, 0}, {100, 100});
  high.AddComponent<Button>().clicked.Connect([&high] { high.SetActive(false); });
  Tap({50, 50});
  for (int i = 0; i < 5; ++i) Tap({50.0f + 2 * i, 50});  // a finger never hits quite the same spot
  EXPECT_EQ(clicks, 0);
  Tap({90, 50});  // that one was aimed
  EXPECT_EQ(clicks, 1);

  high.SetActive(true);
  Tap({50, 50});
  Frames().Run(0.4);
  Tap({50, 50});
  Tap({50, 50});
  EXPECT_EQ(clicks, 3);

  high.SetActive(true);
  Frames().Run(0.4);
  for (int i = 0; i < 4; ++i) {
    EXPECT_EQ(clicks, 3) << "at tap " << i << " of a quick series";
    Tap({50, 50});
    Frames().Run(0.3);
  }
  EXPECT_EQ(clicks, 4);

  high.SetActive(true);
  Frames().Run(0.4);
  for (const Type type : {Type::PointerDown, Type::PointerUp, Type::PointerDown}) {
    GameInput().Feed({.type = type, .position = {100, 100}});
  }
  Send(Type::PointerUp, {50, 50});  // both in one frame, after a hitch
  EXPECT_FALSE(high.IsActive());
  EXPECT_EQ(clicks, 4);

  high.SetActive(true);
  Frames().Run(0.4);
  Tap({50, 50});
  GameInput().Feed({.type = Type::PointerDown, .position = {100, 100}});
  Frames().Step(2);  // closing it took long: the second tap waited for the next frame
  Send(Type::PointerUp, {50, 50});
  EXPECT_EQ(clicks, 4);
}

TEST_F(PointerTest, ADragScrollsAndClicksNothing) {
  Node& view = AddBox(m_Canvas, "View", {0, 0}, {100, 100});
  Node& content = AddBox(view, "Content", {0, 0}, {100, 300});
  auto& button = content.AddComponent<Button>();
  auto& scroll = view.AddComponent<ScrollView>();
  int clicks = 0;
  button.clicked.Connect([&clicks] { ++clicks; });
  scroll.SetProgress({0, 1});
  EXPECT_EQ(content.GetAnchoredPosition().y, -200);

  Send(Type::PointerDown, {50, 20});
  Send(Type::PointerMove, {50, 22});  // a finger is never quite still
  EXPECT_EQ(content.GetAnchoredPosition().y, -200);
  Send(Type::PointerMove, {50, 40});
  Send(Type::PointerMove, {50, 70});
  EXPECT_NEAR(content.GetAnchoredPosition().y, -170, 0.1f);
  Send(Type::PointerUp, {50, 70});
  EXPECT_EQ(clicks, 0);
  EXPECT_TRUE(scroll.IsMoving());  // it glides on
  Frames().Run(10);
  EXPECT_FALSE(scroll.IsMoving());
  EXPECT_GT(content.GetAnchoredPosition().y, -169);

  scroll.SetProgress({0, 1});
  Send(Type::PointerDown, {50, 90});
  Send(Type::PointerMove, {50, 70});
  Send(Type::PointerMove, {50, 10});
  EXPECT_LT(content.GetAnchoredPosition().y, -201);  // beyond its end
  Send(Type::PointerUp, {50, 10});
  Frames().Run(3);
  EXPECT_NEAR(content.GetAnchoredPosition().y, -200, 0.1f);  // it sprang back

  Send(Type::PointerDown, {50, 50});
  Send(Type::PointerMove, {50, 70});
  Send(Type::PointerUp, {50, 70});
  Node& next = AddBox(m_Canvas, "Next", {0, 0}, {100, 100});
  next.AddComponent<Button>().clicked.Connect([&clicks] { ++clicks; });
  Tap({50, 50});
  EXPECT_EQ(clicks, 1) << "a quick tap after it is meant for what has come";
}

}  // namespace
}  // namespace engine
