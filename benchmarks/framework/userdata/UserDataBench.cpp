/*
 * Times saving one changed module out of twenty, beside writing a single small file through a
 * plain stream and through engine::WriteFile. All three work in one temporary folder and remove it
 * at their end, so they must not run at the same time.
 */
#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

#include "engine/data/Files.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/userdata/DataManager.h"
#include "framework/userdata/UserDataLocalModulesStorage.h"

namespace velmora {
namespace {

namespace fs = std::filesystem;

class Inventory final : public DataModule {
  ENGINE_TYPE(Inventory)
 public:
  // Two hundred one-digit numbers with their commas come to about 400 characters, near the 420
  // that the plain files get.
  std::vector<int> pieces = std::vector<int>(200, 7);
};
ENGINE_DESCRIBE(Inventory) { fields.Add("Pieces", pieces); }

class TwentyModules final : public DataManager {
 public:
  TwentyModules() { Load({}); }

 private:
  void OnInitialize() override {
    for (int i = 0; i < 20; ++i) {
      AddLoader("Module" + std::to_string(i), engine::Make<VersionedLoader<Inventory>>());
    }
  }
};

const fs::path& Folder() {
  static const fs::path folder = fs::temp_directory_path() / "velmora-userdata-bench";
  return folder;
}

// Plain equivalent of SaveOneOfTwenty: one file of the same size.
void WriteOneFile(benchmark::State& state) {
  fs::create_directories(Folder());
  const std::string text(420, '7');
  // The temporary stream closes at the end of the statement, so each pass includes opening,
  // writing and closing.
  for (auto _ : state) std::ofstream(Folder() / "plain.dat") << text;
  fs::remove_all(Folder());
}
BENCHMARK(WriteOneFile)->Unit(benchmark::kMicrosecond);

// The same, waiting for the disk.
void WriteOneSafeFile(benchmark::State& state) {
  const std::string text(420, '7');
  for (auto _ : state) engine::WriteFile(Folder() / "safe.dat", text);
  fs::remove_all(Folder());
}
BENCHMARK(WriteOneSafeFile)->Unit(benchmark::kMicrosecond);

void SaveOneOfTwenty(benchmark::State& state) {
  const auto storage = engine::Make<UserDataLocalModulesStorage>(Folder());
  const auto modules = engine::Make<TwentyModules>();
  storage->Save(*modules, true);
  const auto changed = modules->Get<Inventory>("Module7");
  for (auto _ : state) {
    // Marked anew in each pass, since nothing else changes in the module between two saves.
    changed->MarkAsDirty();
    storage->Save(*modules, false);
  }
  // Comes before the folder is removed, so that no wait left by a save goes on without it.
  engine::EndAllWaits();
  fs::remove_all(Folder());
}
BENCHMARK(SaveOneOfTwenty)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace velmora
