#include "engine/data/Json.h"
#include "framework/app/VeylEventsHandler.h"
#include "LogCapture.h"
#include "slots/outcome/GameSettingsTest.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/conditions/ConditionSettings.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {
namespace {

class ConditionsTest : public GameSettingsTest {
 protected:
  ConditionsTest() {
    context->SetVeylEvents(engine::Make<VeylEventsHandler>());
    slot = engine::Make<SimpleSlotContext>(context, Setting<SlotSettings>("GoldenOrchard"));
    services->Register(player);
    slot->SetServiceLocator(services);
    moment.slotContext = engine::Ref<ISlotContext>(*slot);
    moment.reelsSpinPhaseTrackers = trackers;
  }

  // Symbols by name, each column from its lowest row up.
  void Show(std::vector<std::vector<const char*>> reels) {
    result->Reset(std::make_shared<SymbolGrid>(5, 3));
    for (int x = 0; x < static_cast<int>(reels.size()); ++x) {
      for (int y = 0; y < static_cast<int>(reels[x].size()); ++y) {
        result->grid->SetSymbol({x, y}, Setting<SlotSymbolSettings>(reels[x][y]).SymbolIndex);
      }
    }
    slot->SetCurrentSpin(
        std::make_shared<SpinData>(1, CurrencyValue{{}, 100}, result, SlotWinType::BigWin));
  }
  static std::shared_ptr<IAnimationCondition> Read(std::string json) {
    return engine::FromJson<std::shared_ptr<IAnimationCondition>>(std::move(json), "condition",
                                                                  engine::JsonUse::Content);
  }

  std::shared_ptr<SimpleSlotContext> slot;
  std::shared_ptr<DependencyLocator> services = engine::Make<DependencyLocator>(nullptr);
  std::shared_ptr<SpinResult> result = std::make_shared<SpinResult>();
  std::vector<ReelSpinPhasesTracker> trackers = std::vector<ReelSpinPhasesTracker>(5);
  SlotAnimationContext moment;
};

TEST_F(ConditionsTest, TellWhatHappensOnTheReels) {
  const std::pair<const char*, bool> cases[] = {
      {R"({"$type": "AnimationStateCondition", "Phase": "Spin"})", true},
      {R"({"$type": "AnimationStateCondition", "Phase": "Idle"})", false},
      {R"({"$type": "AnimationSpinPhaseCondition", "SpinPhase": "PrototypeStart"})", true},
      {R"({"$type": "AnimationWinTypeCondition", "WinType": "BigWin"})", true},
      {R"({"$type": "ReelIndexCondition", "Index": 1, "Compare": "GREAT"})", true},
      {R"({"$type": "CylinderSpinFinishedCondition", "Index": 0})", true},
      {R"({"$type": "CylinderSpinFinishedCondition", "Index": 1})", false},
      {R"({"$type": "CylinderSpinFinishedCondition", "Index": 5})", false},
      {R"({"$type": "SymbolTypeOccurenceCondition", "Type": 4, "Count": 3})", true},
      {R"({"$type": "SymbolTypeOccurenceCondition", "Type": 4, "Count": 4})", false},
      {R"({"$type": "SymbolTypeOccurenceCondition", "Type": 0, "Count": 5, "Compare": "EQUALS"})",
       true},
      {R"({"$type": "SymbolOccurenceCountCondition", "Symbol": "GO-Symbol-Cherry-----A",
           "Count": 1, "Compare": "EQUALS", "MaxCylinder": 2})",
       true},
      {R"({"$type": "OccurrenceOfSymbolCondition", "SymbolId": "GO-Symbol-Cherry-----A",
           "Compare": "EQUALS", "Count": 2})",
       true},
      {R"({"$type": "IsFeaturedSymbolCondition", "SymbolId": "GO-Symbol-Cherry-----A"})", false},
      {R"({"$type": "SymbolTypeOccurenceInReelCondition", "Type": 4, "Count": 2})", true},
      {R"({"$type": "SymbolTypeCountUntilCurrentCylinder", "Type": 4, "Count": 2})", false},
      {R"({"$type": "SymbolTypeOccurenceAtSpinPhaseCondidition", "Type": 4, "Count": 1,
           "Compare": "EQUALS"})",
       true},
      // Three bring the slot's free spins.
      {R"({"$type": "RelativeScatterSymbolCountForFeature", "DeltaCount": 0})", true},
      {R"({"$type": "RelativeScatterSymbolCountForFeature", "DeltaCount": 1})", false},
      {R"({"$type": "CompositeContextCondition", "ConditionType": "Or", "Conditions": []})", false},
      {R"({"$type": "CompositeContextCondition", "Conditions": [
           {"$type": "ReelIndexCondition", "Index": 2}, {"$type": "ReelNextToStopCondition"}]})",
       true}};
  trackers[0].SetPhase(SpinPhase::End);
  trackers[2].isReelNextToStop = true;
  moment.animationPhase = SlotAnimationPhase::Spin;
  const CylinderSlotAnimationContext reel(moment, 2, SpinPhase::PrototypeStart);
  for (const auto& [json, expected] : cases) {
    const auto condition = Read(json);
    Show({{"Scatter", "Cherry"}, {}, {"Scatter", "Scatter"}, {"Cherry"}});
    EXPECT_EQ(condition->IsTrue(reel), expected) << json;
  }
  // Before the first spin nothing is known of a result.
  slot->SetCurrentSpin(nullptr);
  for (const char* type : {"SymbolTypeOccurenceCondition", "SymbolOccurenceCountCondition",
                           "OccurrenceOfSymbolCondition", "SymbolTypeOccurenceInReelCondition",
                           "SlotWinDefinitionCountCondition", "AnimationWinTypeCondition"}) {
    EXPECT_FALSE(Read(fmt::format(R"({{"$type": "{}"}})", type))->IsTrue(reel)) << type;
  }
}

