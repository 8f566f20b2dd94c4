/*
 * Times frames of a canvas that holds nothing, a sea of particles, 100 animated nodes or a cloth
 * skinned to bones. Each pass steps the frame loop, begins the draw list afresh and lets the
 * canvases fill it; the list then goes no further, so the times cover updating and collecting.
 */
#include <benchmark/benchmark.h>

#include "engine/canvas/CanvasView.h"
#include "engine/draw/MadeContent.h"
#include "engine/draw/SpriteStore.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"
#include "framework/visuals/skinned/SkinnedImageGraphic.h"
#include "framework/visuals/skinned/SkinnedSprite.h"

namespace velmora {
namespace {

using namespace engine;

// A frame with `count` copies of a node on a canvas, without the drawing itself.
void ShapesFrame(benchmark::State& state, const char* node, int count) {
  LoadPicturesAndFonts();
  const auto scene = Make<Scene>("Bench");
  Node& canvas = Instantiate(*Template::FromJson(R"({"Canvas": {}})", "canvas"), scene->GetRoot());
  const auto shape = Template::FromJson(node, "shape");
  // One parsed template serves all copies. A count of 0 leaves the canvas empty, which gives the
  // base cost of a frame.
  for (int i = 0; i < count; ++i) Instantiate(*shape, canvas);
  DrawList list;
  for (auto _ : state) {
    Frames().Step(1.0 / 60);
    list.Begin({1920, 1080});
    Canvases().Draw(list);
  }
}
BENCHMARK_CAPTURE(ShapesFrame, EmptyCanvas, "{}", 0)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ShapesFrame, SeaOf625Lights,
                  R"({"ParticleSystem": {"Effect": "sea-of-lights", "PlayOnEnable": false},
                      "ParticleSea": {}})",
                  1)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ShapesFrame, Moving100Nodes,
                  R"({"TransformAnimatorUltimate": {
                        "Position": true, "PositionSettings": {"_Shape": "Circle", "Range": [90, 90]},
                        "Rotation": true}})",
                  100)
    ->Unit(benchmark::kMicrosecond);

// A cloth of 500 corners on 10 bones.
std::shared_ptr<SkinnedSprite> LargeFlag() {
  constexpr int kColumns = 50, kRows = 10, kBones = 10;
  auto flag = Make<SkinnedSprite>();
  flag->Picture = SpriteStore::Main().Find("promo/whale-garden");
  for (int column = 0; column < kColumns; ++column) {
    for (int row = 0; row < kRows; ++row) {
      // Corners are added column by column, so corner - 1 is the row before and corner - kRows the
      // column before. Column 2, row 3 is 2 * 10 + 3 = 23, with 22 and 13 as its neighbours.
      const uint32_t corner = uint32_t(flag->Vertices.size());
      flag->Vertices.push_back({8.0f * float(column) - 200, 20.0f * float(row) - 100});
      // Spreads the columns over bones 0 to 8, so that bone + 1 stays within the ten: column 49
      // gives 49 * 9 / 50 = 8. Each corner follows two neighbouring bones by halves.
      const int bone = column * (kBones - 1) / kColumns;
      flag->Weights.push_back({{bone, 0.5f}, {bone + 1, 0.5f}});
      // The first row and column have no earlier neighbours to close a cell with. Each other
      // corner adds two triangles, 49 * 9 * 2 = 882 in all.
      if (column == 0 || row == 0) continue;
      flag->Triangles.insert(flag->Triangles.end(), {corner, corner - 1, corner - kRows});
      flag->Triangles.insert(flag->Triangles.end(),
                             {corner - 1, corner - kRows - 1, corner - kRows});
    }
  }
  // Links each bone to the one before it; bone 0 gets -1, as there is none.
  for (int bone = 0; bone < kBones; ++bone) flag->Bones.push_back({bone - 1, {40, 0}});
  return flag;
}

void FlagFrame(benchmark::State& state) {
  LoadPicturesAndFonts();
  const auto scene = Make<Scene>("Bench");
  Node& canvas = Instantiate(*Template::FromJson(R"({"Canvas": {}})", "canvas"), scene->GetRoot());
  Node& node = canvas.AddChild("Flag");
  node.SetSize({400, 200});
  auto& flag = node.AddComponent<SkinnedImageGraphic>();
  flag.SetSourceSprite(LargeFlag());
  DrawList list;
  for (auto _ : state) {
    flag.SetBoneLocalDelta(3, {.angle = float(state.iterations() % 20)});
    Frames().Step(1.0 / 60);
    list.Begin({1920, 1080});
    Canvases().Draw(list);
  }
}
BENCHMARK(FlagFrame)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace velmora
