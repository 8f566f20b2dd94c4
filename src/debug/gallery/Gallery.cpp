#include "debug/gallery/Gallery.h"

#include <array>

#include "engine/motion/NodeTweens.h"
#include "engine/scene/EventList.h"
#include "engine/task/Waits.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/LoopedAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/RunningAnimation.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/animation/TweenSequenceAnimationCommand.h"
#include "framework/settings/SettingsManager.h"
#include "framework/time/TimeScaler.h"
#include "services/screens/PlainScreens.h"

namespace velmora {

using engine::Make;
using engine::Ref;
using engine::Task;

ENGINE_DESCRIBE(Gallery) { ScreenHolder::DescribeTo(fields); }
ENGINE_DESCRIBE(GalleryScreen) { Screen::DescribeTo(fields); }
ENGINE_DESCRIBE(GalleryOfferwall) {}
ENGINE_DESCRIBE(GalleryPopup) { Screen::DescribeTo(fields); }
ENGINE_DESCRIBE(GalleryDownload) { fields.Add("Badges", m_Badges); }
ENGINE_DESCRIBE(SlowWidget) {}

ENGINE_OPERATION(GalleryScreen, ShowMessage);
ENGINE_OPERATION(GalleryScreen, ShowQuestion);
ENGINE_OPERATION(GalleryScreen, ShowSlowOne);
ENGINE_OPERATION(GalleryScreen, ShowCredits);
ENGINE_OPERATION(GalleryScreen, ShowOffline);
ENGINE_OPERATION(GalleryScreen, ChangeSpeed);
ENGINE_OPERATION(GalleryScreen, PlayOrSkipParade);
ENGINE_OPERATION(GalleryDownload, Succeed);
ENGINE_OPERATION(GalleryDownload, Fail);

void Gallery::OnStart() {
  BaseSettingsManager::LoadSetting();
  m_Context->SetServiceLocator(m_Services);
  m_Services->Register(Make<GalleryOfferwall>());
  const std::vector<ScreenLoader::Source> sources = {Ref<IScreenSettingsAssetBundleLoader>(*this)};
  Initialize(Ref<IContext>(m_Context), Make<ScreenLoader>(sources));
  Show(GalleryScreen::ID);
}

void Gallery::OnFrame() {
  OnUpdate();
  m_Audio->OnUpdate();
}

Gallery::~Gallery() { BaseSettingsManager::Unload(); }

std::string Gallery::GetScreenAsset(ScreenType, const std::string& prefabKey) {
  return "gallery/" + (prefabKey.empty() ? "screen" : prefabKey);
}

void GalleryScreen::ShowMessage() {
  GetScreenHolder()->Show(GalleryPopup::ID.WithPrefabKey("message"));
}
void GalleryScreen::ShowQuestion() {
  GetScreenHolder()->Show(ExitScreen::ID.WithPrefabKey("question"));
}

void GalleryScreen::ShowSlowOne() {
  GetScreenHolder()->Show(GalleryPopup::ID.WithPrefabKey("slow"));
}

void GalleryScreen::ShowCredits() {
  GetScreenHolder()->Show(OfferwallRewardScreen::ID.WithPrefabKey("credits"));
}

Task<> GalleryScreen::ShowOfflineScreens() {
  const Ref<IScreenHolder> holder = GetScreenHolder();
  co_await holder->Show(NoInternetScreen::ID.WithPrefabKey("no-internet")).WaitForHide();
  co_await holder->Show(RestartScreen::ID.WithPrefabKey("restart")).WaitForHide();
  co_await GetNode().FindInChildren<NoInternetDialog>()->Show();
}

void GalleryScreen::ChangeSpeed() {
  constexpr std::array kSpeeds = {1.0f, 0.2f, 3.0f};
  m_Speed = (m_Speed + 1) % kSpeeds.size();
  TimeScaler::SetTimeScaleDebug(kSpeeds[m_Speed]);
}

void GalleryScreen::PlayOrSkipParade() {
  if (m_Parade && !m_Parade->Finished()) return m_Parade->ForceComplete();
  AnimationCommands appear, hop;
  for (const auto& picture : GetNode().FindChild("Sections/Row/Animations/Parade")->GetChildren()) {
    picture->SetScale(0);
    appear.push_back(Make<PlayAudioActionAnimationCommand>(AudioActionSettingsId("pop")));
    appear.push_back(Make<TweenSequenceAnimationCommand>(
        TweenScale(*picture, 1.f, {0.3f, engine::Ease::OutBack})));
    hop.push_back(Make<CallbackCommand>(*picture, [&picture = *picture] {
      TweenAngle(picture, 20, {.duration = 0.15f, .cycles = 2, .mode = engine::CycleMode::Yoyo});
    }));
  }
  hop.push_back(Make<DelayAnimationCommand>(0.4));
  appear.push_back(Make<LoopedAnimationCommand>(Make<ParallelAnimationCommand>(hop), 3));
  appear.push_back(Make<PlayAudioActionAnimationCommand>(AudioActionSettingsId("complete")));
  m_Parade = RunningAnimation::Play(Make<SequenceAnimationCommand>(appear));
}

void GalleryDownload::Succeed() {
  m_Downloads->SimulateLongDownloads();
  m_Badges->AnimateDownload(m_Downloads->DownloadAssetPack("Gallery", nullptr));
}

void GalleryDownload::Fail() {
  m_Downloads->SimulateFail(AssetDeliveryErrorCode::NetworkError);
  m_Badges->AnimateDownload(m_Downloads->DownloadAssetPack("Gallery", nullptr));
}

Task<> SlowWidget::InitializeAsync() { return engine::Delay(2); }

}  // namespace velmora
