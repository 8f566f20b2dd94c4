#pragma once

#include <filesystem>

#include "engine/draw/Bitmap.h"
#include "engine/math/Math.h"
#include "engine/object/Object.h"
#include "engine/task/Task.h"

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

  int Width() const { return m_Content.width; }
  int Height() const { return m_Content.height; }
  Vec2 Size() const { return {float(Width()), float(Height())}; }

  // Whether it hides all that it covers. A file's pixels are not known before they are uploaded.
  bool IsOpaque() const { return m_IsOpaque; }

  // Needs a window, and for an atlas of 2048 x 2048 some 75 ms.
  void Upload();
  // The same on another thread, so that no frame waits for it. False when it was there already.
  Task<bool> UploadInBackground();

 private:
  friend class Renderer;
  friend class ShaderProgram;
  void Bind(int unit);
  void BindAsTarget();

  struct Content {
    int width, height;
    int levels = 1;
    int channels = 4;
    Wrap wrap = Wrap::Clamp;
    Bitmap bitmap = {};
    std::filesystem::path file = {};
  };
  // On the GPU.
  struct Copy {
    unsigned handle = 0;
    bool isOpaque = false;
  };
  static Copy MakeCopy(const Content& content);
  bool IsUploaded() const;
  void Take(const Copy& copy);

  Content m_Content;
  bool m_IsOpaque = false;
  unsigned m_Handle = 0, m_Framebuffer = 0, m_Stencil = 0;
  int m_Window = 0;  // that the handles belong to
};

}  // namespace engine
