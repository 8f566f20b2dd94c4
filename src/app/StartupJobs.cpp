#include "app/StartupJobs.h"

#include "app/SlotHubDataManager.h"
#include "economy/ShopUserData.h"
#include "engine/data/Preferences.h"
#include "engine/log/Log.h"
#include "engine/scene/SceneManager.h"
#include "engine/task/Waits.h"
#include "framework/cloud/GooglePlayGamesSingInService.h"
#include "framework/core/IBecomePayingUserListener.h"
#include "framework/core/StartupConfiguration.h"
#include "framework/core/WebHelper.h"
#include "framework/scenes/SceneService.h"
#include "framework/screens/IScreenHolder.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "hub/SlotsNoInternetScreen.h"
#include "platform/ICrashReporter.h"
#include "platform/IDevice.h"
#include "services/player/User.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {
constexpr const char* kVersionKey = "app_version";
constexpr int kFirstPingSeconds = 2;
constexpr int kPingSeconds = 4;
constexpr double kSecondsBetweenPings = 3;

Task<bool> IsOnline(int timeoutSeconds) {
  co_return (co_await PingWebsite(Startup().connectivityAddress, timeoutSeconds)).isReachable;
}

}  // namespace

AppVersionTrackingService::AppVersionTrackingService()
    : m_PreviousAppVersion(engine::PlayerPreferences().GetText(kVersionKey)) {
  const std::string version = Device()->AppVersion();
  m_AppUpdated = version != m_PreviousAppVersion;
  if (!m_AppUpdated) return;
  engine::PlayerPreferences().SetText(kVersionKey, version);
  engine::PlayerPreferences().Flush();
}

Task<> SlotsEnsureInternetConnectionJob::OnExecute() {
  const auto* found = m_DataChannel->TryRead<Ref<IScreenHolder>>();
  if (!found || !*found) co_return;
  const Ref<IScreenHolder> holder = *found;
  if (co_await IsOnline(kFirstPingSeconds)) co_return;
  co_await holder->Show(SlotsNoInternetScreen::ID).WaitForShow();
  bool isOnline = co_await IsOnline(kPingSeconds);
  while (!isOnline) {
    const Task<> pause = engine::Delay(kSecondsBetweenPings);
    isOnline = co_await IsOnline(kPingSeconds);
    co_await pause;
    if (!isOnline && !holder->GetOnStack<SlotsNoInternetScreen>()) {
      co_await holder->Show(SlotsNoInternetScreen::ID).WaitForShow();
    }
  }
  holder->Close(SlotsNoInternetScreen::ID);
}

Task<> InitialiseSignInJob::OnExecute() {
  const auto service = engine::Make<GooglePlayGamesSingInService>();
  const SignInResult result = co_await service->SingInAsync();
  if (result.successful) {
    m_DataChannel->Write(result);
  } else {
    engine::LogInfo("Not able to sign with {} {}", engine::EnumName(service->Type()), result.error);
  }
  m_ServiceManager->Register(service);
}

bool SlotsInitializeFirebaseRemoteConfigJob::IsFetchForced() const {
  const auto version = m_Context->Services().Get<AppVersionTrackingService>();
  return version && version->AppUpdated();
}

void SlotsInitializeFirebaseRemoteConfigJob::OnInitializationFailed(const std::exception& error) {
  CrashReporter()->Record(error);
}

Task<> InitialiseSlotsHubUserDataJob::OnExecute() {
  const auto modules = engine::Make<SlotHubDataManager>();
  const auto user = engine::Make<User>(modules, m_Context->Services().Get<IUserDataStorage>());
  m_ServiceManager->Register(user);
  co_await user->Load();
  m_Context->SetDataModules(modules);
}

Task<> SetupForPayingUserJob::OnExecute() {
  const auto shop = m_Context->UserData().Get<ShopUserData>();
  for (const auto& listener : m_Context->Services().GetAll<IBecomePayingUserListener>()) {
    if (shop->IsPayer) {
      listener->OnBecamePayer();
    } else {
      shop->becamePayer.Connect(*listener, &IBecomePayingUserListener::OnBecamePayer);
    }
  }
  return {};
}

Task<> LoadGameSceneJob::OnExecute() {
  const auto scenes = m_Context->Services().Get<SceneService>();
  const auto collection = m_Context->Settings().Get<SceneSettingsCollection>();
  if (auto* first = engine::Scenes().Find(collection->InitScene->SceneName)) {
    co_await scenes->AdoptScene(collection->InitScene, *first);
  }
  co_await scenes->LoadScene(collection->MainScene, LoadingType::Single)->WaitForSceneActivate();
}

}  // namespace velmora
