#include "hub/popups/PopupRules.h"

#include "economy/levels/ClaimLevelUpRewardsCommand.h"
#include "economy/levels/GameUnlockingService.h"
#include "economy/levels/LevelCondition.h"
#include "economy/shop/AnimateShopUpdateCommand.h"
#include "economy/shop/PurchaseCommands.h"
#include "framework/core/CompositeCondition.h"
#include "framework/random/ConditionProbability.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/tutorials/TutorialConditions.h"
#include "framework/tutorials/TutorialSettings.h"
#include "hub/popups/AdCommands.h"
#include "hub/popups/CityBlueprintsUnlockFeatureCommand.h"
#include "hub/popups/InsufficientCoinsCommand.h"
#include "hub/popups/JigsawPuzzleFeatureUnlockCommand.h"
#include "hub/popups/MetaGameTutorialTypeCondition.h"
#include "hub/popups/OfferCommands.h"
#include "hub/popups/ProgressNotKept.h"
#include "hub/popups/RateUsCommands.h"
#include "hub/popups/SlotsNoInternerCommand.h"
#include "hub/promo/CrossPromoCommands.h"
#include "meta/city/CityBlueprintsConditions.h"
#include "meta/gifts/WeekShowCommands.h"
#include "meta/jigsaw/JigsawPuzzleConditions.h"
#include "services/analytics/StatisticsService.h"
#include "services/AppCommandCategories.h"
#include "services/player/SessionConditions.h"
#include "slots/runtime/ISlotView.h"

