// Makes the stored grids of every slot, in the folder given, and checks them; or spins the slots
// with the grids that they have and tells what each archetype returns; or draws rides of their
// feature games; or lists the chances of all wins:
//
//   velmora_prototypes FOLDER [SEED]
//   velmora_prototypes --spin MILLIONS [SEED] [SLOT]
//   velmora_prototypes --ride MILLIONS [SEED] [SLOT]
//   velmora_prototypes --chances

#include <fmt/format.h>

#include <chrono>
#include <cstdlib>
#include <map>

#include "engine/data/Files.h"
#include "engine/log/Log.h"
#include "engine/task/ThreadPool.h"
#include "engine/time/FrameLoop.h"
#include "slots/collecting/DrawLadders.h"
#include "slots/features/DrawRides.h"
#include "slots/features/ladder/SlotWinMultiplierChainGenerator.h"
#include "slots/outcome/brain/BrainService.h"
#include "slots/outcome/GeneralSlotSettings.h"
#include "slots/outcome/prototypes/PrototypeCollector.h"
#include "slots/outcome/prototypes/SlotStaticFilePrototypesProvider.h"
#include "slots/outcome/prototypes/StaticFilePrototypeStorageSettings.h"
#include "slots/outcome/SlotComponentLocator.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/outcome/SlotSimulation.h"

namespace velmora {
namespace {

// A copied slot may still name the file of the original.
void CheckFiles() {
  std::map<std::string, std::string> slots;
  for (const auto& slot : BaseSettingsManager::GetAll<SlotSettings>()) {
    const auto* storage = slot->Components->GetSettings<StaticFilePrototypeStorageSettings>();
    if (!storage) continue;
    const auto [other, isNew] = slots.emplace(storage->PrototypeFileReference, slot->Path());
    if (isNew) continue;
    throw std::runtime_error(fmt::format("{} and {} have the same PrototypeFileReference: {}",
                                         other->second, slot->Path(), other->first));
  }
}

void MakePrototypes(const SlotSettings& slot, const std::filesystem::path& folder, int seed) {
  const auto* storage = slot.Components->GetSettings<StaticFilePrototypeStorageSettings>();
  if (!storage) return;
  const auto components = slot.CreateComponentLocator();
  const auto processor = components->GetComponent<IWinProcessor>(slot.WinProcessorID);
  if (!processor) throw std::runtime_error(slot.GetName() + ": WinProcessorID: names no processor");

  const std::string json =
      PrototypeCollector(slot.GridRules(), *processor, seed).Collect().ToJson();
  // Checked as it will be read.
  const SlotGridRules& rules = slot.GridRules();
  const auto file = PrototypeFile::Read(json, storage->PrototypeFileReference,
                                        {rules.width, rules.height, rules.SymbolCount()});
  const auto wrong = FindWrongWins(file, *processor);
  if (!wrong.empty()) throw std::runtime_error(slot.GetName() + ": a grid of " + wrong.front());
  engine::WriteFile(folder / storage->PrototypeFileReference, json);

  std::size_t grids = 0;
  for (std::size_t win = 0; win < file.Wins().size(); ++win) grids += file.GridCount(win);
  fmt::print("{}: {} grids of {} wins, up to {} times the bet\n", slot.GetName(), grids,
             file.Wins().size(), file.Wins().back().Multiplier());
}

// Some slots make their grids when they need them, or chains of those that are stored.
void LoadPrototypes(const SlotSettings& slot, const SlotComponentLocator& components) {
  for (const auto& component : components.SlotComponents()) {
    auto* stored = dynamic_cast<SlotStaticFilePrototypesProvider*>(component.get());
    if (!stored) continue;
    const auto load = stored->InitializeAsync();
    while (!load.IsFinished()) engine::Frames().Step(0.001);
    load.Result();
  }
  const auto provider = components.GetComponent<ISlotPrototypeProvider>(slot.PrototypeProviderID);
  if (auto* chains = dynamic_cast<SlotWinMultiplierChainGenerator*>(provider.Get())) {
    chains->OnStart();
  }
}

// Each spin with all that it brings. The spins are shared out among the archetypes that players
// meet.
void SpinSlot(const std::string& name, std::int64_t spins, int seed) {
  BrainService::Reset(seed);
  HeadlessGame game;
  HeadlessSlot slot(game, name);
  const auto& rides = slot.settings->GetBrainIntervalSettingsID()->BrainIntervals;
  std::vector<BrainArchetypeID> archetypes;
  for (const BrainCountRange& range : rides.front().BrainCounts)
    archetypes.push_back(range.BrainID);
  fmt::print("{:<24}{:>10}{:>10}{:>10}{:>10}{:>10}{:>10}\n", name, "promised", "returned", "error",
             "hit rate", "largest", "spins/s");
  for (const BrainArchetypeID& archetype : archetypes) {
    const BrainSettings& brain =
        *BaseSettingsManager::Get<GeneralSlotSettings>()->GetBrain(archetype);
    slot.services->Get<BrainService>()->Debug_SetBrain(brain);
    const auto start = std::chrono::steady_clock::now();
    const SlotStatistics result = DrawSpins(slot, spins / std::ssize(archetypes));
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
    fmt::print("{:<24}{:>9}%{:>9.2f}%{:>9.2f}%{:>9.1f}%{:>9}x{:>9.2f}M\n",
               "  " + archetype.ToText(), brain.RTP.Percent, result.Return() * 100,
               result.StandardError() * 100, result.HitRate() * 100, result.largestWin.Multiplier(),
               static_cast<double>(result.spins) / time.count() / 1e6);
  }
  for (const BrainIntervalConfig& ride : rides) {
    fmt::print("{:<24}{:>9}%\n", "  a ride on average", ride.AverageRTP().Percent);
  }
}

// What the city makes of a full glass, for players who risk so many rows.
void RiskGlass(HeadlessSlot& slot, std::int64_t games) {
  for (int rows = 0; rows <= slot.city->game->AllTiersCount(); ++rows) {
    const SlotStatistics result = DrawLadders(slot, rows, games);
    fmt::print("{:<24}{:>10}{:>9.2f}x{:>9.2f}x{:>9.2f}x{:>9}x\n",
               fmt::format("  {} rows risked", rows), "", result.Return(), result.StandardError(),
               result.Spread(), result.largestWin.Multiplier());
  }
}

// What a ride adds to the spin that brings it, and who buys one gets both.
void RideSlot(const std::string& name, std::int64_t rides, int seed) {
  BrainService::Reset(seed);
  HeadlessGame game;
  HeadlessSlot slot(game, name);
  if (slot.city->game) return RiskGlass(slot, rides);
  const auto module = slot.services->Get<FeatureSlotModule>();
  if (!module) return;
  const FeatureGameSettings& feature = module->Context()->FeatureSettings();
  const BrainFeatureSetup& setup = feature.BrainFeatureSetups.at(0);
  const BrainSettings& brain =
      *BaseSettingsManager::Get<GeneralSlotSettings>()->GetBrain(setup.BrainArchetypeID);
  slot.services->Get<BrainService>()->Debug_SetBrain(brain);
  const double spin = brain.RTP.Multiplier() * (100 - setup.RTPDiversionPercent) / 100;
  const SlotStatistics result = DrawRides(slot, rides, RideStart::Any);
  fmt::print("{:<24}{:>9.2f}x{:>9.2f}x{:>9.2f}x{:>9.2f}x{:>9}x{:>9.2f}%\n", name,
             setup.AVGFeatureWin.Multiplier(), result.Return() - spin, result.StandardError(),
             result.Spread(), result.largestWin.Multiplier(),
             100 * result.Return() / feature.BuyFeatureCostBetMultiplier.Multiplier());
}

void Simulate(const std::string& mode, std::int64_t count, int seed, const std::string& only) {
  if (mode == "--ride") {
    fmt::print("{:<24}{:>10}{:>10}{:>10}{:>10}{:>10}{:>10}\n", "rides add", "promised", "average",
               "error", "spread", "largest", "bought");
  }
  // Each game loads the settings anew.
  std::vector<std::string> names;
  for (const auto& slot : BaseSettingsManager::GetAll<SlotSettings>()) {
    if (only.empty() || slot->GetName() == only) names.push_back(slot->GetName());
  }
  for (const std::string& name : names) (mode == "--ride" ? RideSlot : SpinSlot)(name, count, seed);
}

void ListChances(const SlotSettings& slot) {
  const auto components = slot.CreateComponentLocator();
  LoadPrototypes(slot, *components);
  const auto winList = components->GetComponent<ISlotWinListProvider>(slot.WinListProviderID);
  const auto general = BaseSettingsManager::Get<GeneralSlotSettings>();
  SeedRandom random;
  for (const BrainArchetypeID& archetype : general->GetAllBrainArchetypes()) {
    RTPDistribution distribution = general->GetBrain(archetype)->GetRTPDistribution();
    distribution.UpdateWinList(*winList).SetNameSuffix(" of " + slot.GetName());
    std::string report;
    distribution.GetWinMultiplierSelector(random, &report);
    fmt::print("{}{}", distribution.DebugLog(), report);
  }
}

}  // namespace
}  // namespace velmora

