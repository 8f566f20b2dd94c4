#include "engine/draw/Renderer.h"

#include <GLES3/gl3.h>

#include <cstddef>
#include <map>
#include <stdexcept>

#include "engine/data/Files.h"
#include "engine/draw/ShaderProgram.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"
#include "engine/draw/Window.h"
#include "engine/log/Log.h"

namespace engine {
namespace {

std::shared_ptr<Texture> MakeWhite() { return Make<Texture>(Bitmap{1, 1, {255, 255, 255, 255}}); }

void SetBlend(Material::Blend blend) {
  switch (blend) {
    case Material::Blend::Normal:
      return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    case Material::Blend::Additive:
      return glBlendFunc(GL_ONE, GL_ONE);
    case Material::Blend::Multiply:
      // Where the picture is transparent, what lies below stays.
      return glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
    case Material::Blend::Opaque:
      return glBlendFunc(GL_ONE, GL_ZERO);
  }
}

void SetMask(const DrawList::Batch& batch) {
  if (batch.maskDepth == 0 && batch.maskStep == 0) return glDisable(GL_STENCIL_TEST);
  glEnable(GL_STENCIL_TEST);
  glStencilFunc(GL_EQUAL, batch.maskDepth, 0xFF);
  glStencilOp(GL_KEEP, GL_KEEP,
              batch.maskStep > 0   ? GL_INCR
              : batch.maskStep < 0 ? GL_DECR
                                   : GL_KEEP);
}

// Of a batch, in the list's pixels.
Rect BoundsOf(const DrawList& list, const DrawList::Batch& batch) {
  Vec2 min = list.Size(), max;
  for (const uint32_t index : list.Indices().subspan(batch.firstIndex, batch.indexCount)) {
    const Vec2 place = list.Vertices()[index].position;
    min = {std::min(min.x, place.x), std::min(min.y, place.y)};
    max = {std::max(max.x, place.x), std::max(max.y, place.y)};
  }
  return Rect::FromCorners(min, max);
}

// Where a list is drawn: the window, or a texture, which has its top row first.
struct Surface {
  Vec2 corner;  // of the window's picture
  Vec2 size;
  Vec2 listSize;
  bool isTexture;

  Vec4 ToScreen() const {
    const float up = isTexture ? -1 : 1;
    return {2 / listSize.x, 2 * up / listSize.y, -1, -up};
  }
  // The first and the last corner of a part of the list, in pixels of the surface.
  std::pair<Vec2, Vec2> Corners(const Rect& part) const {
    const Vec2 scale = size / listSize, min = part.Min() * scale, max = part.Max() * scale;
    if (!isTexture) return {corner + min, corner + max};
    return {{min.x, size.y - max.y}, {max.x, size.y - min.y}};
  }
  void ClipTo(const Rect& part) const {
    if (part == Rect{0, 0, listSize.x, listSize.y}) return glDisable(GL_SCISSOR_TEST);
    const auto [min, max] = Corners(part);
    const int left = int(std::lround(min.x)), right = int(std::lround(max.x));
    const int bottom = int(std::lround(min.y)), top = int(std::lround(max.y));
    glEnable(GL_SCISSOR_TEST);
    glScissor(left, bottom, right - left, top - bottom);
  }
};

}  // namespace

struct Renderer::State {
  std::filesystem::path shaderFolder;
  std::map<std::string, std::unique_ptr<ShaderProgram>> programs;
  std::vector<std::string> unprepared;
  std::shared_ptr<Texture> white = MakeWhite();
  Material plain;
  unsigned vertices = 0, indices = 0, layout = 0;
  unsigned below = 0;  // a texture with what pictures that blend by themselves cover
  Vec2 belowSize;
  Statistics statistics;

  ShaderProgram& Program(const Material& material, bool softClip, bool mask) {
    std::vector<std::string> keywords(material.GetKeywords().begin(), material.GetKeywords().end());
    if (softClip) keywords.emplace_back("SOFT_CLIP");
    if (mask) keywords.emplace_back("MASK");
    std::string key = material.GetShader();
    for (const std::string& keyword : keywords) key += " " + keyword;
    std::unique_ptr<ShaderProgram>& program = programs[key];
    if (!program) program = Load(material.GetShader(), keywords);
    return *program;
  }

