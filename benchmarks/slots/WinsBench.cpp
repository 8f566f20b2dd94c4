#include <benchmark/benchmark.h>

#include <mutex>

#include "debug/wins/WinsDemo.h"
#include "Effort.h"
#include "engine/canvas/CanvasView.h"
#include "engine/draw/MadeContent.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/time/FrameLoop.h"

namespace velmora {
namespace {

// A frame while a win of so many times the bet is told, on average and at worst, without the
// drawing itself.
void WinFrame(benchmark::State& state) {
  static std::once_flag isLoaded;
  std::call_once(isLoaded, engine::LoadPicturesAndFonts);
  engine::Scenes().Load("wins");
  engine::Frames().Run(0.1);
  const engine::Ref<WinsDemo> demo = engine::Scenes().FindComponent<WinsDemo>();
  engine::DrawList list;
  const auto play = [&] {
    Forget(demo->Play({state.range(0) * 100}));
    while (demo->SpinNumber() == 0) engine::Frames().Run(0.01);
  };
  // The first time loads what all later ones share.
  play();
  engine::Frames().Run(20);
  play();
  double worst = 0;
  size_t drawCalls = 0;
  for (auto _ : state) {
    const double start = ThreadSeconds();
    engine::Frames().Step(1.0 / 60);
    list.Begin({1920, 1080});
    engine::Canvases().Draw(list);
    worst = std::max(worst, ThreadSeconds() - start);
    drawCalls = std::max(drawCalls, list.Batches().size());
  }
  state.counters["worst ms"] = 1000 * worst;
  state.counters["draw calls"] = static_cast<double>(drawCalls);
  engine::Scenes().UnloadAll();
  engine::Frames().Run(0.1);  // tasks that still hold the scene end
  engine::FreeDestroyed();
}
BENCHMARK(WinFrame)->Arg(4)->Arg(12)->Arg(250)->Iterations(1200)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace velmora
