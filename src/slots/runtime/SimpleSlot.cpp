/*
 * Assembles a slot from its settings, drives its state machine frame by frame and keeps the lists
 * of those who take part in its spins. CreateSlot gathers the modules and the seats, and the
 * constructor builds the graph of states and lets the modules add to it. RegisterDependencies
 * comes next, then Initialize, which fetches the services that Start and the spins rely on.
 * OnUpdate then runs until it returns false. An exception thrown by a state is stored there and
 * waits for ProcessExceptions.
 */
#include "slots/runtime/SimpleSlot.h"

#include "framework/services/Locator.h"
#include "slots/outcome/SlotComponentLocator.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/analytics/SlotVisitReport.h"
#include "slots/runtime/SlotDebugSpins.h"
#include "slots/runtime/states/CleanupSlotState.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

// Bounds the loop in OnUpdate, so that states leading to each other without waiting cannot hold up
// a frame for ever. Of a chain of ten such states, eight passes are made in this frame and the
// rest in the next.
constexpr int kMostStatesAFrame = 8;

}  // namespace

// The text is put together here, so the state need not outlive the exception. Without a state the
// class name stays empty.
SlotException::SlotException(const IState* state, const std::exception& error)
    : std::runtime_error(fmt::format("SLOT EXCEPTION: {} {}",
                                     state ? engine::ClassName(*state) : "", error.what())) {}

std::shared_ptr<SimpleSlot> SlotSettings::CreateSlot() const {
  auto components = CreateComponentLocator();
  SimpleSlot::Modules modules;
  for (const SlotModuleSetting* module : Modules->GetAll()) {
    modules.push_back(module->CreateModule(*this));
  }
  // The seats are looked up while the local pointer still holds the components; below it is moved
  // into the slot.
  SlotSeats seats{components->GetComponent<ISlotWinListProvider>(WinListProviderID),
                  components->GetComponent<ISlotWinMultiplierSelector>(MultiplierSelectorID),
                  components->GetComponent<ISlotPrototypeProvider>(PrototypeProviderID),
                  components->GetComponent<IWinProcessor>(WinProcessorID)};
  // A missing seat ends the creation before there is a slot, because spins use all four seats
  // without checking them.
  if (!seats.winListProvider || !seats.multiplierSelector || !seats.prototypeProvider ||
      !seats.winProcessor) {
    throw std::runtime_error(
        Path() +
        ": Main Slot dependencies are not registered in the context. Please register them before "
        "calling RegisterDependencies.");
  }
  return engine::Make<SimpleSlot>(*this, std::move(components), std::move(modules),
                                  std::move(seats));
}

SimpleSlot::SimpleSlot(const SlotSettings& settings,
                       std::shared_ptr<SlotComponentLocator> components, Modules modules,
                       SlotSeats seats)
    : m_SlotSettings(settings),
      m_ComponentLocator(std::move(components)),
      m_SlotModules(std::move(modules)),
      m_Seats(std::move(seats)),
      m_DebugSpins(engine::Make<SlotDebugSpins>(*this, settings)),
      m_Report(engine::Make<SlotVisitReport>()) {
  // The base graph must stand before Setup hands the state machine to the modules. Components are
  // located in a second loop, when every module has been set up.
  BuildBaseGraph();
  for (const auto& module : m_SlotModules) module->Setup(*this, m_StateMachine);
  for (const auto& module : m_SlotModules) {
    auto* locator = dynamic_cast<ISlotComponentLocator*>(module.get());
    if (locator) locator->LocateComponents(*m_ComponentLocator);
  }
}

void SimpleSlot::RegisterDependencies(IDependencyManager& manager) {
  const auto add = [&](const auto& item) {
    manager.Register(std::dynamic_pointer_cast<engine::Object>(item));
  };
  add(m_ComponentLocator);
  for (const auto& component : m_ComponentLocator->SlotComponents()) add(component);
  for (const auto& module : m_SlotModules) module->RegisterDependencies(manager);
  for (const auto& state : m_StateMachine.GetTransitionRegisteredStates()) add(state);
  add(m_Settlement);
  add(m_DebugSpins);
  add(m_Report);
}

void SimpleSlot::Initialize(engine::Ref<SimpleSlotContext> context) {
  m_BetsService = context->Services().Get<PlayerBetsService>();
  m_BoosterService = context->Services().Get<BoosterService>();
  // The move comes last, since both services are fetched through the parameter.
  m_SlotContext = std::move(context);
  m_BetsService->Register(*this);
}

void SimpleSlot::DeInitialize() {
  // What is owed is paid first, before the modules are torn down and the slot stops listening to
  // the bets.
  Settle();
  for (const auto& module : m_SlotModules) module->TearDown(*this, m_StateMachine);
  m_BetsService->UnRegister(*this);
}

