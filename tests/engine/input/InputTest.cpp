#include "engine/input/Input.h"

#include <gtest/gtest.h>

#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

using Type = WindowEvent::Type;

TEST(InputTest, EdgesLastOneFrame) {
  Input& input = GameInput();
  input.Feed({.type = Type::KeyDown, .text = "Escape"});
  EXPECT_FALSE(input.WentDown("Escape"));  // from the next frame on
  Frames().Step(1.0 / 60);
  EXPECT_TRUE(input.WentDown("Escape"));
  input.Feed({.type = Type::KeyDown, .text = "Escape"});  // it repeats
  Frames().Step(1.0 / 60);
  EXPECT_FALSE(input.WentDown("Escape"));
  EXPECT_TRUE(input.IsDown("Escape"));
  input.Feed({.type = Type::FocusLost});
  Frames().Step(1.0 / 60);
  EXPECT_FALSE(input.IsDown("Escape"));

  // A tap shorter than a frame is not lost.
  input.Feed({.type = Type::PointerDown, .position = {5, 6}});
  input.Feed({.type = Type::PointerUp, .position = {5, 6}});
  Frames().Step(1.0 / 60);
  EXPECT_TRUE(input.GetPointer().wentDown && input.GetPointer().wentUp);
  EXPECT_FALSE(input.GetPointer().isDown);
  for (const int finger : {1, 2}) {
    input.Feed({.type = Type::PointerDown, .position = {7, 8}, .pointer = finger});
    Frames().Step(1.0 / 60);
    EXPECT_TRUE(input.GetPointer().wentDown) << "each finger counts as the mouse does";
  }
  EXPECT_EQ(input.GetPointers().size(), 3u);
  for (const int finger : {1, 2}) input.Feed({.type = Type::PointerUp, .pointer = finger});
  Frames().Step(1.0 / 60);
  EXPECT_TRUE(input.GetPointer().wentUp);
  Frames().Step(1.0 / 60);
  EXPECT_EQ(input.GetPointers().size(), 1u);
}

}  // namespace
}  // namespace engine