  // Clears the target, of which `part` is drawn on, and takes over what the list wants drawn.
  void Begin(const DrawList& list, const Rect& part, Color32 background) {
    glViewport(int(part.x), int(part.y), int(part.width), int(part.height));
    glDisable(GL_SCISSOR_TEST);
    glClearColor(float(background.r) / 255, float(background.g) / 255, float(background.b) / 255,
                 float(background.a) / 255);
    glClearStencil(0);
    // Depths, too, or a phone's GPU may fetch them from memory, as they lie beside the stencil.
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glEnable(GL_BLEND);

    const auto upload = [](unsigned kind, const auto& items) {
      glBufferData(kind, GLsizeiptr(items.size() * sizeof(items[0])), items.data(), GL_STREAM_DRAW);
    };
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, vertices);
    upload(GL_ARRAY_BUFFER, list.Vertices());
    upload(GL_ELEMENT_ARRAY_BUFFER, list.Indices());
  }

  void Draw(const DrawList& list, const DrawList::Batch& batch, const Surface& surface) {
    const Clip& clip = batch.state.clip;
    const Rect seen = Intersection(clip.rect, {0, 0, list.Size().x, list.Size().y});
    if (seen.IsEmpty()) return;
    surface.ClipTo(seen);

    const Material& material = batch.state.material ? *batch.state.material : plain;
    const bool soft = clip.softness != Vec2();
    ShaderProgram& program = Program(material, soft, batch.maskStep != 0);
    program.Use(material, *white, surface.ToScreen());
    if (soft) program.SetClip(clip.rect, clip.softness);
    (batch.state.texture ? *batch.state.texture : *white).Bind(0);
    if (program.BelowUnit()) {
      const Rect bounds = Intersection(BoundsOf(list, batch), seen);
      if (bounds.IsEmpty()) return;
      const auto [min, max] = surface.Corners(bounds);
      CopyBelow(Rect::FromCorners(min, max), surface.corner + surface.size, program.BelowUnit());
    }
    SetBlend(material.GetBlend());
    SetMask(batch);
    const bool visible = batch.maskStep == 0;
    glColorMask(visible, visible, visible, visible);
    glDrawElements(GL_TRIANGLES, int(batch.indexCount), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(size_t(batch.firstIndex) * sizeof(uint32_t)));
    ++statistics.drawCalls;
  }

  // `part` of the target, which is `size` large, to the same place of the texture.
  void CopyBelow(const Rect& part, Vec2 size, int unit) {
    glActiveTexture(GL_TEXTURE0 + unsigned(unit));
    if (!below) glGenTextures(1, &below);
    glBindTexture(GL_TEXTURE_2D, below);
    if (belowSize != size) {
      belowSize = size;
      glTexImage2D(GL_TEXTURE_2D, 0, GL_RGB, int(size.x), int(size.y), 0, GL_RGB, GL_UNSIGNED_BYTE,
                   nullptr);
      glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    }
    const int x = int(part.x), y = int(part.y);
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, x, y, x, y, int(std::ceil(part.Max().x)) - x,
                        int(std::ceil(part.Max().y)) - y);
  }

  // A missing or faulty shader must not end the game: its pictures show plainly.
  std::unique_ptr<ShaderProgram> Load(const std::string& name,
                                      const std::vector<std::string>& keywords) {
    try {
      return std::make_unique<ShaderProgram>(name, ReadFile(shaderFolder / (name + ".glsl")),
                                             keywords);
    } catch (const std::runtime_error& error) {
      LogWarning("{}", error.what());
      return std::make_unique<ShaderProgram>(
          "fallback", "vec4 Shade() { return texture(Picture, Uv) * Tint; }", keywords);
    }
  }
};

Renderer::Renderer(const std::filesystem::path& shaderFolder) : m_State(std::make_unique<State>()) {
  if (!Window::CurrentNumber()) throw std::logic_error("A renderer needs a window");
  m_State->shaderFolder = shaderFolder;
  std::error_code ignored;
  for (const auto& file : std::filesystem::directory_iterator(shaderFolder, ignored)) {
    m_State->unprepared.push_back(file.path().stem().string());
  }
  glGenVertexArrays(1, &m_State->layout);
  glGenBuffers(1, &m_State->vertices);
  glGenBuffers(1, &m_State->indices);
  glBindVertexArray(m_State->layout);
  glBindBuffer(GL_ARRAY_BUFFER, m_State->vertices);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_State->indices);
  const auto attribute = [](unsigned place, int count, unsigned type, size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
  };
  attribute(0, 2, GL_FLOAT, offsetof(Vertex, position));
  attribute(1, 2, GL_FLOAT, offsetof(Vertex, uv));
  attribute(2, 2, GL_FLOAT, offsetof(Vertex, effect));
  attribute(3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
}

