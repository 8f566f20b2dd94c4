#include "hub/popups/MainSceneCommandService.h"

#include <algorithm>

#include "economy/levels/GameUnlockingService.h"
#include "economy/offers/OfferFlow.h"
#include "economy/shop/PurchaseCommands.h"
#include "economy/shop/ShopScreen.h"
#include "engine/log/LogFailure.h"
#include "engine/motion/Sequence.h"
#include "framework/scenes/SceneService.h"
#include "framework/services/Locator.h"
#include "framework/time/ServerTimeService.h"
#include "framework/tutorials/TutorialService.h"
#include "hub/lobby/HubMenuScreen.h"
#include "hub/popups/IPopupRules.h"
#include "hub/popups/PopupRules.h"
#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"
#include "services/AppCommandCategories.h"
#include "services/ChannelId.h"
#include "slots/features/ISlotFeatureBlocker.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/screens/SimpleSlotScreen.h"

namespace velmora {

using Categories = AppCommandCategories;

namespace {
constexpr float kEntranceSeconds = 1.2f;  // the slots have flown to their places in the lobby
}

MainSceneCommandService::MainSceneCommandService(engine::Ref<SceneContext> context)
    : CommandServiceBase(
          engine::Make<CommandInitializer>(ContextInitializers::For<SceneContext>(context))),
      m_Context(context) {}

MainSceneCommandService::~MainSceneCommandService() {
  for (engine::Connection& connection : m_Connections) connection.Disconnect();
}

void MainSceneCommandService::OnStart() {
  CommandServiceBase::OnStart();
  using Slot = SlotChannelChannelId;
  // Nobody would see it behind the loading screen. The next check tells it again.
  m_Connections.push_back(
      Messages().Subscribe(ServerTimeService::NO_INTERNET_AVAILABLE,
                           [this, scenes = m_Context->Services().Get<ISceneService>()] {
                             if (!scenes->IsChanging())
                               m_CommandProcessor->Process(Categories::NoInternetPopup);
                           }));
  ProcessInSlot(Categories::AppResumed, ChannelId::ON_APP_RESUME);
  Process(Categories::EnterSlot, ChannelId::ON_SLOT_ENTER);
  Process(Categories::LeaveSlot, ChannelId::ON_SLOT_LEFT);
  Process(Categories::EnterCityBlueprints, ChannelId::ON_CITY_BLEUPRINTS_ENTER);
  ProcessInSlot(Categories::SlotIdleStateEntered, Slot::Input::IDLE_STATE_ENTERED);
  ProcessInSlot(Categories::SlotSpinFinishedStateEntered, Slot::Input::SPIN_FINISHED_STATE_ENTERED);
  ProcessInSlot(Categories::SlotSpinAfterClaimAnimation, Slot::LifeCycle::AFTER_CLAIM_ANIMATION);
  Process(Categories::InsufficientCoins, CurrencyMessagesChannelId::INSUFFICIENT_COINS_ACTION);
  Process(Categories::InsufficientCoins, CurrencyMessagesChannelId::UNDER_BET_ACTION);
  Process(Categories::JigsawPuzzleScreenShow, ChannelId::ON_META_SHOW_FROM_SLOT);
  Process(Categories::OnLevelUp, LevelMessagesChannelId::LEVEL_UP);
  Process(Categories::TutorialStarted, TutorialChannelId::STARTED);
  Process(Categories::TutorialStepStarted, TutorialChannelId::STEP_STARTED);
  Process(Categories::TutorialStepCompleted, TutorialChannelId::STEP_COMPLETED);
  Process(Categories::TutorialCompleted, TutorialChannelId::COMPLETED);
  Messages().Subscribe(LevelMessagesChannelId::LEVEL_UP, *this,
                       &MainSceneCommandService::OnLevelUp);
  Messages().Subscribe(Slot::Output::HIGH_WIN_DONE, *this, &MainSceneCommandService::OnHighWinDone);
  Messages().Subscribe(ChannelId::Shop::PRODUCT_PURCHASE, *this,
                       &MainSceneCommandService::ProcessPurchase);
  Messages().Subscribe(Slot::LifeCycle::ON_SLOT_ACTIVATE, *this,
                       &MainSceneCommandService::OnSlotActivated);
  m_Context->Services().Get<IPurchaser>()->UnprocessedPurchaseCame.Connect(
      *this, &MainSceneCommandService::OnLatePurchase);
}

void MainSceneCommandService::InitializeCommands() {
  CommandServiceBase::InitializeCommands();
  m_CommandsAwaiter->SetCommandProcessor(m_CommandProcessor);
}

void MainSceneCommandService::RegisterCommands(CommandProcessor& processor, RuntimeDataChannel&) {
  const auto add = [&](const auto& commands) {
    for (const auto& command : commands) processor.RegisterCommand(command);
  };
  add(MakePopupRules(m_Context->Settings()));
  for (const auto& more : m_Context->Services().GetAll<IPopupRules>()) {
    engine::LogFailure([&] { add(more->MakePopupRules()); }, "Some popups have no rules");
  }
}

void MainSceneCommandService::ProcessPurchase(ProductPurchaseCommandData data) {
  if (m_CommandProcessor->IsRunningOrScheduled<SlotShopProductPurchaseCommand>()) return;
  m_CommandProcessor->RegisterCommand(engine::Make<SlotShopProductPurchaseCommand>(
      10000, std::vector{Categories::ProductPurchase}, std::move(data)));
  m_CommandProcessor->Process(Categories::ProductPurchase);
}

// In a slot it waits until the player is back in the lobby.
void MainSceneCommandService::OnLatePurchase() {
  if (IsInLobby()) m_CommandProcessor->Process(Categories::StoreInitialised);
}

bool MainSceneCommandService::IsInLobby() const {
  if (m_Context->Services().Get<ISceneService>()->IsChanging()) return false;
  const auto holder = m_Context->Services().Get<IScreenHolderLocator>()->GetScreenHolder();
  return holder && holder->GetOnTop<HubMenuScreen>();
}

void MainSceneCommandService::OnScreenChanged(ScreenType fromScreen, ScreenType toScreen) {
  if (toScreen == SimpleSlotScreen::ID) ProcessInSlot(Categories::SlotFocus);
  if (toScreen == JigsawPuzzleMenuScreen::ID) {
    m_CommandProcessor->Process(Categories::JigsawPuzzleScreenShow);
  }
  if (toScreen != HubMenuScreen::ID) return;
  if (!fromScreen) {
    m_MustGreet = true;
    return OnFirstEnter(kEntranceSeconds);
  }
  Greet();
  m_CommandProcessor->Process(Categories::EnterToMainScreen);
  if (fromScreen == ShopScreen::ID) m_CommandProcessor->Process(Categories::LeaveShop);
}

// Who taps a slot at once is on the way there: a popup would open unseen in the lobby, and the slot
// would wait for it for ever.
void MainSceneCommandService::OnFirstEnter(float wait) {
  engine::Sequence(*this).Wait(wait).Chain([this] {
    if (m_Context->Services().Get<ISceneService>()->IsChanging()) return OnFirstEnter(0.1f);
    // Who is elsewhere already is greeted when he is back.
    if (!IsInLobby()) return;
    Greet();
    m_CommandProcessor->Process(Categories::EnterToMainScreen);
  });
}

void MainSceneCommandService::Greet() {
  if (!std::exchange(m_MustGreet, false)) return;
  m_CommandProcessor->Process(Categories::FirstEnterToMainScreen);
}

void MainSceneCommandService::OnMainScreenResume() {
  Greet();
  m_CommandProcessor->Process(Categories::EnterMainScreenFromGame);
}

void MainSceneCommandService::OnSlotActivated(engine::Ref<SimpleSlotContext> slot) {
  slot->Services().Get<ISlot>()->RegisterSpinListener(*this);
  m_Slot = std::move(slot);
}

void MainSceneCommandService::ProcessInSlot(const HashString& category) {
  if (m_Slot && ISlotFeatureBlocker::IsAnyBlocked(m_Slot->Services())) return;
  m_CommandProcessor->Process(category);
}

void MainSceneCommandService::OnSpin(const ISlotRuntimeData& slot, std::int64_t) {
  const ISpinData& spin = *slot.CurrentSpin();
  m_Context->Services().Get<OfferFlow>()->OnSpin(double(spin.Win().Value) /
                                                 double(spin.Bet().Value));
  ProcessInSlot(Categories::PaidSpin);
}

void MainSceneCommandService::OnLevelUp(const LevelUpEventHandler& levels) {
  const auto isNew = [&](const SlotUnlockDefinition& slot) {
    return slot.RequiredLevel > levels.PreviousLevel && slot.RequiredLevel <= levels.CurrentLevel;
  };
  const auto slots = m_Context->Settings().Get<SlotUnlockSettings>();
  if (std::ranges::any_of(slots->SlotUnlockDefinitions, isNew)) {
    m_Context->Services().Get<OfferFlow>()->OnInterruption();
  }
}

void MainSceneCommandService::OnHighWinDone(SlotWinType winType) {
  constexpr HashString kCategories[] = {Categories::BigWinDone, Categories::HugeWinDone,
                                        Categories::MegaWinDone, Categories::EpicWinDone,
                                        Categories::UltraWinDone};
  if (!IsHighWin(winType)) return;
  ProcessInSlot(kCategories[int(winType) - int(SlotWinType::BigWin)]);
}

}  // namespace velmora
