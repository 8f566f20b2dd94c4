// Makes the stored grids of every slot, in the folder given, and checks them; or spins the slots
// with the grids that they have and tells what each archetype returns; or draws rides of their
// feature games; or lists the chances of all wins:
//
//   velmora_prototypes FOLDER [SEED]
//   velmora_prototypes --spin MILLIONS [SEED]
//   velmora_prototypes --ride MILLIONS [SEED [SLOT]]
//   velmora_prototypes --chances

#include <fmt/format.h>

#include <chrono>
#include <cstdlib>
#include <map>

#include "engine/data/Files.h"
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

// With the free spins that a win brings.
SlotStatistics Spin(SlotSimulation& simulation, const ISlotPrototypeProvider& prototypes,
                    std::int64_t spins) {
  const auto* chains = dynamic_cast<const SlotWinMultiplierChainGenerator*>(&prototypes);
  if (!chains) return simulation.Run(spins);
  SlotStatistics statistics;
  while (spins-- > 0) statistics.Add(simulation.Spin()->winMultiplier + chains->ComingWin());
  return statistics;
}

// The spins are shared out among the archetypes.
void SpinSlot(const SlotSettings& slot, std::int64_t spins, int seed) {
  BrainService::Reset(seed);
  const auto components = slot.CreateComponentLocator();
  LoadPrototypes(slot, *components);
  const auto prototypes =
      components->GetComponent<ISlotPrototypeProvider>(slot.PrototypeProviderID);
  const auto winList = components->GetComponent<ISlotWinListProvider>(slot.WinListProviderID);
  const auto processor = components->GetComponent<IWinProcessor>(slot.WinProcessorID);
  const auto general = BaseSettingsManager::Get<GeneralSlotSettings>();
  const auto& archetypes = general->GetAllBrainArchetypes();
  fmt::print("{:<24}{:>10}{:>10}{:>10}{:>10}{:>10}{:>10}\n", slot.GetName(), "promised", "returned",
             "error", "hit rate", "largest", "spins/s");
  for (const BrainArchetypeID& archetype : archetypes) {
    SlotSimulation simulation(prototypes, winList, processor, archetype, seed);
    const auto start = std::chrono::steady_clock::now();
    const SlotStatistics result = Spin(simulation, *prototypes, spins / std::ssize(archetypes));
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
    fmt::print("{:<24}{:>9}%{:>9.2f}%{:>9.2f}%{:>9.1f}%{:>9}x{:>9.2f}M\n",
               "  " + archetype.ToText(), general->GetBrain(archetype)->RTP.Percent,
               result.Return() * 100, result.StandardError() * 100, result.HitRate() * 100,
               result.largestWin.Multiplier(),
               static_cast<double>(result.spins) / time.count() / 1e6);
  }
  for (const BrainIntervalConfig& ride : slot.GetBrainIntervalSettingsID()->BrainIntervals) {
    fmt::print("{:<24}{:>9}%\n", "  a ride on average", ride.AverageRTP().Percent);
  }
}

// The glass of a slot that has one: what the city makes of its coins, and the whole return.
void FillGlass(HeadlessSlot& slot, std::int64_t games) {
  double ladders = 0;
  for (int rows = 0; rows <= slot.city->game->AllTiersCount(); ++rows) {
    const SlotStatistics result = DrawLadders(slot, rows, games);
    fmt::print("{:<24}{:>10}{:>9.3f}x{:>9.3f}x{:>9.2f}x{:>9}x\n",
               fmt::format("  {} rows risked", rows), "", result.Return(), result.StandardError(),
               result.Spread(), result.largestWin.Multiplier());
    ladders += result.Return() / (slot.city->game->AllTiersCount() + 1);
  }
  const auto general = BaseSettingsManager::Get<GeneralSlotSettings>();
  fmt::print("{:<24}{:>10}{:>10}{:>10}{:>10}{:>10}{:>10}\n", "  spins with the glass", "promised",
             "returned", "error", "hit rate", "wins", "coins");
  for (const BrainFeatureSetup& setup : slot.city->game->Settings.BrainFeatureSetups) {
    const BrainSettings& brain = *general->GetBrain(setup.BrainArchetypeID);
    const CollectingReturn result = SpinWithCoins(slot, brain, games * 10);
    fmt::print("{:<24}{:>9}%{:>9.2f}%{:>9.2f}%{:>9.1f}%{:>9.2f}%{:>9.2f}%\n",
               "  " + setup.BrainArchetypeID.ToText(), brain.RTP.Percent,
               (result.wins.Return() + result.coins * ladders) * 100,
               result.wins.StandardError() * 100, result.wins.HitRate() * 100,
               result.wins.Return() * 100, result.coins * 100);
  }
}

void RideSlot(const std::string& name, std::int64_t rides, int seed) {
  BrainService::Reset(seed);
  HeadlessGame game;
  HeadlessSlot slot(game, name);
  if (slot.city->game) return FillGlass(slot, rides);
  const auto module = slot.services->Get<FeatureSlotModule>();
  if (!module) return;
  const FeatureGameSettings& feature = module->Context()->FeatureSettings();
  const SlotStatistics result = DrawRides(slot, rides, RideStart::Lost);
  // Who buys a ride also gets what its first spin wins.
  const double bought = DrawRides(slot, rides, RideStart::Any).Return();
  fmt::print("{:<24}{:>9.2f}x{:>9.2f}x{:>9.2f}x{:>9.2f}x{:>9}x{:>9.2f}%\n", name,
             feature.BrainFeatureSetups.at(0).AVGFeatureWin.Multiplier(), result.Return(),
             result.StandardError(), result.Spread(), result.largestWin.Multiplier(),
             100 * bought / feature.BuyFeatureCostBetMultiplier.Multiplier());
}

void RideSlots(std::int64_t rides, int seed, const std::string& onlySlot) {
  fmt::print("{:<24}{:>10}{:>10}{:>10}{:>10}{:>10}{:>10}\n", "rides win", "promised", "average",
             "error", "spread", "largest", "bought");
  // Each game loads the settings anew.
  std::vector<std::string> names;
  for (const auto& slot : BaseSettingsManager::GetAll<SlotSettings>()) {
    if (onlySlot.empty() || slot->GetName() == onlySlot) names.push_back(slot->GetName());
  }
  for (const std::string& name : names) RideSlot(name, rides, seed);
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
        "usage: velmora_prototypes FOLDER [SEED] | --spin MILLIONS [SEED] | --ride MILLIONS [SEED "
        "[SLOT]] | --chances");
  }
  const int seed = argc > seedPlace ? std::atoi(argv[seedPlace]) : 1;
  velmora::BaseSettingsManager::LoadSetting();
  if (!isSimulation && mode != "--chances") velmora::CheckFiles();
  if (mode == "--ride") {
    velmora::RideSlots(spins, seed, argc > 4 ? argv[4] : "");
    engine::StopThreadPool();
    return 0;
  }
  for (const auto& slot : velmora::BaseSettingsManager::GetAll<velmora::SlotSettings>()) {
    if (mode == "--spin") {
      velmora::SpinSlot(*slot, spins, seed);
    } else if (mode == "--chances") {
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
