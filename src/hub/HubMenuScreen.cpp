#include "hub/HubMenuScreen.h"

#include <algorithm>

#include "engine/canvas/Button.h"
#include "engine/motion/NodeTweens.h"
#include "engine/scene/Template.h"
#include "engine/text/Format.h"
#include "framework/settings/SettingsManager.h"
#include "hub/HubGamesService.h"
#include "services/ChannelId.h"
#include "services/screens/OptionsScreen.h"

namespace velmora {

ENGINE_DESCRIBE(HubMenuScreen) {
  ScreenView::DescribeTo(fields);
  fields.Add("View", m_View);
  fields.Add("Strip", m_Strip);
  fields.Add("FirstGame", m_FirstGame);
  fields.Add("Games", m_Games);
  fields.Add("LevelText", m_LevelText);
}
ENGINE_OPERATION(HubMenuScreen, ShowOptions);

void HubMenuScreen::Initialize(engine::Ref<IContext> context) {
  m_GamesWidth = m_Strip->GetRect().width;
  m_CommonUserData = context->UserData().Get<CommonUserData>();
  m_LevelPattern = m_LevelText->GetText();
  int place = 0;  // before the games that are yet to come
  const auto games = context->Services().Get<HubGamesService>();
  for (const auto& game : games->ActiveGames()) {
    const auto thumbnail = engine::Template::FindByName(game->Settings().IconTemplate);
    if (!thumbnail) continue;
    const bool isFirst = m_FirstGame->GetChildren().empty();
    engine::Node& tile = engine::Instantiate(*thumbnail, isFirst ? *m_FirstGame : *m_Games);
    if (!isFirst) tile.SetIndex(place++);
    tile.SetName(game->Settings().GetName());
    tile.Find<engine::Button>()->clicked.Connect(
        [games, game] { engine::Forget(games->RunGame(game)); });
  }
  Messages().Subscribe(ChannelId::ON_LOADING_SCENE_DEACTIVATE, *this, &HubMenuScreen::PlayEntrance);
}

void HubMenuScreen::OnShow(bool) {
  m_LevelText->SetText(engine::FormatText(m_LevelPattern, m_CommonUserData->Level));
}

void HubMenuScreen::OnResized() {
  // A narrow display is high: then the games are larger and there is more to scroll.
  const engine::Rect view = m_View->GetRect();
  const float scale = view.height / m_Strip->GetRect().height;
  m_Strip->SetScale(scale);
  m_Strip->SetWidth(std::max(m_GamesWidth, view.width / scale));
}

void HubMenuScreen::PlayEntrance() {
  float delay = 0.1f;
  const auto popUp = [&](engine::Node& game) {
    game.SetScale(0);
    engine::TweenScale(game, 1, {0.35f, engine::Ease::OutBack, delay}).From(0.6f);
    delay += 0.04f;
  };
  popUp(*m_FirstGame);
  for (const auto& game : m_Games->GetChildren()) popUp(*game);
}

void HubMenuScreen::ShowOptions() { GetScreenHolder()->Show(OptionsScreen::ID); }

}  // namespace velmora
