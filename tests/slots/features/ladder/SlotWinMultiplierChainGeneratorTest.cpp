#include "slots/features/ladder/SlotWinMultiplierChainGenerator.h"

#include <gtest/gtest.h>

#include "framework/services/Locator.h"
#include "slots/outcome/evaluation/WinLinesWinProcessor.h"
#include "slots/outcome/prototypes/SlotStaticFilePrototypesProvider.h"
#include "slots/outcome/SlotComponentLocator.h"
#include "slots/outcome/TestSlot.h"
#include "slots/runtime/scripted/ScriptedWinSettings.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/ProcessWinSlotState.h"
#include "slots/runtime/TestRunningSlot.h"

namespace velmora {
namespace {

// Three cells; A, B, C and D in a row pay 1, 2, 3 and 4 times the bet.
class SlotWinMultiplierChainGeneratorTest : public testing::Test {
 protected:
  SlotWinMultiplierChainGeneratorTest() {
    PrototypeFile grids(3, 1);
    for (const int win : {0, 100, 200, 300, 400}) {
      const auto symbol = static_cast<std::int16_t>(win / 100);
      slot.Add(std::string(1, "XABCD"[symbol]), SymbolType::Classic, {{3, {win}}});
      grids.Add({win}, std::vector<std::int16_t>(3, symbol));
    }
    lines->WinLines = {{{0, 0, 0}}};
    sequence->MultiplierSequence = {{100}, {200}, {500}};
    settings->WinIntervals = {{{100}, {400}}, {{1000}, {2000}}, {{2500}, {3200}}};

    Add(engine::Make<SlotStaticFilePrototypesProvider>(grids), *storage,
        settings->BaseWinListProviderID);
    Add(engine::Make<WinLinesWinProcessor>(slot.rules, *lines), *lines, settings->WinProcessorID);
    Add(engine::Make<WinMultiplierSequenceProvider>(*sequence), *sequence,
        settings->MultiplierSequenceID);
    generator->LocateComponents(*components);
    services->Register(running);
    services->Register(winState);
    services->Register(idleState);
    context->SetServiceLocator(services);
    generator->InitializeAsync(context).Result();
    generator->OnStart();
  }

  void Add(std::shared_ptr<ISlotComponent> component, SlotComponentSettings& itsSettings,
           SlotComponentSettingsID& id) {
    itsSettings.SetGuid(engine::Guid::Random());
    id = SlotComponentSettingsID(itsSettings.GetGuid());
    components->RegisterComponent(std::move(component), id);
  }

  // The slot plays a spin with this result, whose win may fail to be shown.
  WinMultiplier Play(std::shared_ptr<SpinResult> result, bool fails) {
    running->result = result;
    for (const auto& listener : running->listeners) listener->OnSpin(*running, 0);
    if (!fails) winState->OnStateEntered.Emit();
    idleState->OnStateEntered.Emit();
    return result->winMultiplier;
  }

  TestSlot slot{3, 1};
  std::shared_ptr<SlotComponentSettings> storage = engine::Make<WinIntervalsPickerSettings>();
  std::shared_ptr<WinLinesProcessorSettings> lines = engine::Make<WinLinesProcessorSettings>();
  std::shared_ptr<WinMultiplierSequenceProviderSettings> sequence =
      engine::Make<WinMultiplierSequenceProviderSettings>();
  std::shared_ptr<SlotWinMultiplierChainGeneratorSettings> settings =
      engine::Make<SlotWinMultiplierChainGeneratorSettings>();
  std::shared_ptr<SlotComponentLocator> components = engine::Make<SlotComponentLocator>();
  std::shared_ptr<DependencyLocator> services = engine::Make<DependencyLocator>(nullptr);
  std::shared_ptr<TestRunningSlot> running = engine::Make<TestRunningSlot>();
  std::shared_ptr<ProcessWinSlotState> winState =
      engine::Make<ProcessWinSlotState>(*running, false);
  std::shared_ptr<IdleSlotState> idleState = engine::Make<IdleSlotState>(*running);
  std::shared_ptr<AppContext> context = engine::Make<AppContext>();
  std::shared_ptr<SlotWinMultiplierChainGenerator> generator =
      engine::Make<SlotWinMultiplierChainGenerator>(*settings, 1);
};

TEST_F(SlotWinMultiplierChainGeneratorTest, ALadderPaysAWinOfItsInterval) {
  EXPECT_EQ(generator->GetWinList(), (std::vector<WinMultiplier>{{0}, {250}, {1500}, {2850}}));
  WinLinesWinProcessor processor(slot.rules, *lines);
  for (int i = 0; i < 300; ++i) {
    const WinInterval interval = settings->WinIntervals[i % 3];
    // A spin that fails before its result stands begins no ladder, and climbs none.
    generator->GetPrototype(interval.Average());
    EXPECT_FALSE(running->provider);
    WinMultiplier total =
        Play(processor.ProcessWinnings(generator->GetPrototype(interval.Average())), i % 2 == 1);
    EXPECT_TRUE(total.IsWin());
    int steps = 1;
    for (; running->provider; ++steps) {
      EXPECT_EQ(running->Win().ComingWin().baseValue.Value, generator->ComingWin().Percent);
      ASSERT_TRUE(running->freeSpins->IsActive()) << "the player would pay for the next step";
      EXPECT_TRUE(generator->IsBlocked()) << "a popup could come between";
      running->freeSpins->Consume();
      running->provider->GetSpinResult();
      total += Play(running->provider->GetSpinResult(), i % 2 == 1);
    }
    EXPECT_EQ(running->Win().ComingWin().baseValue.Value, 0);
    EXPECT_FALSE(running->freeSpins && running->freeSpins->IsActive());
    EXPECT_FALSE(generator->IsBlocked());
    EXPECT_GE(steps, i % 3 + 1);
    // The steps come in whole bets.
    EXPECT_GE(total.Percent, interval.From.Percent - 100);
    EXPECT_LE(total.Percent, interval.To.Percent + 100);
  }
}

TEST_F(SlotWinMultiplierChainGeneratorTest, WhatHasNoIntervalIsPaidAtOnce) {
  EXPECT_EQ(generator->GetPrototype({300})->GetSymbol({0, 0}), 3);
  EXPECT_EQ(generator->GetPrototype({0})->GetSymbol({0, 0}), 0);
  EXPECT_FALSE(running->provider);
  running->provider =
      engine::Ref<ISpinResultProvider>(*generator);  // a feature game holds the spins
  EXPECT_EQ(generator->GetPrototype({250})->GetSymbol({0, 0}), 2);
  EXPECT_FALSE(generator->CanActivate(WinTypeFeatureGame()));
}

}  // namespace
}  // namespace velmora
