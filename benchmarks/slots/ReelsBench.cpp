// A frame of running reels beside one of pictures that just stand there, the worst frame of a spin,
// and opening a slot's reels.

#include <benchmark/benchmark.h>

#include <mutex>

#include "engine/canvas/CanvasView.h"
#include "engine/canvas/Display.h"
#include "engine/draw/MadeContent.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"
#include "framework/app/VeylEventsHandler.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/SimpleSlotWidget.h"
#include "slots/reels/SlotSpinAnimationManager.h"

namespace velmora {
namespace {

using engine::Make;

// Holds what a slot's reels need. The constructor prepares what lasts, the settings, the app and
// the slot context; Open makes the scene, the widget and the manager, and may be called again to
// replace them.
struct Reels {
  Reels() {
    static std::once_flag isLoaded;
    std::call_once(isLoaded, engine::LoadPicturesAndFonts);
    engine::MainDisplay().SetSize({1920, 1080});
    BaseSettingsManager::LoadSetting();
    for (const auto& slot : BaseSettingsManager::GetAll<SlotSettings>()) {
      // A slot of this name must exist, since the reference is used right after the search.
      if (slot->GetName() == "GoldenOrchard") settings = slot;
    }
    app->SetVeylEvents(Make<VeylEventsHandler>());
    context = Make<SimpleSlotContext>(app, *settings);
    moment.slotContext = engine::Ref<ISlotContext>(*context);
  }
  ~Reels() {
    // The manager goes before the scene whose widget it was made with. Destroyed nodes are freed
    // next, and the settings are unloaded last, since the reels were made from them.
    manager.reset();
    scene.reset();
    engine::FreeDestroyed();
    BaseSettingsManager::Unload();
  }

  void Open() {
    const auto content = engine::Template::FromJson(
        R"({"Canvas": {}, "Children": [{"Template": "reels/golden-orchard"}]})", "bench");
    scene = Make<engine::Scene>("Bench");
    widget = Instantiate(*content, scene->GetRoot()).FindInChildren<SimpleSlotWidget>();
    widget->MakeReels(*settings);
    const auto& movement = settings->AnimationProfile.GetProfile().ReelsMovementProfile;
    manager = Make<SlotSpinAnimationManager>(*widget, *movement.GetSettings());
    // The grid of 5 columns and 3 rows comes first, so that the cells have symbols when their
    // widgets are applied.
    widget->SetSymbols(std::make_shared<SymbolGrid>(5, 3));  // any symbols
    widget->ApplyWidgetsToInnerCells();
  }

  engine::Ref<SlotSettings> settings;
  std::shared_ptr<AppContext> app = Make<AppContext>();
  std::shared_ptr<SimpleSlotContext> context;
  SlotAnimationContext moment;
  std::shared_ptr<engine::Scene> scene;
  engine::Ref<SimpleSlotWidget> widget;
  std::shared_ptr<SlotSpinAnimationManager> manager;
};

void RunningReels(benchmark::State& state) {
  Reels reels;
  reels.Open();
  const auto spin = reels.manager->GetSpinAnimationCommand(reels.moment);
  Forget(spin->PlayAsync());
  // Half a second goes by first, so that the timed frames find the reels running and not just
  // starting.
  engine::Frames().Run(0.5);
  engine::DrawList list;
  for (auto _ : state) {
    engine::Frames().Step(1e-6);  // so that they never stop
    list.Begin({1920, 1080});
    engine::Canvases().Draw(list);
  }
  state.counters["draw calls"] = static_cast<double>(list.Batches().size());
}
BENCHMARK(RunningReels)->Unit(benchmark::kMicrosecond);

void PicturesAtRest(benchmark::State& state) {
  engine::MainDisplay().SetSize({1920, 1080});
  const auto scene = Make<engine::Scene>("Bench");
  const auto canvas = engine::Template::FromJson(R"({"Canvas": {}})", "bench");
  engine::Node& node = Instantiate(*canvas, scene->GetRoot());
  const auto picture = engine::Template::FromJson(R"({"Image": "golden-orchard/cherry"})", "bench");
  for (int i = 0; i < 25; ++i) Instantiate(*picture, node);
  engine::DrawList list;
  for (auto _ : state) {
    engine::Frames().Step(1e-6);
    list.Begin({1920, 1080});
    engine::Canvases().Draw(list);
  }
}
BENCHMARK(PicturesAtRest)->Unit(benchmark::kMicrosecond);

// Reports the longest step of a spin, not the sum: 119 frames of 1 ms and one of 4 ms count as 4
// ms. UseManualTime makes the library take the time set here in place of its own clock.
void WorstFrameOfASpin(benchmark::State& state) {
  using Clock = std::chrono::steady_clock;
  Reels reels;
  reels.Open();
  for (auto _ : state) {
    const auto spin = reels.manager->GetSpinAnimationCommand(reels.moment);
    Clock::duration worst{};
    const auto watch = [&](auto step) {
      const auto start = Clock::now();
      step();
      worst = std::max(worst, Clock::now() - start);
    };
    // The start is measured like a frame, as the work done inside PlayAsync would be missed
    // otherwise.
    watch([&] { Forget(spin->PlayAsync()); });
    // Frames follow each other without waiting for real time. A spin that ended within PlayAsync
    // would take no step here.
    while (spin->Status() == AnimationCommandStatus::Playing) {
      watch([] { engine::Frames().Step(1.0 / 60); });
    }
    state.SetIterationTime(std::chrono::duration<double>(worst).count());
  }
}
BENCHMARK(WorstFrameOfASpin)->UseManualTime()->Unit(benchmark::kMicrosecond);

// From the second pass on, the time includes letting go of the scene and manager that the pass
// before made.
void OpenReels(benchmark::State& state) {
  Reels reels;
  for (auto _ : state) reels.Open();
}
BENCHMARK(OpenReels)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace velmora
