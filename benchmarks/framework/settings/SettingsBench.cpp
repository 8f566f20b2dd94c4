/*
 * Times loading all settings and unloading them again, beside only reading and parsing each .json
 * file under the Settings folder. The difference shows what the manager costs on top of plain
 * parsing.
 */
#include <benchmark/benchmark.h>

#include <boost/json.hpp>
#include <filesystem>

#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {
namespace {

// Plain equivalent of LoadAllSettings: the same files.
void ParseAllSettings(benchmark::State& state) {
  const auto folder = engine::AssetStore::Main().Folder();
  boost::json::parse_options options;
  options.allow_comments = options.allow_trailing_commas = true;
  for (auto _ : state) {
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder / "Settings")) {
      if (file.path().extension() != ".json") continue;
      // A fresh arena for each file: what is parsed into it is freed together at the end of the
      // pass, and it must outlive the parsed value.
      boost::json::monotonic_resource memory;
      const std::string text = engine::ReadText(file.path());
      benchmark::DoNotOptimize(boost::json::parse(text, &memory, options));
    }
  }
}
BENCHMARK(ParseAllSettings)->Unit(benchmark::kMillisecond);

void LoadAllSettings(benchmark::State& state) {
  for (auto _ : state) {
    BaseSettingsManager::LoadSetting();
    BaseSettingsManager::Unload();
  }
}
BENCHMARK(LoadAllSettings)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace velmora
