#include "meta/minigames/MiniGameReward.h"

#include <algorithm>

#include "framework/services/Locator.h"
#include "meta/minigames/MiniGameScreen.h"

namespace velmora {

void MiniGameReward::Initialize(engine::Ref<IContext> context) {
  m_MiniGamesService = context->Services().Get<MiniGamesService>();
}

std::string MiniGameReward::Text() const {
  const auto prizes = m_MiniGamesService->GetPrizes(*m_Game.GetSettings(), MiniGameType::Paid);
  return std::ranges::max(prizes, {}, &CurrencyValue::Value).ToText();
}

engine::Task<> MiniGameReward::Present(engine::Ref<IScreenHolder> holder) {
  const MiniGameScreenParams params{.MiniGameSettingsId = m_Game, .Play = m_Play};
  co_await holder
      ->Show(MiniGameScreen::ID.WithPrefabKey(m_Game->GetScreenKey(MiniGameType::Paid)), params)
      .WaitForHide();
}

ENGINE_DESCRIBE(SerializedMiniGameReward) { fields.Add("MiniGame", m_MiniGame); }

}  // namespace velmora
