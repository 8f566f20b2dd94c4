#include "hub/lobby/HubMenuScreen.h"

#include "engine/data/Preferences.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "framework/visuals/PopInItems.h"
#include "hub/games/GameFailedScreen.h"
#include "hub/thumbnails/MetaGameThumbnailWidget.h"
#include "services/ChannelId.h"

namespace velmora {

using engine::Task;

namespace {
constexpr const char* kLastSlotPreference = "LastSlot";
}

ENGINE_DESCRIBE(HubMenuScreen) {
  ScreenView::DescribeTo(fields);
  fields.Add("GameScroller", m_GameScroller);
  fields.Add("TopBarWidget", m_TopBarWidget);
  fields.Add("ComingSoonThumbnails", m_ComingSoonThumbnails);
  fields.Add("OnBeforeSetup", OnBeforeSetup.GetStoredCalls());
}

void HubMenuScreen::Initialize(engine::Ref<IContext> context) {
  m_HubGamesService = context->Services().Get<HubGamesService>();
  m_MetaGameService = context->Services().Get<MetaGameService>();
  m_GameUnlockingService = context->Services().Get<GameUnlockingService>();
  m_SlotUnlockSettings = context->Settings().Get<SlotUnlockSettings>();
  Messages().Subscribe(ChannelId::ON_LOADING_SCENE_DEACTIVATE, *this, &HubMenuScreen::PlayEntrance);
  Messages().Subscribe(ChannelId::LEFT_TO_SPIN, *this, &HubMenuScreen::OnLeftToSpin);
}

void HubMenuScreen::DeInitialize() {
  Messages().Unsubscribe(ChannelId::LEFT_TO_SPIN, *this, &HubMenuScreen::OnLeftToSpin);
}

Task<> HubMenuScreen::OnSetupBeforeShow() {
  OnBeforeSetup.Emit();
  SetupSlots();
  SetupMetaGameThumbnails(GetNode(), *m_MetaGameService, *this);
  return {};
}

void HubMenuScreen::SetupSlots() {
  m_SlotGameThumbnailWidgets.clear();
  for (const auto& game : m_HubGamesService->ActiveGames()) {
    const auto thumbnail = engine::Template::FindByName(game->Settings().IconTemplate);
    if (thumbnail) AddThumbnail(*thumbnail, game->Settings().GetName()).Setup(game, *this);
  }
  const auto& slots = m_SlotUnlockSettings->SlotUnlockDefinitions;
  const int lastSlotLevel = slots.empty() ? 0 : slots.back().RequiredLevel;
  size_t index = 0;
  for (const auto& slot : m_SlotUnlockSettings->ComingSoonSlotUnlockDefinitions) {
    if (m_ComingSoonThumbnails.empty()) break;
    const auto& thumbnail = m_ComingSoonThumbnails[index++ % m_ComingSoonThumbnails.size()];
    AddThumbnail(*thumbnail, fmt::format("ComingSoon{}", index))
        .SetupComingSoon(slot.RequiredLevel, lastSlotLevel);
  }
  std::vector<engine::Ref<engine::Node>> nodes;
  for (const auto& thumbnail : m_SlotGameThumbnailWidgets) nodes.push_back(thumbnail->GetNode());
  m_GameScroller->PlaceThumbnails(nodes);
}

SlotGameThumbnailWidget& HubMenuScreen::AddThumbnail(const engine::Template& thumbnail,
                                                     std::string name) {
  const auto* widget = thumbnail.GetOriginal().Find<SlotGameThumbnailWidget>();
  if (!widget) throw std::runtime_error("The picture of " + name + " is no thumbnail");
  auto& copy = GetWidgetProvider()->InstantiateWidget(*widget, m_GameScroller->GetNode());
  copy.GetNode().SetName(std::move(name));
  copy.Opened.Connect(*m_TopBarWidget, &velmora::TopBarWidget::ShowSlotUnlockedInfoPanel);
  m_SlotGameThumbnailWidgets.push_back(copy);
  return copy;
}

void HubMenuScreen::PlayEntrance() {
  Messages().Unsubscribe(ChannelId::ON_LOADING_SCENE_DEACTIVATE, *this,
                         &HubMenuScreen::PlayEntrance);
  std::vector<engine::Ref<engine::Node>> thumbnails;
  for (const auto& widget : m_SlotGameThumbnailWidgets) thumbnails.emplace_back(widget->GetNode());
  PopInItems::Play(thumbnails, 0.1f);
}

void HubMenuScreen::OnGameClicked(std::shared_ptr<IGameHandle> game) {
  if (!m_GameUnlockingService->IsUnlocked(*game)) return;
  if (game->IsReadyToLoad()) {
    engine::Forget(PlayGame(std::move(game)));
  } else {
    engine::Forget(m_HubGamesService->DownloadGame(std::move(game)));
  }
}

Task<> HubMenuScreen::PlayGame(std::shared_ptr<IGameHandle> game) {
  const bool isSlot = IsSlot(game);
  if (isSlot) {
    engine::PlayerPreferences().SetText(kLastSlotPreference, game->Settings().GetName());
  }
  m_MustSpin = false;
  const auto failure = co_await m_HubGamesService->RunGame(game);
  if (failure) {
    co_await OnGameFailed(game);
  } else if (m_MustSpin && !isSlot) {
    OnGameClicked(FindLastSlot());
  }
}

bool HubMenuScreen::IsSlot(const std::shared_ptr<IGameHandle>& game) const {
  return std::ranges::count(m_HubGamesService->ActiveGames(), game) > 0;
}

std::shared_ptr<IGameHandle> HubMenuScreen::FindLastSlot() const {
  const auto& slots = m_HubGamesService->ActiveGames();
  const std::string last = engine::PlayerPreferences().GetText(kLastSlotPreference);
  // Another player may have played it.
  const auto slot = std::ranges::find_if(slots, [&](const auto& game) {
    return game->Settings().GetName() == last && m_GameUnlockingService->IsUnlocked(*game) &&
           game->IsReadyToLoad();
  });
  return slot != slots.end() ? *slot : slots.front();
}

Task<> HubMenuScreen::OnGameFailed(std::shared_ptr<IGameHandle> game) {
  const auto screen = co_await GetScreenHolder()->Show(GameFailedScreen::ID).WaitForHide();
  if (screen && screen->MustTryAgain()) co_await PlayGame(game);
}

}  // namespace velmora
