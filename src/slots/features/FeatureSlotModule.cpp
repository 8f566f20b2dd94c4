#include "slots/features/FeatureSlotModule.h"

#include "framework/services/Locator.h"
#include "slots/features/buying/BuyFeatureGameWidget.h"
#include "slots/outcome/brain/BrainService.h"
#include "slots/outcome/GeneralSlotSettings.h"
#include "slots/runtime/scripted/ScriptedWinSettings.h"
#include "slots/runtime/scripted/SlotUserData.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/WinlinesSlotStates.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "DEBUG\nSPIN";
constexpr int kDebugWins[] = {0, 5, 15, 100};  // bets

}  // namespace

void FeatureSlotModule::RegisterDependencies(IDependencyManager& manager) {
  manager.Register(m_FeatureContext);
  manager.Register(m_Purchase);
  manager.Register(shared_from_this());
}

void FeatureSlotModule::Setup(ISlot& slot, SlotStateMachine& machine) {
  m_Slot = slot;
  m_Purchase = engine::Make<FeatureGamePurchase>(*this);
  m_IdleState = machine.TryGetState<IdleSlotState>();
  m_WinlinesWithClaimState = machine.TryGetState<WinlinesWithClaimSlotState>();
  slot.RegisterPreProcessor(*this);
  // Before everybody else: what the game owes must be right first.
  slot.RegisterSpinListener(*this);
  if (auto* postProcessor = dynamic_cast<ISlotSpinPostProcessor*>(this)) {
    slot.RegisterPostProcessor(postProcessor);
  }
}

void FeatureSlotModule::GoOnFromIdle(SlotStateMachine& machine, std::shared_ptr<IState> to,
                                     std::function<bool()> isDue) {
  const auto idle = machine.TryGetState<IdleSlotState>();
  if (!idle) return;
  idle->AddDetour(isDue);
  machine.AddTransition(idle, std::move(to), std::move(isDue), SlotStateMachine::Place::First);
}

void FeatureSlotModule::TearDown(ISlot& slot, SlotStateMachine&) {
  slot.UnRegisterPreProcessor(*this);
  slot.UnRegisterSpinListener(*this);
  if (auto* postProcessor = dynamic_cast<ISlotSpinPostProcessor*>(this)) {
    slot.UnRegisterPostProcessor(postProcessor);
  }
}

engine::Task<> FeatureSlotModule::InitializeAsync(engine::Ref<ISlotContext> context) {
  ILocator& services = context->Services();
  m_Messages = services.Get<MessageBroker>();
  m_AnimationProvider = services.Get<ISlotAnimationsProvider>();
  m_GeneralSlotSettings = context->Settings().Get<GeneralSlotSettings>();
  m_SlotUserData = context->UserData().Get<SlotUserData>();
  m_PrototypeProvider = services.Get<ISlotPrototypeProvider>();
  m_WinListProvider = services.Get<ISlotWinListProvider>();
  m_WinProcessor = services.Get<IWinProcessor>();
  m_Report->Initialize(*context);
  m_FeatureContext->OnFeatureGameActivation.Connect(*this,
                                                    &FeatureSlotModule::OnFeatureGameActivation);
  m_FeatureContext->OnFeatureGameFinishClaim.Connect(*this,
                                                     &FeatureSlotModule::OnFeatureGameFinishClaim);
  return InitializeScreenComponents(services.Get<ISlotView>());
}

engine::Task<> FeatureSlotModule::InitializeScreenComponents(engine::Ref<ISlotView> slotView) {
  if (!m_Purchase->IsForSale()) co_return;
  const engine::Ref<ScreenWidget> popup = co_await slotView->InstantiateComponent(
      m_GeneralSlotSettings->BuyFeatureGamePopupAssetReference.Key(),
      SlotScreenPlacement::UnderTopAndBottomBar, false);
  const engine::Ref<ScreenWidget> toggle = co_await slotView->InstantiateComponent(
      m_GeneralSlotSettings->BuyFeatureGameToggleAssetReference.Key(),
      SlotScreenPlacement::BottomBuyFeatureGame, true);
  auto* sells = dynamic_cast<BuyFeatureGameWidget*>(popup.Get());
  auto* opens = dynamic_cast<BuyFeatureGameToggleWidget*>(toggle.Get());
  if (sells && opens) sells->Setup(*m_Purchase, *opens);
}

void FeatureSlotModule::DeInitialize() {
  m_Report->End();
  m_FeatureContext->OnFeatureGameActivation.Disconnect(*this,
                                                       &FeatureSlotModule::OnFeatureGameActivation);
  m_FeatureContext->OnFeatureGameFinishClaim.Disconnect(
      *this, &FeatureSlotModule::OnFeatureGameFinishClaim);
}

