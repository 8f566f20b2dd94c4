// How smoothly the game runs: the longest frame, and how many take more than 2 ms, of what a player
// meets most. All of it comes for the first time, and every frame is drawn. Only the main thread
// counts, and not what a software renderer does there in place of a graphics card.

#include <benchmark/benchmark.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "app/RunningGame.h"
#include "engine/canvas/CanvasView.h"
#include "engine/canvas/Display.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/time/FrameLoop.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/packs/PackGameService.h"
#include "services/player/CommonUserData.h"
#include "slots/collecting/MultiRiskCollectingGameModule.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/features/wheel/WheelFeatureGameScreen.h"
#include "slots/runtime/SlotChannels.h"
#include "TestFolder.h"

namespace velmora {
namespace {

constexpr float kLongest = 0.002f;  // seconds

// Notes what each frame took when the next one begins.
struct FrameWatch final : engine::Object {
  FrameWatch() { engine::Frames().On(engine::FramePhase::Input).Connect(*this, &FrameWatch::Note); }
  void Note() {
    const float seconds = engine::Program::Current()->GetWorkTime();
    longest = std::max(longest, seconds);
    // The bool adds 0 or 1. A frame of exactly kLongest does not count, since the comparison is
    // strict.
    tooLong += seconds > kLongest;
  }
  float longest = 0;
  int tooLong = 0;
};

// The running game that the benchmarks here start from. The order of the members matters: the game
// is declared after the folder, so it is destroyed first, while its data folder still exists.
struct DrawnGame {
  DrawnGame() {
    ::setenv("GALLIUM_NOOP", "1", 1);  // the driver leaves out all work on pixels
    // The data folder comes before the preference and the game, so that both find the fresh test
    // folder instead of a player's own data.
    engine::SetDataFolder(folder.Path());
    engine::PlayerPreferences().SetInt("TUTORIAL_SEEN_KEY", 1);
    game.emplace(480, 270, true);
    game->SetLevel(49);
    // Nobody would answer the question how the game is.
    const auto lobby = engine::Scenes().FindComponent<MainScene>()->GetSceneContext();
    lobby->UserData().Get<CommonUserData>()->RateUsDialogRated = 1;
    ::unsetenv("GALLIUM_NOOP");
  }
  TestFolder folder;
  // Optional, so that the game is made in the body of the constructor, after the environment
  // variable, the data folder and the preference are set.
  std::optional<RunningGame> game;
};

// Runs play under a new FrameWatch and reports the longest frame instead of the whole duration.
// Benchmarks that use it must be registered with UseManualTime, or the time set here is not the
// one reported. What the caller does before this call stays out of the result.
template <typename Play>
void Watch(benchmark::State& state, const Play& play) {
  for (auto _ : state) {
    // A new watch for each iteration starts again from zero, so an earlier maximum cannot leak
    // into this one.
    const auto watch = engine::Make<FrameWatch>();
    play();
    state.SetIterationTime(watch->longest);
    // Assigned, not added: after several iterations the counter would tell only of the last one.
    state.counters["too long"] = watch->tooLong;
  }
}

// The slot is entered before the watch begins, so only the feature itself is measured. The ride
// ends when the module says that a feature could start again.
void LongestFrameOfRide(benchmark::State& state, const char* slot) {
  DrawnGame drawn;
  RunningGame& game = *drawn.game;
  game.EnterSlot(slot);
  FeatureSlotModule& module = *game.Get<FeatureSlotModule>();
  Watch(state, [&] {
    module.StartFeatureGame();
    game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
    // The condition comes after the frame, so that the feature and the published spin get at least
    // one frame before the module is asked whether it is ready.
    do {
      game.Frame();
      // Looked up anew in each frame, because the screen may come up in the middle of the ride.
      // Where none is found the pointer is null and the loop just goes on.
      if (auto* wheel = engine::Scenes().FindComponent<WheelFeatureGameScreen>()) wheel->Spin();
    } while (!module.CanStartFeatureGame());
  });
}

// Popups are closed ahead of the watch, so that they neither count nor stand in the way of the
// steps.
void LongestFrame(benchmark::State& state, const char* steps) {
  DrawnGame drawn;
  drawn.game->ClosePopups();
  Watch(state, [&] { drawn.game->Do(steps); });
}

// Here the opening is what counts, so OpenSlot runs inside the watch, while the other benchmarks
// enter their slot before it.
void LongestFrameOfOpening(benchmark::State& state, const char* slot) {
  DrawnGame drawn;
  drawn.game->ClosePopups();
  Watch(state, [&] { drawn.game->OpenSlot(slot); });
}

// With a win of so many percent of the bet.
void LongestFrameOfSpin(benchmark::State& state) {
  DrawnGame drawn;
  RunningGame& game = *drawn.game;
  game.EnterSlot("GoldenOrchard");
  // The argument becomes the multiplier directly: 200 is a win of twice the bet, 10000 one of a
  // hundred times the bet. It is set before the spin is published, so that this spin can already
  // use it.
  game.SetWins(WinMultiplier(int(state.range(0))));
  Watch(state, [&] {
    game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
    game.Do("wait 20");
  });
}

// The guide brings the first puzzle pack.
void LongestFrameOfTutorial(benchmark::State& state) {
  DrawnGame drawn;
  RunningGame& game = *drawn.game;
  game.EnterSlot("GoldenOrchard");
  game.SetWins(WinMultiplier::ZERO);
  BaseSettingsManager::Get<MetaGameModuleSettingsCollection>()->TutorialType =
      MetaGameTutorialType::Full;
  game.EndRest();
  Watch(state, [&] {
    game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
    game.Do("see TutorialOverlay\nwait 3");
  });
}

// From the tap that leads into the city of a full glass to the second choice there.
void LongestFrameOfTheCity(benchmark::State& state) {
  DrawnGame drawn;
  RunningGame& game = *drawn.game;
  game.EnterSlot("CityAtNight");
  auto& glass = game.Get<MultiRiskCollectingGameModule>()->Game();
  // As many equal coins as the glass collects in total, so that one call fills it, whatever number
  // the settings hold.
  const std::vector<SymbolValue> coins(glass.Settings.TotalCollectingCount,
                                       {CurrencyValue::Coins(1000), SymbolCoordinates::None});
  glass.AddCollectedSymbolValues(coins);
  // Filling the glass and waiting for the button happen before the watch, so that the measured
  // part begins with the tap.
  game.Do("until Go\nwait 1");
  Watch(state, [&] { game.Do("tap Go\nuntil Risk\ntap Risk\nwait 1\nuntil Risk"); });
}

// The player has pieces for this and that, a pack, and half of the city or all of it.
void BuildCity(bool isComplete) {
  const auto context = engine::Scenes().FindComponent<MainScene>()->GetSceneContext();
  context->Services().Get<CityBlueprintPacksService>()->GiveFirstPack();
  const auto city = context->Services().Get<CityBlueprintsBuildingsService>();
  const auto data = context->UserData().Get<CityBlueprintUserData>();
  // Every kind of piece gets the same large stock, so that the upgrades below have plenty to use
  // up.
  data->Pieces.fill(9999);
  for (const CityBlueprintsBuildingSettings* building : city->GetBuildings()) {
    // Leaves out just the last building of the list: of four buildings, the first three would be
    // built and fully upgraded, the fourth not touched.
    if (!isComplete && building == city->GetBuildings().back()) break;
    // The building comes before its rooms. Each room is then upgraded until the service refuses,
    // so the loop needs no knowledge of how many levels there are.
    city->Build(*building);
    for (const std::string& room : building->Rooms) {
      while (city->CanUpgradeRoom(*building, room)) city->UpgradeRoom(*building, room);
    }
  }
}

// The frames of the steps in before do not count, only those of steps. So Pack and House can reach
// the city first and measure just what they do there.
void LongestFrameOfBlueprints(benchmark::State& state, const char* before, const char* steps) {
  DrawnGame drawn;
  drawn.game->ClosePopups();
  BuildCity(false);
  drawn.game->Do(before);
  Watch(state, [&] { drawn.game->Do(steps); });
}

// All ways through the album, with some pieces placed and packs to open.
void LongestFrameOfTheAlbum(benchmark::State& state, const char* steps) {
  DrawnGame drawn;
  drawn.game->ClosePopups();
  auto& puzzles = *drawn.game->Get<JigsawPuzzleService>();
  puzzles.GiveFirstPack();
  // A copy of the list, because the loop below adds packs to the same inventory while it goes
  // through them.
  const std::vector<Pack> packs = puzzles.Inventory().GetAllPacks();
  for (const Pack& pack : packs) puzzles.Inventory().AddPack({pack.SettingsId, 6});
  // Takes the second to the fourth pack of the list, so the first pack given above must have
  // brought at least four entries.
  puzzles.OpenPacks({packs[1].SettingsId, packs[2].SettingsId, packs[3].SettingsId});
  drawn.game->Do("until Album");
  Watch(state, [&] { drawn.game->Do(steps); });
}

// By the triangles that a picture draws, without what its clips cut off.
float FillsOf(const engine::DrawList& picture) {
  float area = 0;
  for (const engine::DrawList::Batch& batch : picture.Batches()) {
    // The clip is cut to the picture as well, so that what lies off the screen adds nothing.
    const engine::Rect view =
        Intersection(batch.state.clip.rect, {0, 0, picture.Size().x, picture.Size().y});
    const auto indices = picture.Indices().subspan(batch.firstIndex, batch.indexCount);
    // Corners outside the view are moved to its edge. For an upright rectangle this gives exactly
    // the visible part: one from x = -50 to 100, in a view that begins at 0, counts with a width
    // of 100. For slanted shapes it is an estimate.
    const auto corner = [&](size_t i) {
      const engine::Vec2 place = picture.Vertices()[indices[i]].position;
      return engine::Vec2(std::clamp(place.x, view.x, view.Max().x),
                          std::clamp(place.y, view.y, view.Max().y));
    };
    for (size_t i = 0; i < indices.size(); i += 3) {
      const engine::Vec2 a = corner(i), b = corner(i + 1) - a, c = corner(i + 2) - a;
      // Half the cross product of two sides. Corners (0, 0), (4, 0) and (0, 3) give |4 * 3 - 0 *
      // 0| / 2 = 6. The absolute value makes the direction of the corners irrelevant.
      area += std::abs(b.x * c.y - b.y * c.x) / 2;
    }
  }
  // 1 means that the picture is painted over once. Layers add up, so two that each cover the whole
  // screen give 2.
  return area / (picture.Size().x * picture.Size().y);
}

// Only records what the canvases draw; no renderer gets the list here. The time that Rest measures
// is therefore the processor's share of drawing.
void Draw(engine::DrawList& picture) {
  picture.Begin(engine::MainDisplay().Size());
  engine::Canvases().Draw(picture);
}

// What the graphics card has to do while nothing happens: draw calls, and how often the picture is
// filled.
void Rest(benchmark::State& state) {
  // No frame is stepped in the loop, so each iteration records the same unmoved state. The
  // counters are read from the picture that the last iteration left, so the list must outlive the
  // loop.
  engine::DrawList picture;
  for (auto _ : state) Draw(picture);
  state.counters["draw calls"] = double(picture.Batches().size());
  state.counters["fills"] = FillsOf(picture);
}

void RestingSlot(benchmark::State& state, const char* slot) {
  DrawnGame drawn;
  drawn.game->EnterSlot(slot);
  Rest(state);
}

// With all that hangs in its side bar.
void RestingSideBar(benchmark::State& state) {
  DrawnGame drawn;
  const auto context = engine::Scenes().FindComponent<MainScene>()->GetSceneContext();
  // The packs are handed out before the slot is entered, so that it opens with them already there.
  for (const auto& game : context->Services().GetAll<PackGameService>()) game->GiveFirstPack();
  drawn.game->EnterSlot("GoldenOrchard");
  Rest(state);
}

// The steps lead to the screen before the timed loop starts; their cost is not part of the result.
void RestingScreen(benchmark::State& state, const char* steps) {
  DrawnGame drawn;
  drawn.game->ClosePopups();
  drawn.game->Do(steps);
  Rest(state);
}

// Returns when the script has seen the win screen, so the waits of the callers count from its
// appearance. The win must be set before the spin is published.
void StartHighWin(RunningGame& game, WinMultiplier win) {
  game.EnterSlot("GoldenOrchard");
  game.SetWins(win);
  game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
  game.Do("see SlotHighWinScreen");
}

// While it counts.
void RestingWin(benchmark::State& state) {
  DrawnGame drawn;
  StartHighWin(*drawn.game, WinMultiplier(int(state.range(0))));
  drawn.game->Do("wait 1.5");
  Rest(state);
}

// How often the picture is filled at most while it comes, and while it goes.
void ChangingWin(benchmark::State& state) {
  // Records the picture anew in each frame and keeps the largest fill, because the peak of an
  // animation may last only a frame or two.
  struct Watch final : engine::Object {
    Watch() { engine::Frames().On(engine::FramePhase::Input).Connect(*this, &Watch::Note); }
    void Note() {
      Draw(picture);
      fills = std::max(fills, FillsOf(picture));
    }
    engine::DrawList picture;
    float fills = 0;
  };
  DrawnGame drawn;
  StartHighWin(*drawn.game, WinMultiplier(10000));
  for (auto _ : state) {
    auto watch = engine::Make<Watch>();
    drawn.game->Do("wait 0.7");
    state.counters["coming"] = watch->fills;
    // Dropped here, so that the frames up to 0.4 seconds after the tap belong to neither counter.
    // The second watch begins from zero.
    watch.reset();
    drawn.game->Do("until Collect\ntap Collect\nwait 0.4");
    watch = engine::Make<Watch>();
    drawn.game->Do("wait 1.5");
    state.counters["going"] = watch->fills;
  }
}

void RestingBlueprints(benchmark::State& state, const char* steps) {
  DrawnGame drawn;
  drawn.game->ClosePopups();
  BuildCity(true);
  // Enters the city first, so that the steps passed in start from there.
  drawn.game->Do("tap City\nuntil Packs\nwait 1");
  drawn.game->Do(steps);
  Rest(state);
}

// One iteration: only the first time has anything to load.
#define FRAMES(...) \
  BENCHMARK_CAPTURE(__VA_ARGS__)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond)

// The first argument is the function, the second the name after the slash in the report, as in
// LongestFrameOfRide/FreeSpins. The rest is passed on to the function.
FRAMES(LongestFrameOfRide, FreeSpins, "GoldenOrchard");
FRAMES(LongestFrameOfRide, Wheel, "CrownJewels");
FRAMES(LongestFrameOfRide, Ladder, "DragonRiver");
FRAMES(LongestFrameOfRide, SymbolFlip, "LuckyTiger");
FRAMES(LongestFrameOfRide, Cascades, "FireMountain");
FRAMES(LongestFrameOfRide, Floods, "CloverField");
// Takes no captured arguments, so it cannot go through FRAMES, and the same options are written
// out.
BENCHMARK(LongestFrameOfTutorial)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK(LongestFrameOfTheCity)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);
FRAMES(LongestFrameOfTheAlbum, Gallery,
       "tap Album\nuntil BTN_JigsawPuzzle\nwait 0.5\ndrag 300 150 100 150\nwait 1\n"
       "drag 300 150 50 150\nwait 1\ndrag 300 150 50 150\nwait 1");