namespace velmora {
namespace {

using engine::Make;
using C = AppCommandCategories;
using On = std::vector<HashString>;
using Rules = std::vector<std::shared_ptr<Command>>;
using Condition = std::shared_ptr<ICondition>;
using enum ConditionCompare;

constexpr const char* kHubPopup = "MainHubPopup";
constexpr const char* kSlotPopup = "SlotPopup";
// Who has closed the week's gifts, or an offer, doesn't want it each time that a slot is left. The
// gifts come again when he is out of coins.
const auto kLobbyRest = engine::TimeSpan::FromMinutes(30);

template <typename... Conditions>
Condition All(Conditions... conditions) {
  return Make<AndCondition>(std::vector<Condition>{std::move(conditions)...});
}
template <typename... Conditions>
Condition Any(Conditions... conditions) {
  return Make<OrCondition>(std::vector<Condition>{std::move(conditions)...});
}

// Who is at level 2 has found his way without it.
Condition FirstTutorialDone() {
  const auto tutorials = BaseSettingsManager::Get<TutorialSettingsCollection>();
  const std::string first = tutorials->Count() > 0 ? (*tutorials)[0].TutorialID() : "";
  return Any(Make<LevelCondition>(GREAT_EQUALS, 2), IsTutorialCompletedCondition(first, true));
}

// An offer would come just before a new slot or game.
Condition NothingOpensNext() {
  return ServiceCondition<LevelProgressService>::Make([](LevelProgressService& levels) {
    const int next = levels.GetLevel() + 1;
    const auto& slots = BaseSettingsManager::Get<SlotUnlockSettings>()->SlotUnlockDefinitions;
    return std::ranges::count(slots, next, &SlotUnlockDefinition::RequiredLevel) == 0 &&
           BaseSettingsManager::Get<JigsawPuzzleSettings>()->TutorialPackRequiredLevel != next &&
           BaseSettingsManager::Get<CityBlueprintSettings>()->TutorialPackRequiredLevel != next;
  });
}

// One that the player hasn't asked for, and not right behind another thing of that kind.
Condition MayShowAd() {
  return All(IsPayingUser(false), HasPassedInterstitialSafeZone(true),
             ServiceCondition<OfferFlow>::Make(
                 [](OfferFlow& flow) { return !flow.HasJustInterrupted(); }));
}

Condition Chance(float probability) { return Make<ConditionProbability>(probability); }

Condition Rested(const char* screen, engine::TimeSpan rest) {
  return ConditionSessionScreenShowDatetime(screen, GREAT_EQUALS, rest);
}

// The lowest bet is too high.
Condition IsOutOfCoins() {
  return ServiceCondition<CurrencyInventoryService>::Make([](CurrencyInventoryService& coins) {
    const auto bets = BaseSettingsManager::Get<SlotBetsSettings>();
    return coins.GetValue(bets->BettingCurrency) < bets->Bets.front().Bet;
  });
}

Condition ScreensRested(engine::TimeSpan rest) {
  return All(Rested("HotDealOfferScreen", rest), Rested("SpecialOfferScreen", rest),
             Rested("MiniGameScreen", rest));
}

// Beneath an album, the shop or the panel that sells its game a slot plays on.
Condition IsSlotVisible() {
  return ServiceCondition<IScreenHolderLocator>::Make([](IScreenHolderLocator& locator) {
    const auto holder = locator.GetScreenHolder();
    const auto slot = holder ? holder->GetOnTop<ISlotView>() : engine::Ref<ISlotView>();
    return slot && slot->IsVisible();
  });
}

// A command and when it may run. Of equal priorities the one that was added first runs first.
class RuleTable {
 public:
  void Add(std::shared_ptr<Command> command, Condition condition = nullptr) {
    command->When(std::move(condition));
    rules.push_back(std::move(command));
  }
  Rules rules;
};

void AddBasicScreens(RuleTable& table) {
  table.Add(Make<AnimateShopUpdateCommand>(
                1, On{C::SlotIdleStateEntered, C::SlotFocus, C::EnterToMainScreen}),
            All(ShopUpdateStatusCondition(ShopUpdateStatus::UpdateReady, EQUALS),
                IsTopBarWidgetVisibleCondition()));
  table.Add(Make<ShowInterstitialCommand>(10, "INT_SLOT_LEFT", On{C::LeaveSlot}), MayShowAd());
  table.Add(Make<ShowInterstitialCommand>(
                11, "INT_BIG_WIN",
                On{C::BigWinDone, C::UltraWinDone, C::MegaWinDone, C::HugeWinDone, C::EpicWinDone}),
            MayShowAd());
  table.Add(Make<ShowInterstitialCommand>(12, TimedInterstitialAdService::kPlacement,
                                          On{C::SlotSpinAfterClaimAnimation}),
            All(MayShowAd(), CanShowTimedInterstitial(true), IsSlotVisible()));
  table.Add(Make<SlotsNoInternerCommand>(9300, On{C::NoInternetPopup, C::EnterToMainScreen}),
            ConditionIsInternetReady(false));
  table.Add(Make<ProgressNotKeptCommand>(9200, On{C::EnterToMainScreen, C::SlotIdleStateEntered}),
            IsProgressKept(false));
  table.Add(Make<ProcessConsumeReadyPurchases>(
                100, On{C::FirstEnterToMainScreen, C::EnterToMainScreen, C::StoreInitialised,
                        C::EnterMainScreenFromGame, C::SlotIdleStateEntered, C::SlotFocus}),
            HasOutstandingPurchasesToConsume());
  const auto addPromo = [&](int priority, const char* placement, On categories, int session = 1) {
    table.Add(Make<ShowCrossPromoOfferCommand>(priority, placement, std::move(categories)),
              All(IsCrossPromoAvailableCondition(), MayInterrupt(),
                  ConditionSessionNumber(GREAT_EQUALS, session)));
  };
  // The day's gift comes first. As nothing follows it at once, the way back from a slot counts too,
  // but not on the first evening.
  addPromo(605, "Offer", On{C::FirstEnterToMainScreen, C::EnterMainScreenFromGame}, 2);
  addPromo(9999, "Shop", On{C::LeaveShop});
  addPromo(9999, "InsufficientCoins", On{C::InsufficientCoins});
  table.Add(Make<ShowCrossPromoRewardScreenCommand>(
                99999, On{C::AppResumed, C::FirstEnterToMainScreen, C::EnterMainScreenFromGame}),
            IsCrossPromoInstalledCondition());
  table.Add(Make<UpdateAnalyticStatistics>(9000, On{C::EnterToMainScreen}));
  table.Add(
      Make<WelcomeWeekShowCommand>(610, On{C::FirstEnterToMainScreen, C::EnterMainScreenFromGame}),
      All(IsWelcomeWeekReadyCondition(true), FirstTutorialDone(),
          Any(Rested("WelcomeWeekScreen", kLobbyRest), IsOutOfCoins())));
  table.Add(Make<ReturnWeekShowCommand>(609, On{C::FirstEnterToMainScreen}),
            All(IsWelcomeWeekReadyCondition(false), IsReturnWeekReadyCondition(true),
                FirstTutorialDone()));
  table.Add(Make<InsufficientCoinsCommand>(500, On{C::InsufficientCoins}));
}

// Only to who has never rated, and not again and again.
void AddRateUs(RuleTable& table, const RateUsSettings& settings) {
  const auto add = [&](On wins, ConditionCompare compare, int session, int seconds) {
    table.Add(Make<SlotsShowRateUsCommand>(50, std::move(wins)),
              All(HaveOffersRested(), ConditionSessionShowCount("SlotsRateUsScreen", LESS, 1),
                  ConditionRateUsRated(LESS, 1), ConditionRateUsShowed(LESS_EQUALS, 8),
                  ConditionSessionNumber(compare, session), ConditionSessionTime(GREAT, seconds)));
  };
  if (settings.OldRateUsBehavior) return add(On{C::BigWinDone}, GREAT_EQUALS, 2, 180);
  add(On{C::UltraWinDone}, EQUALS, 1, 240);
  add(On{C::HugeWinDone, C::MegaWinDone, C::EpicWinDone}, EQUALS, 1, 480);
  add(On{C::BigWinDone}, EQUALS, 1, 960);
  add(On{C::UltraWinDone}, GREAT_EQUALS, 2, 120);
  add(On{C::MegaWinDone}, GREAT_EQUALS, 2, 180);
  add(On{C::EpicWinDone}, GREAT_EQUALS, 2, 120);
  add(On{C::HugeWinDone}, GREAT_EQUALS, 2, 180);
  add(On{C::BigWinDone}, GREAT_EQUALS, 2, 240);
}

void AddOffers(RuleTable& table, const GeneralSlotSettings& settings, bool hasOffers) {
  const engine::TimeSpan rest = settings.SpecialOfferViewSafeZone;
  const Condition isTime = All(FirstTutorialDone(), NothingOpensNext(), MayInterrupt());
  if (hasOffers) {
    table.Add(Make<ShowPiggyOrOffersCommand>(
                  600, kHubPopup,
                  On{C::FirstEnterToMainScreen, C::LeaveShop, C::EnterMainScreenFromGame}, 1),
              All(Any(IsAnyOffersActive(), IsFullPiggyUnseen()), isTime,
                  Rested("OfferScreen", kLobbyRest), Chance(settings.OffersMainMenuShowChance)));
  }
  if (!settings.EnableHotAndSpecialDeal) return;
  table.Add(Make<ShowSpecialOfferCommand>(600, kHubPopup,
                                          On{C::FirstEnterToMainScreen, C::EnterToMainScreen}),
            All(isTime, ConditionSessionShowCount("SpecialOfferScreen", LESS, 1)));
  if (settings.AlwaysShowSpecialOffers) {
    const On enter{C::EnterToMainScreen, C::EnterMainScreenFromGame};
    table.Add(Make<ShowHotDealOfferCommand>(600, kHubPopup, enter),
              All(IsHotDealOfferActiveCondition(true), isTime, ScreensRested(rest),
                  Chance(settings.HotDealProbability)));
    table.Add(Make<ShowSpecialOfferCommand>(600, kHubPopup, enter),
              All(isTime, ScreensRested(rest), Chance(settings.SpecialOfferProbability)));
  } else {
    table.Add(Make<ShowSpecialOfferCommand>(500, kHubPopup, On{C::LeaveShop}),
              All(isTime, Chance(0.3f)));
  }
}

// How the player finds the games around the slots.
void AddFeatures(RuleTable& table) {
  table.Add(Make<JigsawPuzzleFeatureUnlockCommand>(100, On{C::PaidSpin}),
            All(IsTutorialRunningCondition(false), JigsawPuzzlePackEnabledCondition(true),
                PuzzlePackTutorialLevelCondition(GREAT_EQUALS),
                BigLevelUpWaitingForClaimCondition(false), JigsawPuzzlePackDroppedCondition(false),
                Make<MetaGameTutorialTypeCondition>(MetaGameTutorialType::None)));
  table.Add(Make<CityBlueprintsUnlockFeatureCommand>(100, On{C::PaidSpin}),
            All(IsTutorialRunningCondition(false), CityBlueprintsEnabledCondition(true),
                CityBlueprintPackTutorialLevelCondition(GREAT_EQUALS),
                BigLevelUpWaitingForClaimCondition(false), CityBlueprintPackDroppedCondition(false),
                Make<MetaGameTutorialTypeCondition>(MetaGameTutorialType::None)));
}

void AddSlotPopups(RuleTable& table, const GeneralSlotSettings& settings, bool hasOffers) {
  const On finished{C::SlotSpinFinishedStateEntered};
  const Condition isTime =
      All(IsTutorialRunningCondition(false), NothingOpensNext(), MayInterrupt());
  // First what the player has reached, then what it brings to buy. A level that came with a feature
  // game shows at the end of that: who buys one game after another makes no other spin.
  const auto levelUp = Make<ClaimLevelUpRewardsCommand>(
      700, On{C::SlotSpinFinishedStateEntered, C::SlotIdleStateEntered});
  levelUp->AsRepeatable();
  table.Add(levelUp, BigLevelUpWaitingForClaimCondition(true));
  table.Add(Make<ShowPiggyOnFullCommand>(550, kSlotPopup, finished),
            All(IsFullPiggyUnseen(), isTime));
  if (hasOffers) {
    table.Add(Make<TryActivateAndShowOfferCommandOnLevel>(600, kSlotPopup, finished),
              All(ShowedOfferOnCurrentLevel(false), IsOffersLevelMilestone(), isTime));
    table.Add(Make<ShowOffersOnLevelCommand>(610, kSlotPopup, finished, 1),
              All(ShowedOfferOnCurrentLevel(false), IsOffersLevelMilestone(), IsAnyOffersActive(),
                  isTime));
  }
  if (!settings.EnableHotAndSpecialDeal) return;
  table.Add(Make<ShowSpecialOfferOnLevelUpCommand>(600, kSlotPopup, finished),
            All(CanShowOfferOnLevelUpCondition(SpecialOfferType::SpecialOffer), isTime));
  // Read at each evaluation: it may be changed from afar.
  const Condition evenIfNotActive =
      Make<DelegateCondition>([&settings] { return settings.ShowHotDealEvenIfNotActive; });
  table.Add(Make<ShowHotDealOfferOnLevelUpCommand>(600, kSlotPopup, finished),
            All(Any(IsHotDealOfferActiveCondition(true), evenIfNotActive),
                CanShowOfferOnLevelUpCondition(SpecialOfferType::HotDeal), isTime));
}

}  // namespace

Rules MakePopupRules(ISettingsDataProvider& provider) {
  const auto settings = provider.Get<GeneralSlotSettings>();
  const bool hasOffers = provider.Get<OffersSettingsCollection>()->Enabled;
  RuleTable table;
  AddBasicScreens(table);
  AddRateUs(table, *provider.Get<RateUsSettings>());
  AddOffers(table, *settings, hasOffers);
  AddFeatures(table);
  AddSlotPopups(table, *settings, hasOffers);
  return table.rules;
}

}  // namespace velmora
