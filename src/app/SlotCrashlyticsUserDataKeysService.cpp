#include "app/SlotCrashlyticsUserDataKeysService.h"

#include "economy/CurrencyData.h"
#include "economy/CurrencySettings.h"
#include "economy/levels/PlayerBetsModule.h"
#include "economy/ShopUserData.h"
#include "framework/settings/SettingsManager.h"
#include "meta/city/CityBlueprintUserData.h"
#include "meta/gifts/AdChestsUserData.h"
#include "meta/gifts/PiggyBankUserData.h"
#include "meta/jigsaw/JigsawPuzzleUserData.h"
#include "meta/minigames/MiniGamesUserData.h"
#include "services/analytics/StatisticsService.h"
#include "services/player/CommonUserData.h"
#include "slots/runtime/scripted/SlotUserData.h"

namespace velmora {
namespace {

int CountPacks(const PackGameUserData& data) {
  int count = 0;
  for (const Pack& pack : data.GetPacks()) count += pack.Count;
  return count;
}

template <typename T>
CrashlyticsUserDataKeys KeysOf(IContext& context, CrashlyticsKeys (*describe)(const T& data)) {
  const engine::Ref<T> module = context.UserData().Get<T>();
  return {module, [module, describe] { return describe(*module); }};
}

CrashlyticsKeys CurrencyCrashlyticsKeys(const CurrencyData& data) {
  const auto currencies = BaseSettingsManager::Get<CurrencySettingsCollection>();
  return {{"coins", data.GetValue(currencies->CoinID)},
          {"stars", data.GetValue(currencies->PuzzlePieceID)}};
}

CrashlyticsKeys CommonCrashlyticsKeys(const CommonUserData& data) {
  return {{"level", data.Level}, {"exp", data.LevelExperiences}};
}

CrashlyticsKeys StatisticsCrashlyticsKeys(const StatisticData& data) {
  return {{"session_count", data.SessionCount},
          {"session_total_time", data.SessionTotalTime},
          {"ads_cumulative_revenue", data.AdsCumulativeRevenue},
          {"iap_cumulative_revenue", data.InAppCumulativeRevenue}};
}

CrashlyticsKeys AdChestCrashlyticsKeys(const AdChestsUserData& data) {
  return {{"ad_chest_index", data.m_ChestIndex},
          {"ad_chest_level_index", data.m_LevelIndex},
          {"ad_chest_mystery_unlocked", data.m_MysteryChestUnlockedCount}};
}

CrashlyticsKeys CityBlueprintsCrashlyticsKeys(const CityBlueprintUserData& data) {
  return {{"city_blueprint_claimable_income", data.m_ClaimableCityIncome},
          {"city_blueprint_packs", CountPacks(data)},
          {"city_blueprint_unlocked_building", data.GetUnlockedBuildings().size()}};
}

CrashlyticsKeys JigsawPuzzleCrashlyticsKeys(const JigsawPuzzleUserData& data) {
  int pieces = 0;
  const auto images = BaseSettingsManager::Get<JigsawPuzzleImageSettingsCollection>();
  for (const auto& image : images->AllImageIds()) pieces += data.GetPlacedPiecesCount(image);
  return {{"jigsaw_puzzle_packs", CountPacks(data)}, {"jigsaw_puzzle_placed_pieces", pieces}};
}

CrashlyticsKeys MiniGameCrashlyticsKeys(const MiniGamesUserData& data) {
  return {{"minigame_play_count", data.PlayedMiniGameCount},
          {"minigame_sequence_index", data.MiniGameSequenceIndex}};
}

CrashlyticsKeys PiggyBankCrashlyticsKeys(const PiggyBankUserData& data) {
  return {{"piggy_bank_coins", data.m_PiggyBankCoins},
          {"max_piggy_bank_coins", data.m_PiggyBankMaxCoins}};
}

CrashlyticsKeys PlayerBetsCrashlyticsKeys(const PlayerBetsModule& data) {
  return {{"current_bet_index", data.CurrentBet()}};
}

CrashlyticsKeys ShopCrashlyticsKeys(const ShopUserData& data) {
  return {{"is_payer", data.IsPayer}};
}

CrashlyticsKeys SlotCrashlyticsKeys(const SlotUserData& data) {
  return {{"speed_index", data.SpeedIndex()},
          {"total_spin_count", data.TotalSpinCount()},
          {"session_spin_count", data.SessionSpinCount()},
          {"current_slot_spin_count", data.CurrentSlotSpinCount()}};
}

}  // namespace

std::vector<CrashlyticsUserDataKeys> SlotCrashlyticsUserDataKeysService::RegisterUserDataKeys(
    IContext& context) {
  return {
      KeysOf(context, CurrencyCrashlyticsKeys),       KeysOf(context, CommonCrashlyticsKeys),
      KeysOf(context, StatisticsCrashlyticsKeys),     KeysOf(context, AdChestCrashlyticsKeys),
      KeysOf(context, CityBlueprintsCrashlyticsKeys), KeysOf(context, JigsawPuzzleCrashlyticsKeys),
      KeysOf(context, MiniGameCrashlyticsKeys),       KeysOf(context, PiggyBankCrashlyticsKeys),
      KeysOf(context, PlayerBetsCrashlyticsKeys),     KeysOf(context, ShopCrashlyticsKeys),
      KeysOf(context, SlotCrashlyticsKeys),
  };
}

}  // namespace velmora