FRAMES(LongestFrameOfTheAlbum, Board,
       "tap Album\nuntil Picture\nwait 0.5\ntap Picture\nuntil Next\ntap Next\nwait 1\ntap Next\n"
       "wait 1");
FRAMES(
    LongestFrameOfTheAlbum, Opening,
    "tap Album\nuntil BTN_JigsawPuzzle\ntap BTN_JigsawPuzzle\nuntil Common\nwait 0.5\ntap Common\n"
    "until Claim\ntap Claim\nwait 1\nuntil Claim\ntap Claim\nwait 1");
FRAMES(LongestFrame, Shop, "tap Shop\nwait 2\nkey Escape\nwait 1");
FRAMES(LongestFrame, Chests, "tap Chests/Free/Button\nwait 2\nkey Escape\nwait 1");
FRAMES(LongestFrameOfOpening, GoldenOrchard, "GoldenOrchard");
FRAMES(LongestFrameOfOpening, CrownJewels, "CrownJewels");
FRAMES(LongestFrameOfOpening, DragonRiver, "DragonRiver");
FRAMES(LongestFrameOfOpening, LuckyTiger, "LuckyTiger");
FRAMES(LongestFrameOfOpening, MoonCastle, "MoonCastle");
FRAMES(LongestFrameOfOpening, FireMountain, "FireMountain");
FRAMES(LongestFrameOfOpening, CloverField, "CloverField");
FRAMES(LongestFrameOfOpening, CityAtNight, "CityAtNight");
FRAMES(LongestFrameOfBlueprints, City, "", "tap City\nuntil Packs\nwait 1");
// The first script goes to before and is not measured; the second is.
FRAMES(LongestFrameOfBlueprints, Pack, "tap City\nuntil Packs\nwait 1",
       "tap Packs\nuntil Open\ntap Open\nuntil Collect\ntap Collect\nwait 3");
