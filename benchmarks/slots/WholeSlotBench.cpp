// The real slot with its screen, sounds and animations: what its frames cost the main thread
// without drawing, and what it takes to open it.

#include <benchmark/benchmark.h>
#include <time.h>

#include <filesystem>

#include "Allocations.h"
#include "app/RunningGame.h"
#include "engine/canvas/CanvasView.h"
#include "engine/data/Files.h"
#include "engine/log/Log.h"
#include "engine/time/FrameLoop.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

using Input = SlotChannelChannelId::Input;

constexpr int kFrames = 20 * 60;  // a whole spin with the largest win

// Of this thread: others may use the machine too.
double ProcessorSeconds(clockid_t clock = CLOCK_THREAD_CPUTIME_ID) {
  timespec time;
  clock_gettime(clock, &time);
  return double(time.tv_sec) + 1e-9 * double(time.tv_nsec);
}

struct Slot {
  Slot() {
    engine::SetLogWritten(false);
    engine::SetDataFolder(std::filesystem::temp_directory_path() / "velmora-slot-bench");
    game.emplace(1920, 1080);
  }
  ~Slot() {
    game.reset();
    engine::SetLogWritten(true);
  }
  void Spin() { game->Get<MessageBroker>()->Publish(Input::SPIN); }

  std::optional<RunningGame> game;
};

// From the tap in the lobby to the spin button.
void OpenGoldenOrchard(benchmark::State& state) {
  Slot slot;
  for (auto _ : state) {
    const double start = ProcessorSeconds(CLOCK_PROCESS_CPUTIME_ID);
    slot.game->Do("tap GoldenOrchard\nuntil Spin");
    state.SetIterationTime(ProcessorSeconds(CLOCK_PROCESS_CPUTIME_ID) - start);
    slot.game->Do("wait 1\nkey Escape\nuntil GoldenOrchard\nwait 1");
  }
}
BENCHMARK(OpenGoldenOrchard)->UseManualTime()->Unit(benchmark::kMillisecond);

// The worst frame from the tap to the end of a win of so many percent of the bet.
void WorstFrameOfAWholeSpin(benchmark::State& state) {
  Slot slot;
  slot.game->EnterSlot("GoldenOrchard");
  slot.game->SetWins(WinMultiplier(int(state.range(0))));
  for (auto _ : state) {
    double worst = 0, sum = 0;
    slot.Spin();
    for (int frame = 0; frame < kFrames; ++frame) {
      // To idle, from the lines that would go round for ever.
      if (frame == kFrames - 60) slot.game->Get<MessageBroker>()->Publish(Input::AUTO_SPIN, false);
      engine::FinishPoolWork();
      const double start = ProcessorSeconds();
      slot.game->program.Step(1.0 / 60);
      const double seconds = ProcessorSeconds() - start;
      static std::int64_t al = 0; if (getenv("SHOW") && frame >= 35 && frame < 70) fprintf(stderr, "%d ", int(CountAllocations() - al));
      al = CountAllocations();
      if (getenv("SHOW") && seconds > 0.0005) fprintf(stderr, "frame %d: %.2f ms\n", frame, seconds * 1000);
      worst = std::max(worst, seconds);
      sum += seconds;
    }
    if (getenv("SHOW")) fprintf(stderr, "%.3f ms each\n", sum * 1000 / kFrames);
    state.SetIterationTime(worst);
  }
}
BENCHMARK(WorstFrameOfAWholeSpin)->Arg(0)->Arg(200)->Arg(2000)->Arg(10000)->UseManualTime()->Unit(benchmark::kMillisecond);

// While all reels run, with what the slot's picture is made of.
void FrameOfARunningSlot(benchmark::State& state) {
  Slot slot;
  slot.game->EnterSlot("GoldenOrchard");
  slot.game->SetWins(WinMultiplier::ZERO);
  slot.Spin();
  slot.game->Do("wait 0.6");
  const std::int64_t before = CountAllocations();
  for (auto _ : state) engine::Frames().Step(1e-6);  // so that they never stop
  state.counters["allocations"] =
      double(CountAllocations() - before) / double(state.iterations());
  engine::DrawList list;
  list.Begin({1920, 1080});
  engine::Canvases().Draw(list);
  state.counters["draw calls"] = double(list.Batches().size());
}
BENCHMARK(FrameOfARunningSlot)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace velmora
