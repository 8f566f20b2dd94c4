#include "hub/MainSceneCommandService.h"

#include "framework/time/ServerTimeService.h"
#include "hub/HubMenuScreen.h"
#include "hub/SlotsNoInternerCommand.h"
#include "services/AppCommandCategories.h"
#include "slots/runtime/levels/ClaimLevelUpRewardsCommand.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using Categories = AppCommandCategories;

MainSceneCommandService::MainSceneCommandService(ContextInitializers context)
    : CommandServiceBase(engine::Make<CommandInitializer>(std::move(context))) {}

void MainSceneCommandService::OnStart() {
  CommandServiceBase::OnStart();
  Messages().Subscribe(ServerTimeService::NO_INTERNET_AVAILABLE, *this,
                       &MainSceneCommandService::OnNoInternet);
  Messages().Subscribe(SlotChannelChannelId::Input::SPIN_FINISHED_STATE_ENTERED, *this,
                       &MainSceneCommandService::OnSlotSpinFinished);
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

void MainSceneCommandService::OnNoInternet() {
  m_CommandProcessor->Process(Categories::NoInternetPopup);
}

void MainSceneCommandService::OnSlotSpinFinished() {
  m_CommandProcessor->Process(Categories::SlotSpinFinishedStateEntered);
}

}  // namespace velmora
