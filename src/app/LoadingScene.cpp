#include "app/LoadingScene.h"

#include <algorithm>
#include <cmath>

#include "app/ScreenSettings.h"
#include "engine/motion/NodeTweens.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "services/ChannelId.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {
constexpr float kFadeSeconds = 0.25f;
constexpr float kBarSpeed = 12;
}  // namespace

ENGINE_DESCRIBE(LoadingScreenHolder) {
  ScreenHolder::DescribeTo(fields);
  fields.Add("HolderSetup", m_HolderSetup);
}

void LoadingScreenHolder::Initialize(Ref<IContext> context) {
  std::vector<ScreenLoader::Source> sources;
  if (m_HolderSetup) sources.emplace_back(m_HolderSetup);
  ScreenHolder::Initialize(context, engine::Make<ScreenLoader>(std::move(sources)));
}

ENGINE_DESCRIBE(LoadingScene) {
  fields.Add("View", m_View);
  fields.Add("ProgressBar", m_ProgressBar);
  fields.Add("LoadingProgressText", m_LoadingProgressText);
  fields.Add("LoadingScreenHolder", m_LoadingScreenHolder);
  fields.Add("Downloads", m_AssetDeliveryLaunchPacksProgress);
  fields.Add("Cards", m_Cards);
  fields.Add("WayToLobby", m_WayToLobby);
}

void LoadingScene::RegisterDependencies(IDependencyManager& manager) {
  manager.Register(m_LoadingScreenHolder->shared_from_this());
}

void LoadingScene::OnAwake() {
  m_Pattern = m_LoadingProgressText->GetText();
  DarkenCards();
  ShowProgress();
}

Task<> LoadingScene::OnActivate(Ref<ITypeLocator> dataDelivery) {
  m_ProgressProvider = dataDelivery->Get<IJobQueueProgressInfo>();
  m_Progress = m_ShownProgress = 0;
  DarkenCards();
  m_View->SetAlpha(1);
  if (m_ProgressProvider) m_ProgressProvider->SetProgressInfo(Ref<IJobProgressInfo>(this));
  const auto channel = dataDelivery->Get<RuntimeDataChannel>();
  m_IsStart = bool(channel);
  if (m_IsStart) {
    channel->Write(Ref<IScreenHolder>(m_LoadingScreenHolder));
    channel->Write(m_AssetDeliveryLaunchPacksProgress);
  }
  m_LoadingScreenHolder->ShowBlankScreen();
  // The game starts with the same picture. Later it covers the scene that is left.
  if (m_IsStart) return {};
  m_View->SetAlpha(0);
  return engine::TweenAlpha(*m_View, 1, {kFadeSeconds});
}

Task<> LoadingScene::OnDeActivate() {
  if (m_ProgressProvider) m_ProgressProvider->SetProgressInfo(nullptr);
  m_Progress = 1;
  Messages().Publish(ChannelId::ON_LOADING_SCENE_DEACTIVATE);
  if (m_IsStart) return m_WayToLobby->PlayAsync();
  return engine::TweenAlpha(*m_View, 0, {kFadeSeconds});
}

void LoadingScene::OnFrame() {
  // Jobs end in leaps; the bar glides after them.
  const float part = std::min(kBarSpeed * engine::GameClock().DeltaTime(), 1.f);
  m_ShownProgress = engine::Lerp(m_ShownProgress, m_Progress, part);
  ShowProgress();
}

void LoadingScene::ShowProgress() {
  m_ProgressBar->SetFillAmount(m_ShownProgress);
  m_LoadingProgressText->SetText(engine::FormatText(m_Pattern, m_ShownProgress));
  const auto lit = size_t(std::nearbyint(m_ShownProgress * float(m_Cards.size())));
  for (; m_LitCards < lit; ++m_LitCards) m_Cards[m_LitCards]->SetUnlockedState();
}

void LoadingScene::DarkenCards() {
  m_LitCards = 0;
  for (const auto& card : m_Cards) card->SetLockedState();
}

}  // namespace velmora
