#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Window.h"
#include "engine/object/Signal.h"

namespace engine {

// Pointers and keys as they are in this frame. The program feeds it what the window reports, tests
// and scripts whatever they like; what came since the last frame is taken over together when the
// next one begins.
//
//   if (GameInput().WentDown("Escape")) Close();
class Input {
 public:
  struct Pointer {
    int id = 0;  // 0 is the mouse, fingers count from 1
    Vec2 position = {};
    bool isDown = false;
    bool wentDown = false;  // in this frame; both may be true
    bool wentUp = false;
  };

  void Feed(WindowEvent event) { m_Waiting.push_back(std::move(event)); }
  void Feed(std::vector<WindowEvent> events);

  // Keys by name: "Escape" (also the back key), "Left Ctrl", "X".
  bool WentDown(std::string_view key) const { return m_WentDown.contains(key); }
  bool IsDown(std::string_view key) const { return m_Down.contains(key); }
  // For who hears of a key through `received`: nobody else finds that it went down.
  void Keep(const std::string& key) { m_WentDown.erase(key); }

  // The finger that went down last while it is on the display, else the mouse.
  const Pointer& GetPointer() const;
  const std::vector<Pointer>& GetPointers() const { return m_Pointers; }

  // Each event in its turn, when the state already shows it.
  Signal<const WindowEvent&> received;

 private:
  friend Input& GameInput();
  Input();
  void BeginFrame();
  void Take(const WindowEvent& event);
  Pointer& PointerOf(int id);

  using Keys = std::set<std::string, std::less<>>;
  std::vector<WindowEvent> m_Waiting;
  Keys m_Down;
  Keys m_WentDown;
  std::vector<Pointer> m_Pointers;
  int m_LastDown = 0;  // its id
};

Input& GameInput();

}  // namespace engine
