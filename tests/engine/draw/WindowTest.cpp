#include "engine/draw/Window.h"

#include <gtest/gtest.h>
#include <SDL2/SDL.h>

#include <future>

namespace engine {
namespace {

using Type = WindowEvent::Type;

void PushFinger(unsigned type, SDL_FingerID id, float x, float y) {
  SDL_Event event{};
  event.tfinger = {.type = type, .fingerId = id, .x = x, .y = y};
  SDL_PushEvent(&event);
}

TEST(WindowTest, PointersCountFromTheLowerLeftAndFingersGetSmallNumbers) {
  Window window({.width = 200, .height = 100, .offscreen = true});
  window.TakeEvents();  // of its opening
  SDL_Event event{};
  event.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_RIGHT, .x = 50, .y = 10};
  SDL_PushEvent(&event);
  PushFinger(SDL_FINGERDOWN, 0, 0.5f, 0.5f);
  PushFinger(SDL_FINGERDOWN, 777, 0, 1);
  PushFinger(SDL_FINGERUP, 0, 0.5f, 0.5f);
  PushFinger(SDL_FINGERMOTION, 777, 1, 1);
  PushFinger(SDL_FINGERDOWN, 888, 1, 0);

  const struct {
    Type type;
    Vec2 position;
    int pointer, button;
  } expected[] = {
      {Type::PointerDown, {50, 90}, 0, 2}, {Type::PointerDown, {100, 50}, 1, 0},
      {Type::PointerDown, {0, 0}, 2, 0},   {Type::PointerUp, {100, 50}, 1, 0},
      {Type::PointerMove, {200, 0}, 2, 0}, {Type::PointerDown, {200, 100}, 1, 0},
  };
  const std::vector<WindowEvent> events = window.TakeEvents();
  ASSERT_EQ(events.size(), std::size(expected));
  for (size_t i = 0; i < events.size(); ++i) {
    SCOPED_TRACE(i);
    EXPECT_EQ(events[i].type, expected[i].type);
    EXPECT_LT(Length(events[i].position - expected[i].position), 0.01f);
    EXPECT_EQ(events[i].pointer, expected[i].pointer);
    EXPECT_EQ(events[i].button, expected[i].button);
  }
}

TEST(WindowTest, APictureKeepsItsProportionsAndCountsFromItsOwnCorner) {
  const struct {
    int width, height;
    Vec2 size, corner;
  } cases[] = {{200, 100, {200, 100}, {0, 0}},
               {400, 100, {300, 100}, {50, 0}},
               {100, 200, {100, 100}, {0, 50}}};
  for (const auto& [width, height, size, corner] : cases) {
    Window window(
        {.width = width, .height = height, .offscreen = true, .narrowest = 1, .widest = 3});
    EXPECT_EQ(window.Size(), size);
    EXPECT_EQ(window.Corner(), corner);
    window.TakeEvents();  // of its opening
    PushFinger(SDL_FINGERDOWN, 0, 0.5f, 0.5f);
    EXPECT_LT(Length(window.TakeEvents().at(0).position - size / 2), 0.01f);
  }
}

TEST(WindowTest, AFailureBesideTheDrawingKeepsNoOtherThreadFromIt) {
  Window window({.width = 200, .height = 100, .offscreen = true});
  const auto onThread = [](const auto& function) {
    std::async(std::launch::async, function).get();
  };
  onThread([&] {
    EXPECT_THROW(window.RunBesideDrawing([] { throw std::runtime_error("No such picture"); }),
                 std::runtime_error);
    onThread([&] { EXPECT_NO_THROW(window.RunBesideDrawing([] {})); });
  });
}

}  // namespace
}  // namespace engine
