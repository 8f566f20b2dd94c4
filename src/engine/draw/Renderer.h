#pragma once

#include <filesystem>
#include <memory>
#include <optional>

#include "engine/draw/Bitmap.h"
#include "engine/draw/DrawList.h"

namespace engine {

// Draws lists on the window or into a texture. One per window, made after it.
class Renderer {
 public:
  struct Statistics {
    int drawCalls = 0;
    int vertices = 0;
  };

  explicit Renderer(const std::filesystem::path& shaderFolder);
  ~Renderer();

  // The list fills the whole target, whatever its size; without one it fills the window's picture.
  void Draw(const DrawList& list, Texture* target = nullptr, Color background = {0, 0, 0, 1});

  // A blurred copy of the picture at a quarter of its size, for what lies behind a popup. Some
  // milliseconds: make it once when the popup opens.
  std::shared_ptr<Texture> DrawBlurred(const DrawList& list);

  // What was drawn last, before Window::Present.
  Bitmap ReadWindow();
  Bitmap Read(Texture& target);

  // A shader's first draw takes some 35 ms: do them behind the first loading screen. Each call is
  // for one more; false once there are none left.
  bool PrepareShader();

  // Of all drawing since the last call.
  Statistics TakeStatistics();

 private:
  static Bitmap ReadBound(const Rect& part);

  struct State;
  std::unique_ptr<State> m_State;
};

}  // namespace engine
