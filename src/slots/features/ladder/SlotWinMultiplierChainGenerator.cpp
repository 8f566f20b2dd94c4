#include "slots/features/ladder/SlotWinMultiplierChainGenerator.h"

#include "engine/log/Log.h"
#include "framework/random/ListExtensions.h"
#include "framework/services/Locator.h"
#include "slots/outcome/SlotComponentLocator.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/ProcessWinSlotState.h"
#include "slots/screens/SlotFreeSpinWidget.h"

namespace velmora {

ENGINE_DESCRIBE(SlotWinMultiplierChainGeneratorSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("BaseWinListProviderID", BaseWinListProviderID);
  fields.Add("WinProcessorID", WinProcessorID);
  fields.Add("MultiplierSequenceID", MultiplierSequenceID);
  fields.Add("SlotFreeSpinWidgetAssetReference", SlotFreeSpinWidgetAssetReference);
  fields.Add("SlotFreeSpinWidgetPlacement", SlotFreeSpinWidgetPlacement);
  fields.Add("ChainStrategy", ChainStrategy);
  fields.Add("WinIntervals", WinIntervals);
}

std::shared_ptr<ISlotComponent> SlotWinMultiplierChainGeneratorSettings::CreateComponent(
    const SlotSettings&) const {
  return engine::Make<SlotWinMultiplierChainGenerator>(*this);
}

void SlotWinMultiplierChainGenerator::LocateComponents(SlotComponentLocator& locator) {
  const SlotWinMultiplierChainGeneratorSettings& from = m_Settings;
  m_BaseWinListProvider = locator.Require<ISlotWinListProvider>(from.BaseWinListProviderID, from,
                                                                "BaseWinListProviderID");
  m_BasePrototypes = locator.Require<ISlotPrototypeProvider>(from.BaseWinListProviderID, from,
                                                             "BaseWinListProviderID");
  m_WinProcessor = locator.Require<IWinProcessor>(from.WinProcessorID, from, "WinProcessorID");
  m_Sequence = locator.Require<WinMultiplierSequenceProvider>(from.MultiplierSequenceID, from,
                                                              "MultiplierSequenceID");
  m_Sequence->SetCurrentMaximalIndex(static_cast<int>(m_Sequence->Multipliers().size()));
  ListWins();
}

// Known before anything starts: who draws the wins may start first.
void SlotWinMultiplierChainGenerator::ListWins() {
  for (const WinInterval& interval : m_Settings.WinIntervals) {
    if (!m_WinIntervals.emplace(interval.Average(), interval).second) {
      m_Settings.Refuse("WinIntervals", "two have the average " + interval.Average().ToText());
    }
  }
  if (!m_WinIntervals.contains(WinMultiplier::ZERO)) m_AllWinList.push_back(WinMultiplier::ZERO);
  for (const auto& [win, interval] : m_WinIntervals) m_AllWinList.push_back(win);
}

engine::Task<> SlotWinMultiplierChainGenerator::InitializeAsync(engine::Ref<IContext> context) {
  ILocator& services = context->Services();
  m_Slot = services.Get<ISlot>();
  m_Slot->RegisterSpinListener(*this);
  m_Settlement = services.Get<SpinSettlement>();
  m_Animations = services.Get<ISlotAnimationsProvider>();
  m_SpinHandle = services.Get<ISpinHandle>();
  if (const auto state = services.Get<ProcessWinSlotState>()) {
    state->OnStateEntered.Connect(*this, &SlotWinMultiplierChainGenerator::SetNewFreeSpin);
  }
  if (const auto state = services.Get<IdleSlotState>()) {
    state->OnStateEntered.Connect(*this, &SlotWinMultiplierChainGenerator::OnIdle);
    state->OnStateExited.Connect(*this, &SlotWinMultiplierChainGenerator::OnIdleLeft);
  }
  const auto view = services.Get<ISlotView>();
  const engine::AssetReference& prefab = m_Settings.SlotFreeSpinWidgetAssetReference;
  if (!view || !prefab.HasKey()) co_return;
  const auto widget = co_await view->InstantiateComponent(
      prefab.Key(), m_Settings.SlotFreeSpinWidgetPlacement, false);
  m_ExtraFreeSpinInfoWidget = dynamic_cast<SlotFreeSpinWidget*>(widget.Get());
}

void SlotWinMultiplierChainGenerator::DeInitialize() {
  if (m_Slot) m_Slot->UnRegisterSpinListener(*this);
}

void SlotWinMultiplierChainGenerator::OnStart() {
  std::vector<WinMultiplier> baseWins;
  std::ranges::copy_if(m_BaseWinListProvider->GetWinList(), std::back_inserter(baseWins),
                       &WinMultiplier::IsWin);
  m_WinChainGenerator.emplace(std::move(baseWins), m_Sequence->Multipliers());
}

std::shared_ptr<SymbolGrid> SlotWinMultiplierChainGenerator::GetPrototype(WinMultiplier win) {
  if (m_HasBegun) return m_BasePrototypes->GetPrototype(win);  // a tester wants to see it
  m_PrototypeStack.clear();
  m_Sequence->SetCurrentMultiplierIndex(0);
  const auto interval = m_WinIntervals.find(win);
  if (win == WinMultiplier::ZERO || (m_Slot && !m_Slot->CanRegisterSpinResultProvider())) {
    return m_BasePrototypes->GetPrototype(win);
  }
  // A win that was forced on the slot may stand for no interval: it is paid at once, and brings its
  // free spin like any other.
  const WinChain chain =
      interval == m_WinIntervals.end()
          ? WinChain{{{win, WinMultiplier::ONE}}, win}
          : m_WinChainGenerator->GetWinChain(interval->second.GetRandom(m_Random),
                                             {.strategy = m_Settings.ChainStrategy});
  if (chain.steps.empty()) {
    engine::LogError("NO CHAIN GENERATED! Log:\n");
    return m_BasePrototypes->GetPrototype(WinMultiplier::ZERO);
  }
  if (chain.steps.size() < m_Sequence->Multipliers().size()) {
    m_PrototypeStack.push_back(MakeResult(WinMultiplier::ZERO));
  }
  for (auto step = chain.steps.rbegin(); step != chain.steps.rend(); ++step) {
    m_PrototypeStack.push_back(MakeResult(step->win));
    m_PrototypeStack.back()->ApplyWinMultiplier(step->multiplier);
  }
  return PopLast(m_PrototypeStack)->grid;
}

std::shared_ptr<SpinResult> SlotWinMultiplierChainGenerator::MakeResult(WinMultiplier win) {
  return m_WinProcessor->ProcessWinnings(m_BasePrototypes->GetPrototype(win));
}

WinMultiplier SlotWinMultiplierChainGenerator::ComingWin() const {
  WinMultiplier win;
  for (const auto& step : m_PrototypeStack) win += step->winMultiplier;
  return win;
}

std::shared_ptr<SpinResult> SlotWinMultiplierChainGenerator::GetSpinResult() {
  return m_PrototypeStack.back();
}

void SlotWinMultiplierChainGenerator::OnSpin(const ISlotRuntimeData& slotData, std::int64_t) {
  if (m_PrototypeStack.empty()) return;
  if (std::exchange(m_HasBegun, true)) {
    m_PrototypeStack.pop_back();
    m_Sequence->SetCurrentMultiplierIndex(m_Sequence->CurrentIndex() + 1);
  } else {
    m_Slot->RegisterSpinResultProvider(*this);
  }
  const CurrencyValue bet = slotData.CurrentSpin()->Bet();
  // The lines show once, and the sum of the whole run grows. On the top of the ladder it stays.
  const bool goesOn = !m_PrototypeStack.empty();
  if (m_Animations && goesOn) {
    m_Animations->SetResultAnimationType(WinLinesAnimationType::SingleIteration);
  }
  slotData.Win().AddUpSpins(goesOn);
  CurrencyValue coming = CurrencyValue::Zero(bet.Currency);
  for (const auto& step : m_PrototypeStack) coming += bet * step->winMultiplier;
  slotData.Win().SetComingWin(coming);
  if (goesOn) return;
  m_HasBegun = false;
  m_Slot->UnRegisterSpinResultProvider(*this);
}

void SlotWinMultiplierChainGenerator::SetNewFreeSpin() {
  if (!m_HasBegun || IsActive()) return;
  m_BetValue = m_Slot->Data().CurrentBet();
  m_FreeSpinCount = 1;
  m_Slot->AddFreeSpinSource(*this);
  ShowFreeSpin(true);
}

void SlotWinMultiplierChainGenerator::ShowFreeSpin(bool active) {
  if (m_ExtraFreeSpinInfoWidget) {
    engine::Forget(m_ExtraFreeSpinInfoWidget->SetActive(active, false));
  }
}

void SlotWinMultiplierChainGenerator::OnIdle() {
  PayRest();
  SetNewFreeSpin();  // if a failure kept the win from being shown
  if (IsActive() && m_SpinHandle) m_SpinHandle->SetNextSpinAuto(true);
  if (!m_HasBegun) m_Sequence->SetCurrentMultiplierIndex(0);
}

// What the last run has won stands until then.
void SlotWinMultiplierChainGenerator::OnIdleLeft() {
  if (m_HasBegun) return;
  m_Slot->Data().Win().ShowOnTopOf({});
  m_Slot->Data().Win().ProcessCurrentWin();
}

// Each step is paid by itself. After a failure the slot keeps a win until its free spins are over.
void SlotWinMultiplierChainGenerator::PayRest() {
  if (!m_Settlement) return;
  IWinData& win = m_Slot->Data().Win();
  if ((win.TotalWin() + win.UnprocessedWin()).TotalValue().Value == 0) return;
  m_Settlement->PayWin();
  win.ClaimWin();
}

}  // namespace velmora
