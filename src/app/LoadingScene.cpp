#include "app/LoadingScene.h"

#include <algorithm>
#include <cmath>

#include "app/ScreenSettings.h"
#include "engine/canvas/LayoutPart.h"
#include "engine/motion/NodeTweens.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"
#include "hub/thumbnails/HubGameScroller.h"
#include "services/ads/AdBannerUtility.h"
#include "services/ChannelId.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {
constexpr float kFadeSeconds = 0.25f;
constexpr float kBarSpeed = 12;
constexpr float kFlightSeconds = 0.36f;

// Names the slot that an icon shows: "thumbnails/crown-jewels". A large picture's name begins so
// too.
std::string SlotOf(const IconLocker& icon) {
  for (const auto* image : icon.GetNode().FindAllInChildren<engine::Image>()) {
    const std::string name = image->GetSprite() ? image->GetSprite()->name : "";
    if (name.starts_with("thumbnails/")) return name.substr(0, name.rfind('/'));
  }
  return "";
}

engine::Vec2 SizeInWorld(const engine::Node& node) {
  const engine::Rect rect = node.GetRect();
  const engine::Vec3 corner = node.ToWorld({rect.x, rect.y, 0});
  return {Length(node.ToWorld({rect.Max().x, rect.y, 0}) - corner),
          Length(node.ToWorld({rect.x, rect.Max().y, 0}) - corner)};
}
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
  fields.Add("CanvasRoot", m_CanvasRoot);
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
  // At the start there are no ads yet.
  if (const auto ads = GetSceneContext()->Services().Get<IAdsService>()) {
    ads->RegisterBannerSizeListener(Ref<IBannerSizeListener>(this), true);
  }
  m_LoadingScreenHolder->ShowBlankScreen();
  // The game starts with the same picture. Later it covers the scene that is left.
  if (m_IsStart) return {};
  m_View->SetAlpha(0);
  return engine::TweenAlpha(*m_View, 1, {kFadeSeconds});
}

Task<> LoadingScene::OnDeActivate() {
  if (m_ProgressProvider) m_ProgressProvider->SetProgressInfo(nullptr);
  if (const auto ads = GetSceneContext()->Services().Get<IAdsService>()) {
    ads->UnregisterBannerSizeListener(this);
  }
  m_Progress = 1;
  if (m_IsStart) FlyToLobby();
  Messages().Publish(ChannelId::ON_LOADING_SCENE_DEACTIVATE);
  if (m_IsStart) {
    co_await m_WayToLobby->PlayAsync();
  } else {
    co_await engine::TweenAlpha(*m_View, 0, {kFadeSeconds});
  }
}

void LoadingScene::ProcessBannerHeight(float heightPixels) {
  AdBannerUtility::AdjustScreenHolderAndBlackBackground(heightPixels, *m_CanvasRoot);
}

// Each card flies to the thumbnail of the same slot.
void LoadingScene::FlyToLobby() {
  const auto* const lobby = engine::Scenes().FindComponent<HubGameScroller>();
  if (!lobby) return;
  // It is new: its thumbnails have no places yet.
  engine::RebuildLayout(lobby->GetNode());
  const auto thumbnails = lobby->GetNode().FindAllInChildren<IconLocker>();
  engine::TweenSettings flight = {kFlightSeconds, engine::Ease::InOutQuad};
  for (const auto& card : m_Cards) {
    const auto found = std::ranges::find_if(thumbnails, [&](const IconLocker* thumbnail) {
      return SlotOf(*thumbnail).starts_with(SlotOf(*card));
    });
    if (found == thumbnails.end()) continue;
    const engine::Node& place = (*found)->GetNode();
    const engine::Vec2 middle = place.GetRect().Center();
    engine::Node& flying = *card->GetNode().GetParent();
    TweenWorldPosition(flying, place.ToWorld({middle.x, middle.y, 0}), flight);
    // The large thumbnail is taller than a card: what it shows would look out behind.
    const engine::Vec2 from = SizeInWorld(flying), to = SizeInWorld(place);
    TweenScale(flying, {to.x / from.x, to.y / from.y, 1}, flight);
    TweenAngle(flying, 0, flight);
    flight.startDelay += 0.02f;
  }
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