int main(int argc, char** argv) try {
  const std::string mode = argc > 1 ? argv[1] : "";
  const bool isSimulation = mode == "--spin" || mode == "--ride";
  const int seedPlace = isSimulation ? 3 : 2;
  const auto spins = static_cast<std::int64_t>(argc > 2 ? std::atof(argv[2]) * 1e6 : 0);
  const bool isKnown = isSimulation || mode == "--chances" || !mode.starts_with('-');
  if (mode.empty() || !isKnown || (isSimulation && spins < 1000)) {
    throw std::invalid_argument(
        "usage: velmora_prototypes FOLDER [SEED] | --spin MILLIONS [SEED] [SLOT] | "
        "--ride MILLIONS [SEED] [SLOT] | --chances");
  }
  const int seed = argc > seedPlace ? std::atoi(argv[seedPlace]) : 1;
  velmora::BrainService::Reset(seed);  // settings draw seeds as they load
  velmora::BaseSettingsManager::LoadSetting();
  if (!isSimulation && mode != "--chances") velmora::CheckFiles();
  if (isSimulation) {
    // Rides tell their seeds, a line each. What is wrong must be seen, or the figures deceive.
    engine::SetLogWritten(false);
    engine::SetLogListener([](engine::LogLevel level, std::string_view text) {
      if (level != engine::LogLevel::Info) fmt::print(stderr, "{}\n", text);
    });
    velmora::Simulate(mode, spins, seed, argc > 4 ? argv[4] : "");
    engine::StopThreadPool();
    return 0;
  }
  for (const auto& slot : velmora::BaseSettingsManager::GetAll<velmora::SlotSettings>()) {
    if (mode == "--chances") {
      velmora::ListChances(*slot);
    } else {
      velmora::MakePrototypes(*slot, argv[1], seed);
    }
  }
  engine::StopThreadPool();
  return 0;
} catch (const std::exception& error) {
  fmt::print(stderr, "prototypes: {}\n", error.what());
  return 1;
}
