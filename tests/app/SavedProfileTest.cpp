#include "app/SlotHubDataManager.h"

#include <gmock/gmock.h>

#include <regex>

namespace velmora {
namespace {

// What version 1.0.0 saves. Only add to it: a stored name that changes takes away what players
// have, and nothing else tells. A class that must change gets another version: see VersionedLoader.
const std::map<std::string, std::string> kSaved = {
    {"CommonData", R"("RateUsDialogRated":1,"RateUsDialogShowCount":2,"SessionCounter":3,
      "AudioMuteAll":true,"SoundsMuteAll":true,"VibrationMute":true,"LevelExperiences":135000,
      "Level":65,"TimeZoneId":"Europe/Oslo","LastDailyResetUTC":{"_ticks":639341322120000000})"},
    {"Currencies", R"("Values":{"Currency-Coins-------A":74178815,"Currency-Stars-------A":36},
      "Owed":{"Currency-Coins-------A":1200})"},
    {"Shop", R"("IsPayer":true,"SpecialOfferSeen":true,"HotDealOfferSeen":true,
      "OngoingPurchases":[{"ProductId":"coins1","Placement":"shop"}],
      "GrantedTransactions":["receipt"],"m_LastShopProductValuesUserLevel":64)"},
    {"Offers", R"("Offers":[{"Id":{"I":"Offer-Level20--------A"},"End":{"_ticks":639341322},
      "WasBought":true}],"WasAnyShown":true,"LastShownLevel":20,"HotDealEnd":{"_ticks":639341})"},
    {"PayerTier", R"("m_CurrentPayerTier":{"I":"Tier-Payer-----------A"},
      "m_CumulativeSpending":1.99,"m_LastDecayTime":{"_ticks":639341322340000000})"},
    {"SlotData", R"("m_SpeedIndex":1,"m_ScriptedWinCount":13,"m_TotalSpinCount":3303,
      "m_WinTypeSpinCounts":[{"WinType":2,"SpinCountSince":7}])"},
    {"PlayerBets", R"("m_CurrentBet":18,"m_UnlockedOverBet":19)"},
    {"Booster", R"("m_Timers":[{"BoosterType":1,
      "TimerUserData":{"ExpirationUtcSeconds":1798359185,"DurationSeconds":180}}])"},
    {"MiniGamesData", R"("TimerData":{"ExpirationUtcSeconds":1798473605,"DurationSeconds":28800},
      "MiniGameSequenceIndex":2,"PlayedMiniGameCount":11,"WasPlayedForAd":true)"},
    {"AdChestsData", R"("m_ChestIndex":2,"m_LevelIndex":1,"m_MysteryChestUnlockedCount":4,
      "m_OpenedChests":[3,1])"},
    {"PiggyBankData", R"("m_PiggyBankCoins":18050000,"m_PiggyBankMaxCoins":18050001,"m_Size":1,
      "m_WasShownFull":true,"m_BrokenCount":5)"},
    {"DailyRewardsData", R"("WelcomeWeekDays":7,"ReturnWeekDays":4)"},
    {"CityBlueprintsData", R"("PackDropped":true,"TutorialCompleted":true,
      "PackUserData":[{"SettingsId":{"I":"CityPack-Common------A"},"Count":3}],
      "AdSagaUserData":{"LastClaimedPackIndex":1},"Pieces":[17,6,3,14,22],
      "Buildings":[{"SettingsId":{"I":"City-Cafe------------A"},"RoomLevels":{"bar":4}}],
      "m_ClaimableCityIncome":6211,"LastIncomeUTC":{"_ticks":639340424350000000})"},
    {"JigsawPuzzleData", R"("PuzzlePackDropped":true,"TutorialCompleted":true,
      "PackUserData":[{"SettingsId":{"I":"PuzzlePack-Epic------A"},"Count":2}],
      "ImageUserData":[{"ImageSettingsId":{"I":"Puzzle-Harvest-------A"},
      "PlacedPieces":[{"x":3,"y":2}]}],"AdSagaUserData":{"LastClaimedPackIndex":1})"},
    {"CrossPromo", R"("CurrentItemID":"whale-garden")"},
};

TEST(SavedProfileTest, NothingOfItIsLost) {
  const auto data = engine::Make<SlotHubDataManager>();
  StoredModules saved;
  for (const auto& [id, members] : kSaved) saved.push_back({id, "1@{" + members + "}@0"});
  data->Load(saved);

  std::map<std::string, std::string> now;
  for (const StoredModule& module : data->SaveChanged(true)) now[module.id] = module.record;
  const std::regex member(R"re("[^"]+":("[^"]*"|\[*[\w.]+))re");
  for (const auto& [id, members] : kSaved) {
    for (std::sregex_iterator each(members.begin(), members.end(), member), end; each != end;
         ++each) {
      EXPECT_THAT(now[id], testing::HasSubstr(each->str())) << id;
    }
  }
}

}  // namespace
}  // namespace velmora
