#include "hub/MainSceneCommandService.h"

#include "economy/levels/ClaimLevelUpRewardsCommand.h"
#include "framework/time/ServerTimeService.h"
#include "hub/HubMenuScreen.h"
#include "hub/SlotsNoInternerCommand.h"
#include "services/AppCommandCategories.h"
#include "services/ChannelId.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using Categories = AppCommandCategories;

MainSceneCommandService::MainSceneCommandService(ContextInitializers context)
    : CommandServiceBase(engine::Make<CommandInitializer>(std::move(context))) {}

MainSceneCommandService::~MainSceneCommandService() {
  for (engine::Connection& connection : m_Connections) connection.Disconnect();
}

void MainSceneCommandService::OnStart() {
  CommandServiceBase::OnStart();
  using Slot = SlotChannelChannelId;
  Process(Categories::NoInternetPopup, ServerTimeService::NO_INTERNET_AVAILABLE);
  Process(Categories::AppResumed, ChannelId::ON_APP_RESUME);
  Process(Categories::EnterSlot, ChannelId::ON_SLOT_ENTER);
  Process(Categories::LeaveSlot, ChannelId::ON_SLOT_LEFT);
  Process(Categories::SlotIdleStateEntered, Slot::Input::IDLE_STATE_ENTERED);
  Process(Categories::SlotSpinFinishedStateEntered, Slot::Input::SPIN_FINISHED_STATE_ENTERED);
  Process(Categories::SlotSpinAfterClaimAnimation, Slot::LifeCycle::AFTER_CLAIM_ANIMATION);
  Process(Categories::InsufficientCoins, CurrencyMessagesChannelId::INSUFFICIENT_COINS_ACTION);
  Process(Categories::InsufficientCoins, CurrencyMessagesChannelId::UNDER_BET_ACTION);
  Process(Categories::OnLevelUp, LevelMessagesChannelId::LEVEL_UP);
  Messages().Subscribe(Slot::Output::HIGH_WIN_DONE, *this, &MainSceneCommandService::OnHighWinDone);
}

void MainSceneCommandService::InitializeCommands() {
  CommandServiceBase::InitializeCommands();
  m_CommandsAwaiter->SetCommandProcessor(m_CommandProcessor);
}

void MainSceneCommandService::RegisterCommands(CommandProcessor& processor, RuntimeDataChannel&) {
  processor.RegisterCommand(engine::Make<SlotsNoInternerCommand>(
      9300, std::vector{Categories::NoInternetPopup, Categories::EnterToMainScreen}));
  const auto levelUp = engine::Make<ClaimLevelUpRewardsCommand>(
      500, std::vector{Categories::SlotSpinFinishedStateEntered});
  levelUp->AsRepeatable().When(engine::Make<BigLevelUpWaitingForClaimCondition>(true));
  processor.RegisterCommand(levelUp);
}

void MainSceneCommandService::OnScreenChanged(ScreenType fromScreen, ScreenType toScreen) {
  if (toScreen != HubMenuScreen::ID) return;
  if (!fromScreen) m_CommandProcessor->Process(Categories::FirstEnterToMainScreen);
  m_CommandProcessor->Process(Categories::EnterToMainScreen);
}

void MainSceneCommandService::OnMainScreenResume() {
  m_CommandProcessor->Process(Categories::EnterMainScreenFromGame);
}

void MainSceneCommandService::OnHighWinDone(SlotWinType winType) {
  constexpr HashString kCategories[] = {Categories::BigWinDone, Categories::HugeWinDone,
                                        Categories::MegaWinDone, Categories::EpicWinDone,
                                        Categories::UltraWinDone};
  if (!IsHighWin(winType)) return;
  m_CommandProcessor->Process(kCategories[int(winType) - int(SlotWinType::BigWin)]);
}

}  // namespace velmora
