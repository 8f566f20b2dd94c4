/*
 * Measures the way of a full screen to the graphics card in stages: building the meshes, gathering
 * them in a draw list, and rendering that list. The stages share one Screen, whose Build makes the
 * parts that the others then reuse in their loops. CopyVerticesPlainly moves the same vertices
 * without any transformation and so gives the lower bound for FillDrawList.
 */
#include <benchmark/benchmark.h>

#include "engine/data/Files.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/MadeContent.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/SpriteStore.h"
#include "engine/draw/Text.h"
#include "engine/draw/Window.h"

namespace engine {
namespace {

// A full screen: 500 pictures and 50 texts with gradient, shadow and outline.
struct Screen {
  std::vector<std::shared_ptr<Sprite>> sprites;
  TextStyle style{
      .font = "Lilita One", .size = 40, .gradient = {{1, 1, 0.8f, 1}, {1, 0.6f, 0.1f, 1}}};

  Screen() {
    // Must come before the sprites are looked up by name and before any text is laid out.
    LoadPicturesAndFonts();
    for (const char* name :
         {"golden-orchard/cherry", "items/coin", "golden-orchard/bell", "ui/button-green"}) {
      sprites.push_back(SpriteStore::Main().Find(name));
    }
    style.outline = 0.05f;
    style.shadows = {{{0, -0.05f}}};
  }

  // As widgets keep them until something changes.
  struct Part {
    Mesh mesh;
    DrawState state;
  };
  std::vector<Part> Build() const {
    std::vector<Part> parts;
    for (size_t i = 0; i < 500; ++i) {
      // Pictures change only after 100 in a row: 0 to 99 use the first sprite, 250 the third, and
      // 400 to 499 the first again. Neighbours thus mostly share a texture.
      const Sprite& sprite = *sprites[i / 100 % sprites.size()];
      Part& part = parts.emplace_back();
      // A plain pointer. The sprites in this Screen hold the texture, so the screen must outlive
      // the parts.
      part.state.texture = sprite.texture.get();
      AddSprite(part.mesh, sprite, {0, 0, 150, 150});
    }
    for (int i = 0; i < 50; ++i) {
      TextPicture text = LayOutText("WIN 1,250,000", style, {0, 0, 400, 60});
      Part& part = parts.emplace_back();
      part.state = {.texture = text.parts[0].texture.get(),
                    .material = text.parts[0].material.get()};
      part.mesh = std::move(text.parts[0].mesh);
    }
    return parts;
  }
};

// Built on the first call and kept until the program ends, so that loading pictures and fonts
// happens once for all benchmarks.
const Screen& TheScreen() {
  static const Screen screen;
  return screen;
}

void CopyVerticesPlainly(benchmark::State& state) {
  const std::vector<Screen::Part> parts = TheScreen().Build();
  std::vector<Vertex> vertices;
  std::vector<uint32_t> indices;
  for (auto _ : state) {
    // Clearing keeps the capacity, so after the first iteration only copying is measured, not
    // allocation.
    vertices.clear();
    indices.clear();
    for (const Screen::Part& part : parts) {
      vertices.insert(vertices.end(), part.mesh.vertices.begin(), part.mesh.vertices.end());
      indices.insert(indices.end(), part.mesh.indices.begin(), part.mesh.indices.end());
    }
    benchmark::DoNotOptimize(vertices.data());
    benchmark::DoNotOptimize(indices.data());
  }
  // Reports vertices per second, as FillDrawList does, so that the two can be compared directly.
  state.SetItemsProcessed(int64_t(state.iterations() * vertices.size()));
}
BENCHMARK(CopyVerticesPlainly)->Unit(benchmark::kMicrosecond);

void FillDrawList(benchmark::State& state) {
  const std::vector<Screen::Part> parts = TheScreen().Build();
  // Moved and turned, so that the vertices have to be really transformed.
  const Matrix4 place = Matrix4::FromParts({100, 100, 0}, Quat::FromZ(10), {1, 1, 1});
  DrawList list;
  for (auto _ : state) {
    list.Begin({1920, 1080});
    for (const Screen::Part& part : parts) {
      list.Add(part.mesh, part.state, place, {1, 1, 1, 0.5f});
    }
    benchmark::DoNotOptimize(list.Vertices().data());
  }
  state.SetItemsProcessed(int64_t(state.iterations() * list.Vertices().size()));
}
BENCHMARK(FillDrawList)->Unit(benchmark::kMicrosecond);

// With the GPU's share; most of it is pixels where there is none.
void DrawScreen(benchmark::State& state) {
  Window window({.offscreen = true});
  window.SetFrameRate(100'000);  // never waits
  Renderer renderer(GameFolder() / "content/shaders");
  const std::vector<Screen::Part> parts = TheScreen().Build();
  DrawList list;
  for (auto _ : state) {
    list.Begin(window.Size());
    for (size_t i = 0; i < parts.size(); ++i) {
      // Spreads the parts over a grid of 24 columns. The last one, 549, lands in column 21 and row
      // 22, at (1680, 990).
      const Vec3 position = {float(i % 24) * 80, float(i / 24) * 45};
      list.Add(parts[i].mesh, parts[i].state, Matrix4::Translation(position));
    }
    renderer.Draw(list);
    window.Present();
  }
  // The statistics cover all iterations, so the division gives the draw calls of one frame.
  state.counters["calls"] =
      double(renderer.TakeStatistics().drawCalls) / double(state.iterations());
}
// Real time, because processor time would leave out waiting for the graphics card.
BENCHMARK(DrawScreen)->Unit(benchmark::kMicrosecond)->UseRealTime();

// When every picture and text changed at once.
void BuildAllMeshes(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(TheScreen().Build());
}
BENCHMARK(BuildAllMeshes)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
