#include "app/LoadingScene.h"

#include <algorithm>

#include "app/ScreenSettings.h"
#include "engine/text/Format.h"
#include "services/ChannelId.h"

namespace velmora {

using engine::Ref;
using engine::Task;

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
  fields.Add("ProgressBar", m_ProgressBar);
  fields.Add("LoadingProgressText", m_LoadingProgressText);
  fields.Add("LoadingScreenHolder", m_LoadingScreenHolder);
  fields.Add("Downloads", m_AssetDeliveryLaunchPacksProgress);
}

void LoadingScene::RegisterDependencies(IDependencyManager& manager) {
  manager.Register(m_LoadingScreenHolder->shared_from_this());
}

Task<> LoadingScene::OnActivate(Ref<ITypeLocator> dataDelivery) {
  m_ProgressProvider = dataDelivery->Get<IJobQueueProgressInfo>();
  if (m_Pattern.empty()) m_Pattern = m_LoadingProgressText->GetText();
  OnProgressChange(0);
  if (m_ProgressProvider) m_ProgressProvider->SetProgressInfo(Ref<IJobProgressInfo>(this));
  if (const auto channel = dataDelivery->Get<RuntimeDataChannel>()) {
    channel->Write(Ref<IScreenHolder>(m_LoadingScreenHolder));
    channel->Write(m_AssetDeliveryLaunchPacksProgress);
  }
  return {};
}

Task<> LoadingScene::OnDeActivate() {
  if (m_ProgressProvider) m_ProgressProvider->SetProgressInfo(nullptr);
  Messages().Publish(ChannelId::ON_LOADING_SCENE_DEACTIVATE);
  return {};
}

void LoadingScene::OnProgressChange(float progress) {
  const float shown = std::clamp(progress, 0.f, 1.f);
  m_ProgressBar->SetFillAmount(shown);
  m_LoadingProgressText->SetText(engine::FormatText(m_Pattern, shown));
}

}  // namespace velmora
