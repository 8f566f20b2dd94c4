#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/math/Math.h"

namespace engine {

struct WindowEvent {
  enum class Type {
    PointerDown,
    PointerMove,
    PointerUp,
    Wheel,
    KeyDown,  // repeats while held
    KeyUp,
    Text,
    FocusGained,
    FocusLost,
    Minimised,
    Restored,
    Resized,
    Quit,
  };

  Type type;
  Vec2 position = {};     // pointer: pixels from the lower left; wheel: steps to the right and up
  int pointer = 0;        // 0 is the mouse, fingers count from 1
  int button = 0;         // of the mouse: 0 left, 1 middle, 2 right
  std::string text = {};  // keys by name: "Escape", "Left Ctrl", "X"; text: what was typed
};

// The game's window with its drawing surface. Without a display it draws offscreen, all else being
// the same.
class Window {
 public:
  struct Options {
    std::string title = "Velmora Slots";
    int width = 1920, height = 1080;
    bool fullScreen = false;
    bool offscreen = false;  // also when there is a display
    // Width by height: of a window that is wider or narrower the picture fills a part, with black
    // around it.
    float narrowest = 0.001f, widest = 1000;
  };

  explicit Window(const Options& options);
  ~Window();

  // Of the picture, in pixels, which on fine displays are smaller than the points that Options
  // counts in.
  Vec2 Size() const;
  // Where its lower left corner is in the window. Pointers count from there.
  Vec2 Corner() const;
  bool IsOffscreen() const;
  bool IsMinimised() const;

  // What happened since the last call, in order.
  std::vector<WindowEvent> TakeEvents();

  // Shows what was drawn, and waits so that frames follow at the given rate.
  void Present();
  // 60 unless it is changed; 0 or less is the screen's own.
  void SetFrameRate(int framesPerSecond);

  // Runs a function that brings pictures to the GPU, on the calling thread: another than the one
  // that draws, which goes on meanwhile. Textures made there are the window's too.
  void RunBesideDrawing(const std::function<void()>& function);

  // The one that is open; throws std::logic_error without one.
  static Window& Current();
  // Of the open window, 0 without one. What belongs to the GPU dies with its window.
  static int CurrentNumber();

 private:
  struct State;
  std::unique_ptr<State> m_State;
};

}  // namespace engine
