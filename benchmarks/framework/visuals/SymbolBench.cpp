/*
 * Times a frame with 15 slot symbols in one of three states, and the moment in which a ready-made
 * symbol moves from an inactive parent to the root of the scene. Loading, building and clearing
 * away lie outside the timed stretches.
 */
#include <benchmark/benchmark.h>

#include <mutex>

#include "engine/canvas/CanvasView.h"
#include "engine/canvas/Image.h"
#include "engine/draw/MadeContent.h"
#include "engine/motion/Puppet.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"

namespace velmora {
namespace {

using namespace engine;

constexpr const char* kSymbols[] = {"cherry", "lemon",      "grapes", "watermelon",
                                    "bell",   "strawberry", "clover", "diamond"};

void LoadContent() {
  static std::once_flag isLoaded;
  // The library may call a benchmark function several times while it seeks the number of
  // iterations, so the content is loaded only once.
  std::call_once(isLoaded, LoadPicturesAndFonts);
}

enum class Symbols { Plain, AtRest, Winning };

// A frame of 15 symbols without the drawing itself: all of them win at once, or stand still, or are
// plain pictures.
void SymbolsFrame(benchmark::State& state, Symbols symbols) {
  LoadContent();
  const auto scene = Make<Scene>("Bench");
  Node& canvas = Instantiate(*Template::FromJson(R"({"Canvas": {}})", "canvas"), scene->GetRoot());
  for (int i = 0; i < 15; ++i) {
    Node& cell = canvas.AddChild("Cell");
    cell.SetSize({200, 200});
    // Eight names fill 15 cells: i % 8 starts again at cell 8, so cherry to clover appear twice
    // and diamond once.
    const std::string name = std::string("symbols/") + kSymbols[i % 8];
    if (symbols == Symbols::Plain) {
      cell.AddComponent<Image>().SetSprite(std::string("golden-orchard/") + kSymbols[i % 8]);
    } else {
      Instantiate(*Template::FindByName(name), cell);
    }
  }
  if (symbols == Symbols::Winning) {
    // Looped, so that the puppets still play however many frames are timed.
    for (auto* puppet : canvas.FindAllInChildren<Puppet>()) puppet->Play("win", {.loop = true});
  }
  DrawList list;
  for (auto _ : state) {
    Frames().Step(1.0 / 60);
    list.Begin({1920, 1080});
    Canvases().Draw(list);
  }
  // Read after the loop, when the list still holds the batches of the last frame.
  state.counters["draw calls"] = double(list.Batches().size());
}
BENCHMARK_CAPTURE(SymbolsFrame, Plain, Symbols::Plain)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(SymbolsFrame, AtRest, Symbols::AtRest)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(SymbolsFrame, Winning, Symbols::Winning)->Unit(benchmark::kMicrosecond);

// What a reel pays for each symbol that it shows for the first time.
void SymbolAwakes(benchmark::State& state) {
  LoadContent();
  const auto scene = Make<Scene>("Bench");
  const auto bell = Template::FindByName("symbols/bell");
  for (auto _ : state) {
    state.PauseTiming();
    // Frees what the pass before destroyed while the clock stands, so that nodes don't pile up.
    FreeDestroyed();
    Node& pool = scene->GetRoot().AddChild("Pool");
    // Must come before the symbol is made: under an inactive parent it doesn't wake until
    // SetParent moves it, which is the timed step.
    pool.SetActive(false);
    Node& symbol = Instantiate(*bell, pool);
    state.ResumeTiming();
    symbol.SetParent(scene->GetRoot());
    state.PauseTiming();
    symbol.Destroy();
    pool.Destroy();
    state.ResumeTiming();
  }
}
BENCHMARK(SymbolAwakes)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace velmora
