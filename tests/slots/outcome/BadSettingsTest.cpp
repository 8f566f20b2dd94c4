#include "LogCapture.h"
#include "slots/outcome/ChangedSettingsTest.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

class BadSettingsTest : public ChangedSettingsTest {
 protected:
  // Why the slot can't be opened; empty when it can.
  std::string Refusal(std::string_view slot) {
    try {
      const auto& settings = Setting<SlotSettings>(slot);
      settings.CreateComponentLocator();
      for (const auto* module : settings.Modules->GetAll()) module->CreateModule(settings);
    } catch (const std::exception& error) {
      return error.what();
    }
    return "";
  }
};

// The settings load, what is wrong is told with file, field and reason, and other slots open.
TEST_F(BadSettingsTest, AFaultIsToldAndTheGameGoesOn) {
  struct Case {
    const char* file;
    const char* good;  // null: the file is missing
    const char* bad;
    const char* told;
  };
  const Case cases[] = {
      {"HubGames/GoldenOrchard/Components/Lines", "[0, 1, 2, 1, 0]", "[0, 1, 3, 1, 0]",
       "GoldenOrchard/Components/Lines: WinLines[3].CylinderIndexes[2]: 3 is beyond the grid"},
      {"HubGames/GoldenOrchard/Components/Wins", "\"GoldenOrchard-Grids--A\"", "\"\"",
       "GoldenOrchard/Components/Wins: WinListSettingID: names no ISlotWinListProvider"},
      {"HubGames/GoldenOrchard/Components/Wins", "\"GoldenOrchard-Grids--A\"",
       "\"GoldenOrchard-Lines--A\"",
       "GoldenOrchard/Components/Wins: WinListSettingID: names no ISlotWinListProvider"},
      {"HubGames/GoldenOrchard", "\"x\": 5", "\"x\": 50000",
       "GoldenOrchard: SlotLayout: Size must be from 1 to 50"},
      {"HubGames/GoldenOrchard/Symbols/Lemon", nullptr, "",
       "GoldenOrchard/Symbols: a symbol is missing"},
      {"HubGames/FireMountain", "\"y\": 5", "\"y\": 8",
       "FireMountain/Symbols: too few symbols to fill a grid without a win"},
      {"HubGames/FireMountain/Components/Grids", "FM-Symbol-Bomb", "FM-Symbol-Bang",
       "FireMountain/Components/Grids: BombSymbolID: is no symbol"},
      {"HubGames/FireMountain/Components/Grids", "\"Items\"", "\"None\"",
       "FireMountain/Components/Grids: RandomNonWinScatterCount: the weights sum to nothing"},
      {"HubGames/DragonRiver/Modules/FreeSpins", "\"FreeSpins\": 12", "\"FreeSpins\": 10",
       "DragonRiver/Modules/FreeSpins: MultipliersPerRespin: must equal FreeSpins"},
      {"HubGames/DragonRiver/Modules/FreeSpins", "\"RespinCount\": 3", "\"RespinCount\": 4",
       "MultiplierSequenceID: is shorter than the longest ride of SpinConfig"},
      {"HubGames/DragonRiver/Modules/FreeSpins", "{\"Percent\": 0}", "{\"Percent\": 1000}",
       "SpinConfig: begins above the smallest win of a ride"},
      {"HubGames/DragonRiver/Symbols/Scatter", "\"Count\": 3", "\"Count\": 6",
       "FeatureStartSymbol: must pay from MinFeatureStartSymbolCount on"},
      {"HubGames/GoldenOrchard/Modules", nullptr, "",
       "HubGames/GoldenOrchard is left out: Not able to construct setting Modules"},
      {"GeneralSlotSettings/WinDivisions/MixedWins", "\"m_Weight\": 28", "\"m_Weight\": -28",
       "WinDivisions/MixedWins: WinDivision: a weight of Intervals is below 0"},
      {"GeneralSlotSettings/Brains/Calm", "Division-SmallWins---A", "",
       "Brains/Calm: WinDivisionID: names no win division"},
      {"GeneralSlotSettings/Brains/Calm", "Archetype-Calm", "Archetype-Lively-----A\", \"-\": \"",
       "Brains/Lively: BrainID: another brain has this archetype"},
      {"GeneralSlotSettings/BrainIntervals/Default", "Archetype-Calm-------A", "",
       "BrainIntervals/Default: BrainCounts: an archetype has no brain"},
      {"GeneralSlotSettings/BrainIntervals/Default", "\"BrainIntervals\"", "\"$\"",
       "BrainIntervals/Default: BrainIntervals: is empty"},
      {"GeneralSlotSettings/BrainIntervals/Default", "\"x\": 15", "\"x\": 150",
       "BrainIntervals[0].BrainCounts[0].Range: the range ends below its start"},
      {"GeneralSlotSettings/BrainIntervals", "Archetype-Newcomer---A", "",
       "GeneralSlotSettings/BrainIntervals: ForcedBrainID: has no brain"},
      {"GeneralSlotSettings/RoundingSettings", "\"RoundFactor\": 5}", "\"RoundFactor\": 0}",
       "ResourceRoundingTable[0]: RoundFactor must be above 0"},
      {"GeneralSlotSettings/ScriptedWins", "\"SpinCountSerializedCondition\"", "\"SpinCount\"",
       "ScriptedWins[0].Condition: there is no class SpinCount"},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.told);
    const std::filesystem::path file = File(test.file);
    if (test.good) {
      std::string text = engine::ReadFile(file);
      const std::size_t place = text.find(test.good);
      ASSERT_NE(place, std::string::npos);
      engine::WriteFile(file, text.replace(place, std::strlen(test.good), test.bad));
    } else {
      std::filesystem::remove(file);
    }

    LogCapture log;
    ASSERT_NO_THROW(Load());
    std::vector<std::string> told = log.Lines();
    const auto slots = BaseSettingsManager::GetAll<SlotSettings>();
    for (const auto& slot : slots) told.push_back(Refusal(slot->GetName()));
    EXPECT_THAT(told, testing::Contains(testing::HasSubstr(test.told)));
    EXPECT_EQ(Refusal("CrownJewels"), "");
    BaseSettingsManager::Unload();
    Restore();
  }
}

}  // namespace
}  // namespace velmora
