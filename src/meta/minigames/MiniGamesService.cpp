#include "meta/minigames/MiniGamesService.h"

#include <algorithm>

#include "engine/object/WhileAlive.h"
#include "framework/services/Locator.h"
#include "services/analytics/AnalyticsChannels.h"

namespace velmora {
namespace {

constexpr const char* kOfferAd = "REW_OFFER_MINIGAME";
constexpr const char* kDoubleAd = "REW_MINIGAME";

}  // namespace

void MiniGamesService::Initialize(engine::Ref<IContext> context) {
  m_Settings = context->Settings().Get<MiniGameSettingCollection>();
  m_UserData = context->UserData().Get<MiniGamesUserData>();
  m_AdsService = context->Services().Get<IAdsService>();
  m_Inventory = context->Services().Get<CurrencyInventoryService>();
  m_BetsUnlockService = context->Services().Get<PlayerBetsUnlockService>();
  m_NotificationService = context->Services().Get<NotificationService>();
  m_TimerService = context->Services().Get<ITimerService>();
  m_TimerService->RegisterTimer(*this, m_UserData->TimerData, m_UserData);
}

std::vector<MiniGameSettingsId> MiniGamesService::GetAvailableMiniGamesSettings() const {
  std::vector<MiniGameSettingsId> games;
  for (const MiniGameSettingsId& game : GetSequence()) {
    if (std::ranges::find(games, game) == games.end()) games.push_back(game);
  }
  return games;
}

// The rotation may have become shorter since it was saved.
int MiniGamesService::MiniGameSequenceIndex() const {
  const int index = m_UserData->MiniGameSequenceIndex;
  return index >= 0 && index < static_cast<int>(GetSequence().size()) ? index : 0;
}

std::optional<MiniGameSettingsId> MiniGamesService::GetActiveMiniGame() {
  if (!AnyMinigameEnabled() || !m_TimerService->IsExpired(*this)) return std::nullopt;
  return GetSequence()[MiniGameSequenceIndex()];
}

std::optional<MiniGameSettingsId> MiniGamesService::GetLastPlayedMiniGame() const {
  if (!AnyMinigameEnabled()) return std::nullopt;
  if (m_UserData->PlayedMiniGameCount == 0) return GetSequence().front();
  const int index = MiniGameSequenceIndex();
  return index == 0 ? GetSequence().back() : GetSequence()[index - 1];
}

engine::TimeSpan MiniGamesService::GetTimeToNextMiniGame() {
  return std::max(m_TimerService->GetTimeRemainingTime(*this), engine::TimeSpan());
}

float MiniGamesService::GetTimeRatioToNextMiniGame() {
  return 1 - static_cast<float>(GetTimeToNextMiniGame().TotalSeconds() /
                                m_Settings->TimeBetweenMiniGames.TotalSeconds());
}

std::vector<CurrencyValue> MiniGamesService::GetPrizes(const MiniGameSetting& game,
                                                       MiniGameType type) const {
  const CurrencyValue bet = m_BetsUnlockService->GetSuggestedBet();
  const std::int64_t percent = m_Settings->PrizePercent * game.GetPrizeFactor(type);
  std::vector<CurrencyValue> prizes;
  for (const std::int64_t prize : game.Prizes) prizes.push_back(bet * (prize * percent) / 100);
  return prizes;
}

std::shared_ptr<MiniGamePlay> MiniGamesService::PlayActive() {
  const auto game = GetActiveMiniGame();
  if (!game) return nullptr;
  const int next = MiniGameSequenceIndex() + 1;
  m_UserData->MiniGameSequenceIndex = next % static_cast<int>(GetSequence().size());
  ++m_UserData->PlayedMiniGameCount;
  m_UserData->WasPlayedForAd = false;
  m_TimerService->SetTimeRemainingTime(*this, m_Settings->TimeBetweenMiniGames);
  if (m_NotificationService) {
    m_NotificationService->RemoveNotification((*game)->NotificationId);
    m_NotificationService->SendNotification(GetSequence()[MiniGameSequenceIndex()]->NotificationId,
                                            m_Settings->TimeBetweenMiniGames);
  }
  return Play(*game, MiniGameType::Free);
}

bool MiniGamesService::CanPlayForAd() {
  return AnyMinigameEnabled() && !GetActiveMiniGame() && !WasPlayedForAd() &&
         m_AdsService->IsRewardedVideoReady(kOfferAd);
}

void MiniGamesService::PlayForAd(OnPlayed onPlayed, std::function<void()> onClosed) {
  if (!CanPlayForAd()) return onClosed();  // the ad has gone meanwhile
  const auto play = WhileAlive<void>(*this, [this, onPlayed = std::move(onPlayed)] {
    if (WasPlayedForAd()) return;
    m_UserData->WasPlayedForAd = true;
    m_UserData->MarkAsDirty();
    const auto played = Play(*GetLastPlayedMiniGame(), MiniGameType::Free);
    played->IsForAd = true;
    onPlayed(played);
  });
  m_AdsService->ShowRewardedWithInterstitialBackfill(
      kOfferAd, "", kOfferAd, {.rewarded = play, .failed = onClosed, .closed = onClosed});
}

std::shared_ptr<MiniGamePlay> MiniGamesService::PlayPaid(const MiniGameSettingsId& game) {
  return Play(game, MiniGameType::Paid);
}

std::shared_ptr<MiniGamePlay> MiniGamesService::Play(const MiniGameSettingsId& game,
                                                     MiniGameType type) {
  const auto play = std::make_shared<MiniGamePlay>(
      MiniGamePlay{.Game = game, .Type = type, .Prizes = GetPrizes(*game.GetSettings(), type)});
  play->Win = CurrencyValue::Zero(play->Prizes.front().Currency);
  for (int turn = 0; turn < game->GetTurns(type); ++turn) {
    play->Turns.push_back(game->DrawPrize(m_Random));
    play->Win += play->Prizes[play->Turns.back()];
  }
  Messages().Publish(AnalyticsChannels::ON_TRANSACTION_COMPLETED,
                     {.Source = game->GetMiniGameAnalyticsName(type),
                      .CurrencyType = game->TurnCurrency(),
                      .Value = game->GetTurns(type)});
  Pay(*play);
  return play;
}

void MiniGamesService::Pay(const MiniGamePlay& play) {
  m_Inventory->Add(play.Win, true);
  Messages().Publish(
      AnalyticsChannels::ON_TRANSACTION_COMPLETED,
      {.Source = play.Game->GetMiniGameAnalyticsName(play.Type), .Value = play.Win.Value});
}

bool MiniGamesService::CanDouble(const MiniGamePlay& play) const {
  return play.Type == MiniGameType::Free && !play.IsDoubled &&
         m_AdsService->IsRewardedVideoReady(kDoubleAd);
}

void MiniGamesService::Double(std::shared_ptr<MiniGamePlay> play, std::function<void()> onDoubled,
                              std::function<void()> onClosed) {
  if (!CanDouble(*play)) return onClosed();
  const auto pay = WhileAlive<void>(*this, [this, play, onDoubled = std::move(onDoubled)] {
    if (std::exchange(play->IsDoubled, true)) return;
    Pay(*play);
    onDoubled();
  });
  m_AdsService->ShowRewardedWithInterstitialBackfill(
      kDoubleAd, "", kDoubleAd, {.rewarded = pay, .failed = onClosed, .closed = onClosed});
}

void MiniGamesService::OnTimerExpired(std::int64_t) {
  if (const auto game = GetActiveMiniGame()) ActiveMiniGameChanged.Emit(*game);
}

}  // namespace velmora
