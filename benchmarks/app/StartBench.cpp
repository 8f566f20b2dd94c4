#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <map>

#include "engine/data/Files.h"
#include "engine/program/Program.h"
#include "engine/program/StepScript.h"
#include "engine/scene/SceneManager.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {
namespace {

// From the first scene to the lobby: the processor time of all threads without drawing, and below
// it that of each start-up job. The jobs of scene changes are summed up as "FunctionJob"; those of
// the change to the lobby are also part of LoadGameSceneJob.
void BM_StartToLobby(benchmark::State& state) {
  engine::SetDataFolder(std::filesystem::temp_directory_path() / "velmora-start-bench");
  std::map<std::string, double> jobs;
  engine::Connection connection = JobQueueLoader::jobEnded.Connect(
      [&](const Job& job, double seconds) { jobs[engine::ClassName(typeid(job))] += seconds; });
  for (auto _ : state) {
    engine::Program program({.window = {.offscreen = true}, .isScripted = true});
    engine::Scenes().Load("first");
    engine::StepScript(program, "until Options").Run();
    state.PauseTiming();
    BaseSettingsManager::Unload();
    state.ResumeTiming();
  }
  connection.Disconnect();
  std::vector<std::pair<double, std::string>> slowestFirst;
  for (const auto& [name, seconds] : jobs) slowestFirst.emplace_back(-seconds, name);
  std::sort(slowestFirst.begin(), slowestFirst.end());
  std::string list;
  for (const auto& [seconds, name] : slowestFirst) {
    list += fmt::format("\n{:>10.2f} ms  {}", -1000 * seconds / double(state.iterations()), name);
  }
  state.SetLabel(list);
}
BENCHMARK(BM_StartToLobby)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace velmora
