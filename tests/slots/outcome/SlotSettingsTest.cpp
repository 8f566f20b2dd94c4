#include "slots/outcome/SlotSettings.h"

#include <sstream>

#include "engine/data/Files.h"
#include "engine/data/JsonDocument.h"
#include "slots/outcome/brain/BrainService.h"
#include "slots/outcome/GameSettingsTest.h"
#include "slots/outcome/prototypes/PrototypeCollector.h"
#include "slots/outcome/prototypes/SlotStaticFilePrototypesProvider.h"
#include "slots/outcome/prototypes/StaticFilePrototypeStorageSettings.h"
#include "slots/outcome/SlotComponentLocator.h"
#include "slots/outcome/SlotSimulation.h"

namespace velmora {
namespace {

class SlotSettingsTest : public GameSettingsTest {};

TEST_F(SlotSettingsTest, EverySlotReturnsWhatItsArchetypesPromise) {
  for (const auto& slot : BaseSettingsManager::GetAll<SlotSettings>()) {
    // The others make each grid for the win that was drawn.
    if (!slot->Components->GetSettings<StaticFilePrototypeStorageSettings>()) continue;
    BrainService::Reset(7);
    const auto components = slot->CreateComponentLocator();
    const auto processor = components->GetComponent<IWinProcessor>(slot->WinProcessorID);
    const PrototypeFile grids = PrototypeCollector(slot->GridRules(), *processor, 1).Collect(0.03);
    EXPECT_THAT(FindWrongWins(grids, *processor), testing::IsEmpty());
    const auto prototypes = engine::Make<SlotStaticFilePrototypesProvider>(grids);
    for (const BrainSettings* brain : General().Brains->GetAll()) {
      SCOPED_TRACE(slot->GetName() + " " + brain->GetName());
      SlotSimulation simulation(prototypes, prototypes, processor, brain->BrainID, 3);
      const SlotStatistics result = simulation.Run(150000);
      const double promised = static_cast<double>(brain->RTP.Percent) / 100;
      EXPECT_NEAR(result.Return(), promised, 4 * result.StandardError());
      EXPECT_LT(result.StandardError(), 0.03);
      EXPECT_GT(result.HitRate(), 0.15);
    }
  }
}

TEST_F(SlotSettingsTest, OneSeedGivesOneFile) {
  const auto& slot = Setting<SlotSettings>("GoldenOrchard");
  const auto components = slot.CreateComponentLocator();
  const auto processor = components->GetComponent<IWinProcessor>(slot.WinProcessorID);
  const auto make = [&](int seed) {
    return PrototypeCollector(slot.GridRules(), *processor, seed).Collect(0.01).ToJson();
  };
  EXPECT_EQ(make(5), make(5));
  EXPECT_NE(make(5), make(6));
}

TEST_F(SlotSettingsTest, ComponentsAreFoundByTheirSettings) {
  const auto& slot = Setting<SlotSettings>("CrownJewels");
  const auto components = slot.CreateComponentLocator();
  EXPECT_EQ(components->SlotComponents().size(), 3u);
  EXPECT_TRUE(components->GetComponent<ISlotPrototypeProvider>(slot.PrototypeProviderID));
  EXPECT_THROW(components->GetComponent<IWinProcessor>(slot.PrototypeProviderID), std::bad_cast);
  EXPECT_FALSE(components->GetComponent<IWinProcessor>({}));
  EXPECT_NE(components->GetComponent<IWinProcessor>(slot.WinProcessorID),
            slot.CreateComponentLocator()->GetComponent<IWinProcessor>(slot.WinProcessorID));
  EXPECT_EQ(slot.GetSymbolIndex(slot.GetSymbolId(4)), 4);
  EXPECT_EQ(slot.GetSymbolIndex({}), -1);
}

// What the scene of a slot lists for testers, row by row.
TEST_F(SlotSettingsTest, GridsForTestersFitTheirSlots) {
  for (const auto& slot : BaseSettingsManager::GetAll<SlotSettings>()) {
    const std::string file = "content/scenes/" + slot->CodeName + ".json";
    SCOPED_TRACE(file);
    const engine::JsonDocument scene(engine::ReadText(engine::GameFolder() / file), file,
                                     engine::JsonUse::Content);
    const engine::JsonValue& game = scene.Root().Find("Children")->Entries().front();
    const auto* grids = game.Find("DebugPrototypesList.m_DebugPrototypes");
    if (!grids) continue;
    const SlotGridRules& rules = slot->GridRules();
    for (const engine::JsonValue& grid : grids->Entries()) {
      EXPECT_EQ(grid.Entries().size(), rules.height);
      for (const engine::JsonValue& row : grid.Entries()) {
        std::istringstream names{std::string(row.Text())};
        int width = 0;
        for (std::string name; names >> name; ++width) {
          EXPECT_EQ(std::ranges::count(rules.symbols, name, &SlotSymbolSettings::Name), 1) << name;
        }
        EXPECT_EQ(width, rules.width);
      }
    }
  }
}

}  // namespace
}  // namespace velmora
