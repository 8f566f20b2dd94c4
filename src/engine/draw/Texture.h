#pragma once

#include <filesystem>

#include "engine/draw/Bitmap.h"
#include "engine/math/Math.h"
#include "engine/object/Object.h"

namespace engine {

// A picture for the GPU. It gets there when it is first drawn, or earlier with Upload(), so that
// textures can be made, measured and thrown away without a window.
class Texture final : public Object {
 public:
  enum class Wrap { Clamp, Repeat };

  explicit Texture(Bitmap bitmap, Wrap wrap = Wrap::Clamp);
  // Raw pixels with `levels` mip levels one after another; read when first needed. One channel:
  // bytes per pixel 1, as fonts have it.
  Texture(std::filesystem::path file, int width, int height, int levels, int channels = 4);
  // Empty, to draw into with Renderer::Draw.
  Texture(int width, int height);
  ~Texture() override;

  int Width() const { return m_Width; }
  int Height() const { return m_Height; }
  Vec2 Size() const { return {float(m_Width), float(m_Height)}; }

  // Whether it hides all that it covers. A file's pixels are not known before they are uploaded.
  bool IsOpaque() const { return m_IsOpaque; }

  // Needs a window. Takes some 75 ms for an atlas of 2048 x 2048: call it behind a loading screen.
  // False when it was there already.
  bool Upload();

 private:
  friend class Renderer;
  friend class ShaderProgram;
  void Bind(int unit);
  void BindAsTarget();

  int m_Width, m_Height;
  int m_Levels = 1;
  int m_Channels = 4;
  Wrap m_Wrap = Wrap::Clamp;
  Bitmap m_Bitmap;
  std::filesystem::path m_File;
  bool m_IsOpaque = false;
  unsigned m_Handle = 0, m_Framebuffer = 0, m_Stencil = 0;
  int m_Window = 0;  // that the handles belong to
};

}  // namespace engine
