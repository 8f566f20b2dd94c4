#include "hub/MainSceneCommandService.h"

#include "framework/time/ServerTimeService.h"
#include "hub/HubMenuScreen.h"
#include "hub/SlotsNoInternerCommand.h"
#include "services/AppCommandCategories.h"

namespace velmora {

using Categories = AppCommandCategories;

MainSceneCommandService::MainSceneCommandService(ContextInitializers context)
    : CommandServiceBase(engine::Make<CommandInitializer>(std::move(context))) {}

void MainSceneCommandService::OnStart() {
  CommandServiceBase::OnStart();
  Messages().Subscribe(ServerTimeService::NO_INTERNET_AVAILABLE, *this,
                       &MainSceneCommandService::OnNoInternet);
}

void MainSceneCommandService::InitializeCommands() {
  CommandServiceBase::InitializeCommands();
  m_CommandsAwaiter->SetCommandProcessor(m_CommandProcessor);
}

void MainSceneCommandService::RegisterCommands(CommandProcessor& processor, RuntimeDataChannel&) {
  processor.RegisterCommand(engine::Make<SlotsNoInternerCommand>(
      9300, std::vector{Categories::NoInternetPopup, Categories::EnterToMainScreen}));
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

}  // namespace velmora
