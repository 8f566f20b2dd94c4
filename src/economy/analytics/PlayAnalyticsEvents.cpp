/*
 * Turns the game's analytics messages into events for the backend. ForEachChannel pairs channels
 * with handlers, and Initialize and DeInitialize both walk that one table; level-ups come by a
 * signal of LevelProgressService instead. Handlers of play, from levels to rewards, go through
 * Send, which refreshes the player's balances and level and puts the uids in front. Those for the
 * hub, rating, screens and the first download call the backend directly, without these additions.
 */
#include "economy/analytics/PlayAnalyticsEvents.h"

#include "engine/data/EnumNames.h"
#include "framework/services/Locator.h"
#include "services/analytics/AnalyticsChannels.h"
#include "services/ChannelId.h"

namespace velmora {
namespace {

using Channels = AnalyticsChannels;

// Indexed by the number of the level type, so the order must follow that enum, and a new type
// needs its name here.
constexpr const char* kLevelTypes[] = {"slot", "feature_game", "minigame", "collecting_game"};
// Indexed by the transaction's CurrencyType in the same way; reordering would send wrong names
// without any error.
constexpr const char* kCurrencies[] = {"coins",          "feature_game", "slot_free_spins",
                                       "pachinko_balls", "wheel_spins",  "stars",
                                       "blueprints"};

AnalyticsParameters Describe(const LevelAnalyticsEventContext& level) {
  return {{"level_id", level.LevelId},
          {"level_type", kLevelTypes[static_cast<int>(level.LevelType)]}};
}

// Serves both level_progress and level_end, so a parameter added here appears in both. Bets are
// passed on as they come, while the counts are turned into text.
AnalyticsParameters DescribeEnd(const LevelEndAnalyticsEventContext& level) {
  AnalyticsParameters parameters = Describe(level);
  parameters.emplace_back("bet_average", level.AverageBet);
  parameters.emplace_back("bet_unlocked_max", level.MaxBet);
  parameters.emplace_back("spin_count", std::to_string(level.SpinCount));
  parameters.emplace_back("speed_index", std::to_string(level.SpeedIndex));
  return parameters;
}

}  // namespace

// The handlers take different parameters, so the call must be generic: both callers pass a lambda
// with auto parameters, which is instantiated for each kind of handler. A channel added here is
// subscribed and unsubscribed alike.
template <typename Call>
void PlayAnalyticsEvents::ForEachChannel(Call call) {
  using Self = PlayAnalyticsEvents;
  call(Channels::ON_LEVEL_START, &Self::LevelStartAnalyticsEvent);
  call(Channels::ON_LEVEL_PROGRESS, &Self::LevelProgressAnalyticsEvent);
  call(Channels::ON_LEVEL_END, &Self::LevelEndAnalyticsEvent);
  call(Channels::ON_TRANSACTION_COMPLETED, &Self::TransactionAnalyticsEvent);
  call(Channels::ON_REWARDS_RECEIVED_PROGRESS, &Self::RewardsReceivedAnalyticsEvent);
  call(Channels::ON_PUZZLE_COMPLETED, &Self::PuzzleCompletedAnalyticsEvent);
  call(Channels::ON_ROOM_UPGRADED, &Self::CityBlueprintsRoomUpgradedAnalyticsEvent);
  call(Channels::ON_DUSKARROW_CITY_UPDATED, &Self::DuskarrowCityAnalyticsEvent);
  call(Channels::ON_TOP_SCREEN_CHANGED, &Self::ScreenAnalyticsEvent);
  call(Channels::ON_INITIAL_DOWNLOADING_START, &Self::InitialDownloadingStartAnalyticsEvent);
  call(Channels::ON_INITIAL_DOWNLOADING_END, &Self::InitialDownloadingEndAnalyticsEvent);
  call(ChannelId::ON_HUB_ENTER, &Self::HubSessionStartAnalyticsEvent);
  call(ChannelId::Analytics::ON_RATE_US_CLOSED, &Self::RateUsAnalyticsEvent);
}

void PlayAnalyticsEvents::Initialize(engine::Ref<IContext> context) {
  m_Backend = context->Services().Get<AnalyticsBackendService>();
  m_AnalyticsService = context->Services().Get<AnalyticsService>();
  m_CurrencyInventoryService = context->Services().Get<CurrencyInventoryService>();
  m_CurrencySettings = context->Settings().Get<CurrencySettingsCollection>();
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_StatisticData = context->UserData().Get<StatisticData>();
  // After the references above, since the handlers use them and a message may come once they are
  // subscribed.
  ForEachChannel(
      [this](auto& channel, auto event) { Messages().Subscribe(channel, *this, event); });
  // Not in the table, as it is a signal, so DeInitialize has to undo it by itself.
  m_LevelProgressService->LevelUp.Connect(*this, &PlayAnalyticsEvents::LevelUpAnalyticsEvent);
}

void PlayAnalyticsEvents::DeInitialize() {
  ForEachChannel(
      [this](auto& channel, auto event) { Messages().Unsubscribe(channel, *this, event); });
  m_LevelProgressService->LevelUp.Disconnect(*this, &PlayAnalyticsEvents::LevelUpAnalyticsEvent);
}

// The user properties are set before the event goes out, so that it follows the balances and level
// of this moment. They are read anew on each call and not taken from the message.
void PlayAnalyticsEvents::Send(const std::string& eventName, const LevelAnalyticsUidContext& uids,
                               AnalyticsParameters parameters) {
  const auto balance = [this](const SettingsID<CurrencySettings>& currency) {
    return std::to_string(m_CurrencyInventoryService->GetValue(currency));
  };
  m_Backend->SetUserProperties("balance_coins", balance(m_CurrencySettings->CoinID));
  m_Backend->SetUserProperties("player_level", std::to_string(m_LevelProgressService->GetLevel()));
  m_Backend->SetUserProperties("balance_stars", balance(m_CurrencySettings->PuzzlePieceID));
  // The uids go first: a level_start carries uid, parent_uid, level_id and level_type in this
  // order.
  parameters.insert(parameters.begin(), {{"uid", uids.Uid}, {"parent_uid", uids.ParentUid}});
  m_Backend->SendEvent(eventName, parameters);
}

void PlayAnalyticsEvents::LevelStartAnalyticsEvent(LevelAnalyticsEventContext level) {
  // The uids come from the message itself, while handlers such as the one for transactions ask
  // AnalyticsService for them.
  Send("level_start", level.AnalyticsUidContext, Describe(level));
}

void PlayAnalyticsEvents::LevelProgressAnalyticsEvent(LevelEndAnalyticsEventContext level) {
  Send("level_progress", level.AnalyticsUidContext, DescribeEnd(level));
}

void PlayAnalyticsEvents::LevelEndAnalyticsEvent(LevelEndAnalyticsEventContext level) {
  Send("level_end", level.AnalyticsUidContext, DescribeEnd(level));
}

void PlayAnalyticsEvents::LevelUpAnalyticsEvent(const LevelUpEventHandler& levels) {
  Send("player_level_up", m_AnalyticsService->GetUidContext(),
       {{"level", std::to_string(levels.CurrentLevel)}});
}

void PlayAnalyticsEvents::TransactionAnalyticsEvent(TransactionAnalyticsEventContext transaction) {
  Send("transaction", m_AnalyticsService->GetUidContext(),
       {{"source", transaction.Source},
        {"currency_type", kCurrencies[static_cast<int>(transaction.CurrencyType)]},
        {"value", transaction.Value}});
}

void PlayAnalyticsEvents::RewardsReceivedAnalyticsEvent(
    RewardsReceivedAnalyticsEventContext packs) {
  // One flag tells the two sources apart: whatever isn't a jigsaw puzzle is reported as
  // city_blueprint. Each rarity is sent, also when its number is 0.
  Send("rewards_received", m_AnalyticsService->GetUidContext(),
       {{"sourceType", packs.IsJigsawPuzzle ? "jigsaw_puzzle" : "city_blueprint"},
        {"common_pack", std::to_string(packs.CommonPack)},
        {"uncommon_pack", std::to_string(packs.UncommonPack)},
        {"rare_pack", std::to_string(packs.RarePack)},
        {"epic_pack", std::to_string(packs.EpicPack)},
        {"legendary_pack", std::to_string(packs.LegendaryPack)}});
}

void PlayAnalyticsEvents::PuzzleCompletedAnalyticsEvent(
    PuzzleCompletedAnalyticsEventContext puzzle) {
  Send("puzzle_completed", m_AnalyticsService->GetUidContext(),
       {{"puzzle_name", puzzle.PuzzleName}, {"is_album", puzzle.IsAlbum}});
}

void PlayAnalyticsEvents::CityBlueprintsRoomUpgradedAnalyticsEvent(
    CityBlueprintsRoomUgpradedAnalyticsEventContext room) {
  Send("room_upgraded", m_AnalyticsService->GetUidContext(),
       {{"room_id", room.RoomID},
        {"building_id", room.BuildingID},
        {"new_level", std::to_string(room.NewLevel)}});
}

void PlayAnalyticsEvents::DuskarrowCityAnalyticsEvent(DuskarrowCityAnalyticsContext game) {
  AnalyticsParameters parameters = Describe(game);
  // Any end state but Win is reported as lose.
  const bool isWon = game.EndState == DuskarrowCityAnalyticsEndState::Win;
  parameters.emplace_back("tier", std::to_string(game.Tier));
  parameters.emplace_back("end_state", isWon ? "win" : "lose");
  // Percent 250 is sent as 2.5 and 200 as 2, since {:g} drops trailing zeros. Dividing by 100.0
  // keeps the fraction.
  parameters.emplace_back("multiplier", fmt::format("{:g}", game.Multiplier.Percent / 100.0));
  Send("collecting_multirisk_game", game.AnalyticsUidContext, std::move(parameters));
}

void PlayAnalyticsEvents::HubSessionStartAnalyticsEvent() {
  // Goes past Send, so this event doesn't refresh the balances and level.
  m_Backend->SendEvent("hub_session_start",
                       {{"session_count", std::to_string(m_StatisticData->SessionCount)}});
}

void PlayAnalyticsEvents::RateUsAnalyticsEvent(bool isRated, int stars) {
  // Later is true when isRated is false; the stars are sent in that case too.
  m_Backend->SendEvent("rate_us", {{"Later", !isRated}, {"Stars", std::to_string(stars)}});
}

void PlayAnalyticsEvents::ScreenAnalyticsEvent(std::string screen) {
  m_Backend->SendEvent("screen_view", {{"screen_name", screen}, {"screen_class", screen}});
}

void PlayAnalyticsEvents::InitialDownloadingStartAnalyticsEvent(
    InitialDownloadingAnalyticsContext download) {
  // Uses the download's own uid and not the one of AnalyticsService.
  m_Backend->SendEvent("initial_downloading_start", {{"uid", download.Uid}});
}

void PlayAnalyticsEvents::InitialDownloadingEndAnalyticsEvent(
    InitialDownloadingEndAnalyticsContext download) {
  // The error is optional: without one, error_info is sent as an empty text, otherwise as the
  // pack's name and the error code's name with a colon between.
  const auto& error = download.ErrorInfo;
  m_Backend->SendEvent(
      "initial_downloading_end",
      {{"uid", download.Uid},
       {"download_time", download.DownloadTime},
       {"download_size", fmt::format("{:g}", download.BytesDownloaded)},
       {"iteration", std::to_string(download.Iteration)},
       {"error_info", error ? fmt::format("{}:{}", error->PackName,
                                          engine::EnumName(error->AssetDeliveryErrorCode))
                            : ""}});
}

}  // namespace velmora