void SimpleSlot::Start() {
  // OnBetChanged brings later changes; the bet in force on entry has to be fetched.
  m_SlotContext->SetCurrentBet(m_BetsService->CurrentBet());
  m_SpinListeners.Add(*m_Report);
  m_Report->Start();
  OnUpdate(0);
}

void SimpleSlot::Finish() { m_Report->Finish(); }

bool SimpleSlot::OnUpdate(float deltaTime) {
  // States that have nothing to wait for take no time: the slot is idle in the frame in which the
  // reels of a lost spin come to rest.
  bool goesOn = true;
  for (int i = 0; i < kMostStatesAFrame && goesOn; ++i) {
    const IState* const before = m_StateMachine.CurrentState().get();
    try {
      // Only the first pass gets the frame's time. With 0.016 s and three passes the states see
      // 0.016, 0 and 0, so no time counts twice.
      m_StateMachine.OnUpdate(std::exchange(deltaTime, 0.0f));
    } catch (const std::exception& error) {
      // The frame survives the error. If the state has not changed either, the loop ends below,
      // and the same state is tried again only in the next frame.
      LogSlotException({m_StateMachine.CurrentState().get(), error});
    }
    const IState* const now = m_StateMachine.CurrentState().get();
    goesOn = now != before && !dynamic_cast<const IdleSlotState*>(now);
  }
  return !dynamic_cast<const CleanupSlotState*>(m_StateMachine.CurrentState().get());
}

bool SimpleSlot::IsAsyncBusy() const {
  // A state that does not implement IIsAsyncBusy counts as not busy.
  const auto* state = dynamic_cast<const IIsAsyncBusy*>(m_StateMachine.CurrentState().get());
  return state && state->IsAsyncBusy();
}

void SimpleSlot::ProcessExceptions() {
  // The list is emptied before the loop, so each error is logged once and new ones gather for the
  // next call.
  for (const SlotException& error : std::exchange(m_Errors, {})) {
    engine::LogError("{}", error.what());
  }
  // Free spins go on, and are paid at their end.
  if (m_SlotContext->freeSpinSources.empty()) m_Settlement->SettleSpin();
}

void SimpleSlot::OnBetChanged(const CurrencyValue& newBet, bool) {
  // Stored during free spins too, though the context answers with the bet of their source until
  // they are over.
  m_SlotContext->SetCurrentBet(newBet);
}

void SimpleSlot::RegisterPreProcessor(engine::Ref<ISlotSpinPreProcessor> preProcessor) {
  m_SpinPreProcessors.Add(preProcessor);
}
void SimpleSlot::UnRegisterPreProcessor(engine::Ref<ISlotSpinPreProcessor> preProcessor) {
  m_SpinPreProcessors.Remove(preProcessor);
}
void SimpleSlot::RegisterPostProcessor(engine::Ref<ISlotSpinPostProcessor> postProcessor) {
  m_SpinPostProcessors.AddByPriority(
      postProcessor, [](const auto& each) { return each.SpinPostprocessPriority(); });
}
void SimpleSlot::UnRegisterPostProcessor(engine::Ref<ISlotSpinPostProcessor> postProcessor) {
  m_SpinPostProcessors.RemoveAfterNextCall(postProcessor);
}
void SimpleSlot::RegisterSpinListener(engine::Ref<ISlotSpinListeners> listener) {
  m_SpinListeners.Add(listener);
}
void SimpleSlot::UnRegisterSpinListener(engine::Ref<ISlotSpinListeners> listener) {
  m_SpinListeners.RemoveAfterNextCall(listener);
}
void SimpleSlot::RegisterFreeSpinSourceChangeListener(
    engine::Ref<IFreeSpinSourceChangeListener> listener) {
  m_FreeSpinSourceListeners.Add(listener);
}
void SimpleSlot::UnRegisterFreeSpinSourceChangeListener(
    engine::Ref<IFreeSpinSourceChangeListener> listener) {
  m_FreeSpinSourceListeners.Remove(listener);
}

void SimpleSlot::RegisterSpinResultProvider(engine::Ref<ISpinResultProvider> provider) {
  // The first provider keeps its place: another one is ignored without notice until the first
  // unregisters, so callers should ask CanRegisterSpinResultProvider before.
  if (CanRegisterSpinResultProvider()) m_CurrentSpinResultProvider = provider;
}
void SimpleSlot::UnRegisterSpinResultProvider(engine::Ref<ISpinResultProvider> provider) {
  // Only the provider in place can clear it; one that was turned away changes nothing here.
  if (m_CurrentSpinResultProvider == provider) m_CurrentSpinResultProvider = nullptr;
}

void SimpleSlot::DebugSymbolGrid(const SymbolGrid& grid) { m_DebugSpins->SpinGrid(grid); }

}  // namespace velmora
