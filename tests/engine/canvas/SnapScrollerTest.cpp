#include "engine/canvas/SnapScroller.h"

#include <gtest/gtest.h>

#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

class SnapScrollerTest : public testing::Test {
 protected:
  SnapScrollerTest() {
    m_Pages = m_Scroller.GetNode().AddChild("Pages");
    m_Scroller.SetPageCount(5);
    m_Scroller.pageChanged.Connect([this](int page) { m_Changes.push_back(page); });
    m_Scroller.changeEnded.Connect([this](int page) { m_Rests.push_back(page); });
  }
  ~SnapScrollerTest() override {
    m_Scene.reset();
    FreeDestroyed();
  }

  // Moves the finger by so many units in each of so many frames, and lets go.
  void Drag(float perFrame, int frames) {
    m_Scroller.OnDragBegun({});
    for (int i = 0; i < frames; ++i) {
      m_Scroller.OnDragged({.moved = {perFrame, 0}});
      Frames().Step(1.0 / 60);
    }
    m_Scroller.OnDragEnded({});
  }
  void Rest() {
    for (int i = 0; i < 90; ++i) Frames().Step(1.0 / 60);
    EXPECT_FALSE(m_Scroller.IsMoving());
    EXPECT_EQ(m_Pages->GetAnchoredPosition().x,
              -m_Scroller.GetPageWidth() * float(m_Scroller.GetPage()));
  }

  std::shared_ptr<Scene> m_Scene = Make<Scene>("Test");
  SnapScroller& m_Scroller = m_Scene->GetRoot().AddChild("Scroller").AddComponent<SnapScroller>();
  Ref<Node> m_Pages;
  std::vector<int> m_Changes, m_Rests;
};

TEST_F(SnapScrollerTest, ComesToRestOnThePageThatADragIsMeantFor) {
  const struct {
    const char* what;
    int from;
    float perFrame;
    int frames;
    int expected;
  } cases[] = {
      {"a slow drag by less than half a page", 1, -5, 40, 1},
      {"a slow drag by more than that", 1, -5, 80, 2},
      {"a short flick", 1, -30, 4, 2},
      {"a flick back", 2, 30, 4, 1},
      {"beyond the first page", 0, 20, 30, 0},
      {"beyond the last page", 4, -60, 10, 4},
      {"a wild flick", 0, -200, 6, 4},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.what);
    m_Scroller.JumpToPage(each.from);
    Drag(each.perFrame, each.frames);
    Rest();
    EXPECT_EQ(m_Scroller.GetPage(), each.expected);
  }
}

TEST_F(SnapScrollerTest, TellsOfPagesAndRests) {
  m_Scroller.GoToPage(3);
  EXPECT_EQ(m_Changes, std::vector{3});
  Rest();
  m_Scroller.OnWheel({0, 1});
  Rest();
  m_Scroller.GoToPage(9);
  Rest();
  EXPECT_EQ(m_Changes, (std::vector{3, 2, 4}));
  EXPECT_EQ(m_Rests, m_Changes);
}

}  // namespace
}  // namespace engine
