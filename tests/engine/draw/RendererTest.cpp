#include "engine/draw/Renderer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"
#include "engine/draw/Window.h"
#include "engine/task/ThreadPool.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace engine {
namespace {

constexpr Color kRed = {1, 0, 0, 1}, kGreen = {0, 1, 0, 1};

class RendererTest : public testing::Test {
 protected:
  RendererTest() { m_List.Begin({64, 64}); }

  void Add(const Rect& rect, Color32 color, const DrawState& state = {}) {
    m_List.Add(Quad(rect, color), state);
  }

  static Mesh Quad(const Rect& rect, Color32 color) {
    Mesh mesh;
    for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
      mesh.vertices.push_back({rect.At(corner), {corner.x, 1 - corner.y}, corner, color});
    }
    mesh.AddQuadIndices();
    return mesh;
  }

  // Both ways to draw must give the same picture.
  Bitmap Draw() {
    m_Renderer.Draw(m_List);
    Bitmap window = m_Renderer.ReadWindow();
    const auto texture = Make<Texture>(64, 64);
    m_Renderer.Draw(m_List, texture.get());
    EXPECT_EQ(m_Renderer.Read(*texture).pixels, window.pixels);
    return window;
  }

  // Counted from the lower left.
  static Color32 At(const Bitmap& bitmap, int x, int y) {
    const uint8_t* pixel = bitmap.At(x, bitmap.height - 1 - y);
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
  }

  // Its picture has black on both sides.
  Window m_Window{{.width = 96, .height = 64, .offscreen = true, .widest = 1}};
  Renderer m_Renderer{GameFolder() / "content/shaders"};
  DrawList m_List;
};

TEST_F(RendererTest, ColorsCoverAddMultiplyAndAreClipped) {
  const auto multiply = Make<Material>("sprite", Material::Blend::Multiply);
  Add({0, 0, 32, 64}, kRed);
  Add({0, 0, 64, 16}, Color{0, 0, 1, 0.5f});
  Add({0, 16, 64, 16}, Color32(kGreen).Additive());
  Add({0, 32, 64, 16}, Color{0.5f, 1, 1, 1}, {.material = multiply.get()});
  Add({0, 0, 64, 64}, Color{}, {.clip = {{48, 56, 100, 100}}});
  const Bitmap bitmap = Draw();
  EXPECT_EQ(At(bitmap, 8, 60), Color32(255, 0, 0, 255));
  EXPECT_EQ(At(bitmap, 8, 8), Color32(127, 0, 128, 255));
  EXPECT_EQ(At(bitmap, 8, 24), Color32(255, 255, 0, 255));
  EXPECT_EQ(At(bitmap, 8, 40), Color32(128, 0, 0, 255));
  EXPECT_EQ(At(bitmap, 47, 60), Color32(0, 0, 0, 255));
  EXPECT_EQ(At(bitmap, 48, 55), Color32(0, 0, 0, 255));
  EXPECT_EQ(At(bitmap, 48, 56), Color32(255, 255, 255, 255));
}

TEST_F(RendererTest, MasksAndSoftClipsHideWhatLiesOutside) {
  m_List.BeginMask(Quad({0, 0, 32, 64}, kRed), {});
  m_List.BeginMask(Quad({0, 0, 64, 32}, kRed), {});
  Add({0, 0, 64, 64}, kGreen);
  m_List.EndMask();
  Add({0, 48, 64, 16}, kRed);
  m_List.EndMask();
  Add({32, 0, 32, 64}, Color{}, {.clip = {{32, 0, 32, 64}, {0, 20}}});
  const Bitmap bitmap = Draw();
  EXPECT_EQ(At(bitmap, 8, 8), Color32(0, 255, 0, 255));
  EXPECT_EQ(At(bitmap, 8, 40), Color32(0, 0, 0, 255));
  EXPECT_EQ(At(bitmap, 8, 56), Color32(255, 0, 0, 255));
  EXPECT_EQ(At(bitmap, 40, 32), Color32(255, 255, 255, 255));
  EXPECT_NEAR(At(bitmap, 40, 10).r, 134, 2);
}

TEST_F(RendererTest, TexturesStandUpright) {
  const Bitmap source{2, 2, {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 0, 0, 0, 255}};
  const Bitmap decoded = Bitmap::Decode(source.EncodePng());
  EXPECT_EQ(decoded.pixels, source.pixels);
  const auto texture = Make<Texture>(decoded);
  Add({0, 0, 64, 64}, Color{}, {.texture = texture.get()});
  EXPECT_EQ(At(Draw(), 8, 60), Color32(255, 0, 0, 255));
  EXPECT_EQ(At(Draw(), 60, 60), Color32(0, 255, 0, 255));
  EXPECT_EQ(At(Draw(), 8, 4), Color32(0, 0, 255, 255));
}

TEST_F(RendererTest, AnotherThreadBringsTexturesToo) {
  const TestFolder folder;
  WriteFile(folder.Path() / "green", std::string("\0\xff\0\xff", 4));
  const auto texture = Make<Texture>(folder.Path() / "green", 1, 1, 1);
  const Task<bool> upload = texture->UploadInBackground();
  FinishPoolWork();
  Frames().Step(0);
  ASSERT_TRUE(upload.IsFinished());
  EXPECT_TRUE(texture->IsOpaque());
  Add({0, 0, 64, 64}, Color{}, {.texture = texture.get()});
  EXPECT_EQ(At(Draw(), 8, 8), Color32(0, 255, 0, 255));
}

TEST(TextureTest, ATextureOutlivesItsWindow) {
  const auto texture = Make<Texture>(Bitmap{1, 1, {0, 255, 0, 255}});
  for (int i = 0; i < 2; ++i) {
    const Window window({.width = 8, .height = 8, .offscreen = true});
    Renderer renderer(GameFolder() / "content/shaders");
    DrawList list;
    list.Begin({8, 8});
    Mesh mesh;
    AddSprite(mesh, Sprite(texture), {0, 0, 8, 8});
    list.Add(mesh, {.texture = texture.get()});
    renderer.Draw(list);
    EXPECT_EQ(renderer.ReadWindow().pixels[1], 255);
  }
}

TEST_F(RendererTest, BlurSpreadsTheColorsButKeepsTheirSum) {
  m_List.Begin({256, 256});
  Add({96, 96, 64, 64}, Color{});
  const auto blurred = m_Renderer.DrawBlurred(m_List);
  const Bitmap bitmap = m_Renderer.Read(*blurred);
  ASSERT_EQ(bitmap.width, 64);
  int sum = 0;
  for (size_t i = 0; i < bitmap.pixels.size(); i += 4) sum += bitmap.pixels[i];
  EXPECT_NEAR(sum, 16 * 16 * 255, 2500);
  EXPECT_LT(At(bitmap, 32, 32).r, 250);
  EXPECT_GT(At(bitmap, 21, 32).r, 20);
}

TEST_F(RendererTest, AFaultyShaderIsLoggedAndItsPicturesShowPlainly) {
  LogCapture log;
  const auto material = Make<Material>("no-such-shader");
  Add({0, 0, 64, 64}, kRed, {.material = material.get()});
  EXPECT_EQ(At(Draw(), 8, 8), Color32(255, 0, 0, 255));
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr("no-such-shader.glsl")));
}

}  // namespace
}  // namespace engine