FRAMES(LongestFrameOfBlueprints, House, "tap City\nuntil Packs\nwait 1",
       "tap ObservatorySign/Board\nwait 1\ntap Build\nwait 5");
BENCHMARK(LongestFrameOfSpin)
    ->Arg(0)
    ->Arg(200)
    ->Arg(2000)
    ->Arg(10000)
    ->UseManualTime()
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond);

// One word serves as the name in the report and, as a string, as the slot to enter, so it must be
// a valid identifier. The semicolon is part of the macro. Without manual time, the library times
// the loop and chooses the iterations itself.
#define RESTING(slot) BENCHMARK_CAPTURE(RestingSlot, slot, #slot)->Unit(benchmark::kMillisecond);
RESTING(GoldenOrchard)
RESTING(CrownJewels)
RESTING(DragonRiver)
RESTING(LuckyTiger)
RESTING(MoonCastle)
RESTING(FireMountain)
RESTING(CloverField)
RESTING(CityAtNight)
BENCHMARK(RestingSideBar)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(RestingScreen, Lobby, "wait 6")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(RestingScreen, Options, "tap Options\nwait 1")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(RestingScreen, Shop, "tap Shop\nwait 2")->Unit(benchmark::kMillisecond);
BENCHMARK(RestingWin)->Arg(2000)->Arg(5000)->Arg(10000)->Unit(benchmark::kMillisecond);
// One iteration only, because tapping Collect uses up the win that was started once before the
// loop. The result is in the two counters rather than in the time.
BENCHMARK(ChangingWin)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(RestingBlueprints, City, "")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(RestingBlueprints, House, "tap CafeSign/House\nwait 1")
    ->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace velmora