TEST_F(ConditionsTest, TellWhichWinsASymbolIsPartOf) {
  Show({{"Cherry"}, {"Wild"}, {"Cherry"}});
  result->winDefinitions = {{.winModificator = {200}, .winningSymbols = {{0, 0}, {1, 0}, {2, 0}}},
                            {.winModificator = {500}, .winningSymbols = {{0, 0}, {1, 0}}}};
  const auto doubled = Read(
      R"({"$type": "SymbolMultiplierCondition", "Multiplier": {"Percent": 200}, "Condition": "EQUALS"})");
  const auto withWild = Read(
      R"({"$type": "SymbolWithOtherSymbolOccurrencesInWinDefinitionCondition",
          "Symbols": ["GO-Symbol-Wild-------A"], "Count": 1})");
  const auto wins = Read(R"({"$type": "IsWinningSymbolCondition"})");
  const SymbolSlotAnimationContext any(moment, {0, 0}, result);
  const SymbolSlotAnimationContext first(moment, {0, 0}, result, &result->winDefinitions[0]);
  const SymbolSlotAnimationContext loser(moment, {3, 0}, result);
  EXPECT_FALSE(doubled->IsTrue(any));
  EXPECT_TRUE(doubled->IsTrue(first));
  EXPECT_TRUE(withWild->IsTrue(any));
  EXPECT_FALSE(withWild->IsTrue(loser));
  EXPECT_TRUE(wins->IsTrue(any));
  EXPECT_FALSE(wins->IsTrue(loser));

  const auto countsCherries = [&](bool winning) {
    return Read(fmt::format(R"({{"$type": "OccurrenceOfSymbolCondition", "Count": 2,
        "SymbolId": "GO-Symbol-Cherry-----A", "Compare": "EQUALS",
        "CheckIfPartOfWinDefinitions": true, "IsWinSymbol": {}}})",
                            winning))
        ->IsTrue(any);
  };
  EXPECT_TRUE(countsCherries(true));
  EXPECT_FALSE(countsCherries(false));

  SymbolSlotAnimationContext highlighted = loser, allWins = first;
  highlighted.isHighlighted = allWins.showsAllWins = true;
  EXPECT_TRUE(wins->IsTrue(highlighted));
  EXPECT_FALSE(doubled->IsTrue(allWins));
}

TEST_F(ConditionsTest, AreJoinedByTheirIds) {
  const auto holds = [&](const char* json) {
    return engine::FromJson<AggregatedConditionSetup>(json, "setup", engine::JsonUse::Content)
        .IsTrue(moment);
  };
  moment.animationPhase = SlotAnimationPhase::Idle;
  EXPECT_TRUE(holds("{}"));
  EXPECT_TRUE(holds(R"({"Condition": "When-Idle------------A"})"));
  EXPECT_FALSE(holds(R"({"Condition": {"Condition": "When-Idle------------A", "Value": false}})"));
  EXPECT_FALSE(holds(
      R"({"Multi": true, "Conditions": ["When-Idle------------A", "When-Spin------------A"]})"));
  EXPECT_FALSE(holds(R"({"Multi": true, "ConditionType": "Or"})"));
  // A question about a symbol says nothing of the whole slot.
  const LogCapture log;
  EXPECT_TRUE(holds(R"({"Condition": "When-SymbolWins------A"})"));
  EXPECT_THAT(log.Lines(),
              testing::ElementsAre(testing::HasSubstr("wrong context type SymbolWins")));
}

}  // namespace
}  // namespace velmora