Renderer::~Renderer() {
  if (m_State->below) glDeleteTextures(1, &m_State->below);
  glDeleteVertexArrays(1, &m_State->layout);
  glDeleteBuffers(1, &m_State->vertices);
  glDeleteBuffers(1, &m_State->indices);
}

void Renderer::Draw(const DrawList& list, Texture* target, Color background) {
  State& state = *m_State;
  if (!(list.Size().x > 0 && list.Size().y > 0)) return;  // a minimised window may have no size
  if (target) {
    target->BindAsTarget();
    target->m_IsOpaque = background.a >= 1;
  } else {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
  }
  const Vec2 size = target ? target->Size() : Window::Current().Size();
  const Vec2 corner = target ? Vec2() : Window::Current().Corner();
  const Surface surface{corner, size, list.Size(), target != nullptr};
  state.Begin(list, {corner.x, corner.y, size.x, size.y}, background);
  for (const DrawList::Batch& batch : list.Batches()) state.Draw(list, batch, surface);
  state.statistics.vertices += int(list.Vertices().size());
  glColorMask(true, true, true, true);
  // Where no window shows it, as in scripted runs, the driver would keep all triangles it ever got.
  if (!target) glFlush();
  if (const unsigned error = glGetError()) LogWarning("OpenGL reports error {:#x}", error);
}

std::shared_ptr<Texture> Renderer::DrawBlurred(const DrawList& list) {
  const int width = std::max(1, int(list.Size().x) / 4);
  const int height = std::max(1, int(list.Size().y) / 4);
  auto result = Make<Texture>(width, height);
  const auto between = Make<Texture>(width, height);
  Draw(list, result.get());

  Mesh mesh;
  AddSprite(mesh, Sprite(result), {0, 0, float(width), float(height)});
  const auto blur = [&](Texture& from, Texture& to, Vec4 step) {
    Material material("blur", Material::Blend::Opaque);
    material.Set("Step", step);
    DrawList pass;
    pass.Begin(from.Size());
    pass.Add(mesh, {.texture = &from, .material = &material});
    Draw(pass, &to);
  };
  for (int i = 0; i < 2; ++i) {
    blur(*result, *between, {1 / float(width), 0});
    blur(*between, *result, {0, 1 / float(height)});
  }
  return result;
}

Bitmap Renderer::ReadWindow() {
  const Vec2 corner = Window::Current().Corner();
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  Bitmap bitmap = ReadBound(Rect::FromCorners(corner, corner + Window::Current().Size()));
  const size_t row = size_t(bitmap.width) * 4;
  for (int top = 0, bottom = bitmap.height - 1; top < bottom; ++top, --bottom) {
    std::swap_ranges(bitmap.At(0, top), bitmap.At(0, top) + row, bitmap.At(0, bottom));
  }
  // The window has nothing behind it, whatever alpha was left there.
  for (size_t i = 3; i < bitmap.pixels.size(); i += 4) bitmap.pixels[i] = 255;
  return bitmap;
}

Bitmap Renderer::Read(Texture& target) {
  target.BindAsTarget();
  return ReadBound({0, 0, target.Size().x, target.Size().y});
}

Bitmap Renderer::ReadBound(const Rect& part) {
  const int width = int(part.width), height = int(part.height);
  Bitmap bitmap{width, height, std::vector<uint8_t>(size_t(width) * height * 4)};
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  glReadPixels(int(part.x), int(part.y), width, height, GL_RGBA, GL_UNSIGNED_BYTE,
               bitmap.pixels.data());
  return bitmap;
}

bool Renderer::PrepareShader() {
  if (m_State->unprepared.empty()) return false;
  const Material material(m_State->unprepared.back());
  m_State->unprepared.pop_back();
  // Drivers finish compiling at the first triangle only.
  const auto target = Make<Texture>(1, 1);
  Mesh mesh;
  AddSprite(mesh, Sprite(m_State->white), {0, 0, 1, 1});
  DrawList list;
  list.Begin({1, 1});
  list.Add(mesh, {.material = &material});
  Draw(list, target.get());
  return true;
}

Renderer::Statistics Renderer::TakeStatistics() { return std::exchange(m_State->statistics, {}); }

}  // namespace engine
