#include "hub/popups/PopupRules.h"

#include <gtest/gtest.h>

#include <map>

#include "framework/settings/SettingsManager.h"
#include "services/AppCommandCategories.h"

namespace velmora {
namespace {

// What runs in which order when something happens, if its conditions hold.
std::string Describe(const std::vector<std::shared_ptr<Command>>& rules,
                     const HashString& category) {
  std::multimap<int, const Command*, std::greater<>> commands;  // equal ones as they were added
  for (const auto& rule : rules) {
    if (rule->IsIn(category)) commands.emplace(rule->Priority(), rule.get());
  }
  std::string text;
  for (const auto& [priority, command] : commands) {
    text += fmt::format("{}{} {}", text.empty() ? "" : ", ", engine::ClassName(*command), priority);
  }
  return text;
}

TEST(PopupRulesTest, WhatMayShowAndInWhichOrder) {
  const auto settings = BaseSettingsManager::LoadSetting();
  const auto rules = MakePopupRules(*settings);
  using C = AppCommandCategories;
  const std::pair<HashString, const char*> cases[] = {
      {C::FirstEnterToMainScreen,
       "ShowCrossPromoRewardScreenCommand 99999, WelcomeWeekShowCommand 610, "
       "ReturnWeekShowCommand 609, ShowCrossPromoOfferCommand 605, "
       "ShowPiggyOrOffersCommand 600, ShowSpecialOfferCommand 600, ProcessConsumeReadyPurchases "
       "100"},
      {C::EnterToMainScreen,
       "SlotsNoInternerCommand 9300, ProgressNotKeptCommand 9200, UpdateAnalyticStatistics 9000, "
       "ShowSpecialOfferCommand 600, "
       "ProcessConsumeReadyPurchases 100, AnimateShopUpdateCommand 1"},
      {C::EnterMainScreenFromGame,
       "ShowCrossPromoRewardScreenCommand 99999, WelcomeWeekShowCommand 610, "
       "ShowCrossPromoOfferCommand 605, ShowPiggyOrOffersCommand 600, ProcessConsumeReadyPurchases "
       "100"},
      {C::LeaveShop,
       "ShowCrossPromoOfferCommand 9999, ShowPiggyOrOffersCommand 600, "
       "ShowSpecialOfferCommand 500"},
      {C::InsufficientCoins, "ShowCrossPromoOfferCommand 9999, InsufficientCoinsCommand 500"},
      {C::AppResumed, "ShowCrossPromoRewardScreenCommand 99999"},
      {C::SlotSpinFinishedStateEntered,
       "ClaimLevelUpRewardsCommand 700, ShowOffersOnLevelCommand 610, "
       "TryActivateAndShowOfferCommandOnLevel 600, "
       "ShowSpecialOfferOnLevelUpCommand 600, ShowHotDealOfferOnLevelUpCommand 600, "
       "ShowPiggyOnFullCommand 550"},
      {C::SlotSpinAfterClaimAnimation, "ShowInterstitialCommand 12"},
      {C::BigWinDone,
       "SlotsShowRateUsCommand 50, SlotsShowRateUsCommand 50, ShowInterstitialCommand 11"},
      {C::LeaveSlot, "ShowInterstitialCommand 10"},
      {C::SlotIdleStateEntered,
       "ProgressNotKeptCommand 9200, ClaimLevelUpRewardsCommand 700, "
       "ProcessConsumeReadyPurchases 100, AnimateShopUpdateCommand 1"},
      {C::SlotFocus, "ProcessConsumeReadyPurchases 100, AnimateShopUpdateCommand 1"},
      {C::StoreInitialised, "ProcessConsumeReadyPurchases 100"},
      {C::PaidSpin, "JigsawPuzzleFeatureUnlockCommand 100, CityBlueprintsUnlockFeatureCommand 100"},
  };
  for (const auto& [category, expected] : cases) {
    EXPECT_EQ(Describe(rules, category), expected) << category.Text();
  }
  BaseSettingsManager::Unload();
}

}  // namespace
}  // namespace velmora
