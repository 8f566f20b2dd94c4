#include "LogCapture.h"
#include "slots/cascade/ZorvathPrototypeProvider.h"
#include "slots/cascade/ZorvathWinProcessor.h"
#include "slots/outcome/GameSettingsTest.h"
#include "slots/outcome/SlotComponentLocator.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/outcome/SlotSimulation.h"

namespace velmora {
namespace {

// The cascades of Fire Mountain, whose symbols pay from eight on.
class CascadeTest : public GameSettingsTest {
 protected:
  CascadeTest() { SeedRandom::SeedFreshSeeds(1); }

  // A new provider, with the settings as they are.
  void Open() {
    components = slot.CreateComponentLocator();
    provider = components->GetComponent<ZorvathPrototypeProvider>(slot.PrototypeProviderID);
    processor = components->GetComponent<IWinProcessor>(slot.WinProcessorID);
  }
  std::shared_ptr<SpinResultSequence> Spin(WinMultiplier win, int scatters = 0,
                                           std::vector<WinMultiplier> bombs = {}) {
    return std::dynamic_pointer_cast<SpinResultSequence>(
        processor->ProcessWinnings(provider->GetPrototype(win, scatters, bombs)));
  }

  SlotSettings& slot = Setting<SlotSettings>("FireMountain");
  ZorvathPrototypeProviderSettings& settings =
      *slot.Components->GetSettings<ZorvathPrototypeProviderSettings>();
  const int scatter = slot.GetSymbolIndex(settings.ScatterSymbolID);
  const int bomb = slot.GetSymbolIndex(settings.BombSymbolID);
  std::shared_ptr<SlotComponentLocator> components;
  engine::Ref<ZorvathPrototypeProvider> provider;
  engine::Ref<IWinProcessor> processor;
};

// Carries out what leads from one grid to the next.
SymbolGrid Follow(const ChainedPrototype& grid) {
  SymbolGrid next = grid;
  for (const auto& item : grid.transformations.items) {
    if (const auto* clear = dynamic_cast<const ClearSymbolTransformation*>(item.get())) {
      next.SetSymbol(clear->coord, SymbolGrid::EMPTY_SYMBOL);
    }
  }
  const SymbolGrid cleared = next;
  for (const auto& item : grid.transformations.items) {
    const auto* move = dynamic_cast<const MoveSymbolsTransformation*>(item.get());
    const auto* insert = dynamic_cast<const InsertOverwriteSymbolTransformation*>(item.get());
    if (move) next.SetSymbol(move->endCoord, cleared.GetSymbol(move->startCoord));
    if (insert) next.SetSymbol(insert->endCoord, insert->symbolIndex);
  }
  return next;
}

TEST_F(CascadeTest, EveryWinOfTheListIsPaidGridByGrid) {
  for (const float comboChance : {0.0f, 0.2f, 1.0f}) {
    settings.SymbolComboChance = comboChance;
    Open();
    std::size_t mostGrids = 0;
    for (const WinMultiplier win : provider->GetWinList()) {
      SCOPED_TRACE(win.ToText());
      const auto spin = Spin(win, 3, {WinMultiplier{200}, WinMultiplier{500}});
      ASSERT_EQ(spin->winMultiplier, win * WinMultiplier{700});
      mostGrids = std::max(mostGrids, spin->sequence.size());

      auto grid = std::dynamic_pointer_cast<ChainedPrototype>(spin->grid);
      for (const auto& step : spin->sequence) {
        ASSERT_EQ(step->grid, grid);
        // Exactly what won vanishes.
        SymbolCoordinatesSet vanished;
        for (const auto& item : grid->transformations.items) {
          const auto* clear = dynamic_cast<const ClearSymbolTransformation*>(item.get());
          if (clear) vanished.Add(clear->coord);
        }
        ASSERT_EQ(vanished.size(), step->GetWinSymbolsCoordinates().size());
        for (const SymbolCoordinates cell : step->GetWinSymbolsCoordinates()) {
          ASSERT_TRUE(vanished.Contains(cell));
        }
        if (grid->nextPrototype) ASSERT_EQ(Follow(*grid), *grid->nextPrototype);
        grid = grid->nextPrototype;
      }
      ASSERT_FALSE(grid);

      const SymbolGrid& last = *spin->Last().grid;
      EXPECT_EQ(last.GetSymbolCoordinates(bomb).size(), 2u);
      SymbolCoordinatesSet reels = last.GetSymbolCoordinates(scatter);
      EXPECT_EQ(reels.size(), 3u);
      for (const SymbolCoordinates cell : last.GetSymbolCoordinates(scatter)) {
        reels.RemoveAllFromCylinder(cell.X);
      }
      EXPECT_TRUE(reels.empty()) << "two scatters on one reel";
    }
    EXPECT_EQ(mostGrids, comboChance == 1 ? 2u : 3u);
  }
}

TEST_F(CascadeTest, TheWinsReturnWhatEachArchetypePromises) {
  Open();
  for (const BrainSettings* brain : General().Brains->GetAll()) {
    SCOPED_TRACE(brain->GetName());
    const auto selector = engine::Make<BrainBasedRTPWinMultiplierSelector>(
        BrainBasedRTPWinMultiplierSelector::Options{
            .forcedBrain = brain->BrainID, .seed = 3, .winListProvider = provider});
    selector->Initialize(context);
    selector->OnStart();
    SlotStatistics result;
    for (int i = 0; i < 300000; ++i) result.Add(selector->GetSpinWinValue());
    EXPECT_NEAR(result.Return(), double(brain->RTP.Percent) / 100, 4 * result.StandardError());
    EXPECT_LT(result.StandardError(), 0.02);
    EXPECT_GT(result.HitRate(), 0.15);
  }
}

TEST_F(CascadeTest, ScattersPayOnceAndBombsMultiplyAll) {
  Open();
  const auto spin = Spin(WinMultiplier{250}, 4, {WinMultiplier{250}});
  EXPECT_EQ(spin->winMultiplier, WinMultiplier{(250 + 300) * 250 / 100});
  EXPECT_EQ(spin->Last().winMultiplier, WinMultiplier{300}) << "of the scatters alone";
  ASSERT_EQ(spin->winModifiers.size(), 1u);
  EXPECT_EQ(spin->winModifiers[0]->baseWin, WinMultiplier{550});

  const auto lost = Spin(WinMultiplier::ZERO, 2, {WinMultiplier{5000}});
  EXPECT_EQ(lost->sequence.size(), 1u);
  EXPECT_TRUE(lost->winModifiers.empty()) << "there is nothing to multiply";
  EXPECT_EQ(Spin(WinMultiplier{7}, 9)->winMultiplier, WinMultiplier::ZERO) << "no such win";
  EXPECT_EQ(Spin(WinMultiplier::ZERO, 9)->grid->GetSymbolCoordinates(scatter).size(), 6u)
      << "as many as there are reels";

  // What can't be shown isn't paid, and that is told.
  LogCapture log;
  const std::vector<WinMultiplier> tooMany(31, WinMultiplier::ONE);
  EXPECT_EQ(Spin(WinMultiplier{250}, 0, tooMany)->winMultiplier, WinMultiplier::ZERO);
  processor->ProcessWinnings(std::make_shared<SymbolGrid>(6, 5));
  EXPECT_THAT(log.Lines(),
              testing::ElementsAre(testing::HasSubstr("Grids: found no cascade that pays 2.50*"),
                                   "ZorvathWinProcessor: Prototype is not a ChainedPrototype!"));
}

}  // namespace
}  // namespace velmora