bool FeatureSlotModule::IsReadyToSpin() const {
  return m_IdleState && m_WinlinesWithClaimState &&
         (m_IdleState->IsReadyToSpin() || m_WinlinesWithClaimState->IsReadyToSpin());
}

bool FeatureSlotModule::CanStartFeatureGame() const {
  return m_Slot->CanRegisterSpinResultProvider() && IsReadyToSpin();
}

void FeatureSlotModule::StartFeatureGame() {
  if (!m_Slot->CanRegisterSpinResultProvider()) return;
  m_Slot->RegisterSpinResultProvider(*this);
  m_MakesResults = true;
}

void FeatureSlotModule::PreProcessSpin() {
  if (m_FeatureContext->GameActive() || !m_Slot->CanRegisterSpinResultProvider()) return;
  const bool isLucky = StartChancePercent() > m_Random.Value() * 100;
  if (std::exchange(m_WillStartFeatureGame, false) || isLucky) StartFeatureGame();
}

float FeatureSlotModule::StartChancePercent() const {
  for (const BrainFeatureSetup& setup : m_Settings.BrainFeatureSetups) {
    if (setup.BrainArchetypeID != BrainService::CurrentBrainID()) continue;
    return setup.FinalWinRatePercent(*m_GeneralSlotSettings);
  }
  return 0;
}

bool FeatureSlotModule::CanActivate(const WinTypeBase& winType) const {
  return winType.Kind() == SlotWinKind::FeatureGame && m_Slot->CanRegisterSpinResultProvider();
}

void FeatureSlotModule::Activate(const WinTypeBase& winType) {
  if (CanActivate(winType)) StartFeatureGame();
}

std::shared_ptr<SpinResult> FeatureSlotModule::GetFeatureStartSpinResult() {
  const auto win = std::exchange(m_DebugPreferredStartWin, std::nullopt);
  if (!win) return m_Slot->GetSpinResult();
  const WinMultiplier closest = GetClosestWinTo(m_WinListProvider->GetWinList(), *win);
  return m_WinProcessor->ProcessWinnings(m_PrototypeProvider->GetPrototype(closest));
}

void FeatureSlotModule::OnSpin(const ISlotRuntimeData& slotData, std::int64_t maxUnlockedBet) {
  if (!m_MakesResults) return;
  const ISpinData& spin = *slotData.CurrentSpin();
  m_FeatureContext->OnSpin(spin);
  slotData.Win().SetComingWin(m_FeatureContext->ComingWin(spin.Bet()));
  if (!m_FeatureContext->GameActive()) return;
  m_Report->AddSpin(spin.Bet().Value, maxUnlockedBet, m_SlotUserData->SpeedIndex());
}

void FeatureSlotModule::OnFeatureGameActivation(bool active, FeatureGameContext&) {
  if (!active) {
    m_MakesResults = false;
    m_Slot->UnRegisterSpinResultProvider(*this);
  }
  m_Slot->OnFeatureActive(active);
  if (active) m_Report->Start(m_Settings.AnalyticsSettings);
}

void FeatureSlotModule::DebugStartFeatureGame(std::optional<WinMultiplier> win) {
  m_DebugPreferredStartWin = win;
  m_WillStartFeatureGame = true;
  if (IsReadyToSpin()) m_Messages->Publish(SlotChannelChannelId::Input::SPIN);
}

// The slot then goes on to the end of the game, which pays what it has won so far.
void FeatureSlotModule::DebugSkipFeatureGame() {
  if (!m_FeatureContext->GameActive()) return;
  m_FeatureContext->DropRest();
  m_Slot->Data().Win().SetComingWin({});
}

void FeatureSlotModule::AddDebugButton(IDebugService& debugService, std::string_view name,
                                       std::function<void()> action) const {
  debugService.RegisterGenericKey(kDebugGroup, fmt::format("{}\n{}", m_Settings.GetName(), name),
                                  std::move(action));
}

void FeatureSlotModule::RegisterDebugCommands(IDebugService& debugService) {
  const auto add = [&](std::string_view name, std::function<void()> action) {
    AddDebugButton(debugService, name, std::move(action));
  };
  add("START", [this] { DebugStartFeatureGame(std::nullopt); });
  for (const int bets : kDebugWins) {
    add(fmt::format("WIN {}x", bets),
        [this, bets] { DebugStartFeatureGame(WinMultiplier{bets * 100}); });
  }
  add("SKIP", [this] { DebugSkipFeatureGame(); });
}

void FeatureSlotModule::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
