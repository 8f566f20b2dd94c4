// The real slot with its screen, sounds and animations: what it takes to open it, and what its
// frames cost the main thread without drawing.

#include <benchmark/benchmark.h>

#include "app/RunningGame.h"
#include "Effort.h"
#include "engine/canvas/CanvasView.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/time/FrameLoop.h"
#include "slots/runtime/SlotChannels.h"
#include "TestFolder.h"

namespace velmora {
namespace {

using Input = SlotChannelChannelId::Input;

constexpr int kRunning = 30;  // frames in which all reels run

struct Slot {
  Slot() {
    engine::SetDataFolder(folder.Path());
    engine::PlayerPreferences().SetInt("TUTORIAL_SEEN_KEY", 1);
    game.emplace(1920, 1080);
  }
  void Enter(WinMultiplier wins) {
    game->EnterSlot("GoldenOrchard");
    game->program.TakePicture();  // as whoever plays has seen some by now
    game->SetWins(wins);
  }
  void Tell(const MessageChannel<>& input) { game->Get<MessageBroker>()->Publish(input); }

  TestFolder folder;
  std::optional<RunningGame> game;
};

// From the tap in the lobby to the spin button: the processor time of all threads.
void OpenGoldenOrchard(benchmark::State& state) {
  for (auto _ : state) {
    Slot slot;
    const double start = ProgramSeconds();
    slot.game->Do("tap GoldenOrchard\nuntil Spin");
    state.SetIterationTime(ProgramSeconds() - start);
  }
}
BENCHMARK(OpenGoldenOrchard)->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);

// While all reels run, with what the slot's picture is made of.
void FrameOfARunningSlot(benchmark::State& state) {
  Slot slot;
  slot.Enter(WinMultiplier::ZERO);
  std::int64_t allocations = 0;
  for (auto _ : state) {
    slot.Tell(Input::SPIN);
    slot.game->Do("wait 0.6");
    const std::int64_t before = AllocationCount();
    const double start = ThreadSeconds();
    for (int frame = 0; frame < kRunning; ++frame) engine::Frames().Step(1.0 / 60);
    state.SetIterationTime((ThreadSeconds() - start) / kRunning);
    allocations += AllocationCount() - before;
    engine::DrawList list;
    list.Begin({1920, 1080});
    engine::Canvases().Draw(list);
    state.counters["draw calls"] = double(list.Batches().size());
    slot.game->Do("wait 3");
  }
  state.counters["allocations"] = double(allocations) / (kRunning * double(state.iterations()));
}
BENCHMARK(FrameOfARunningSlot)->UseManualTime()->Iterations(20)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace velmora
