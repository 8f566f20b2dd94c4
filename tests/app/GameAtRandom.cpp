#include "app/GameAtRandom.h"

#include <gtest/gtest.h>

#include "app/ScreenSettings.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Display.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/data/Preferences.h"
#include "engine/data/Variant.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "framework/commands/CommandServiceBase.h"
#include "hub/MainScene.h"
#include "meta/gifts/PiggyBankUserData.h"
#include "meta/minigames/MiniGamesUserData.h"
#include "slots/cascade/ZorvathFeatureGameModuleSettings.h"
#include "slots/collecting/CollectingModuleBase.h"
#include "slots/collecting/PlayCollectingGameState.h"
#include "slots/collecting/ScreenCollectingGameSettings.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/features/gamble/RiskWinSlotState.h"
#include "slots/flooding/SpoilRides.h"
#include "slots/outcome/brain/BrainService.h"
#include "slots/presentation/CylinderBaseSlotAnimationsProvider.h"
#include "slots/reels/SymbolWidget.h"
#include "slots/runtime/BoosterShare.h"
#include "slots/runtime/FailingCommand.h"
#include "slots/runtime/FreeSpinsFeatureGameContext.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {

using engine::Ref;
using engine::WindowEvent;

namespace {

constexpr std::array kPaces = {1.0 / 60, 1.0 / 20, 1.0 / 5, 1.0 / 3};  // seconds a frame

// Takes part in every animation of a slot and of its symbols, and fails now and then.
class FailingAnimator final : public engine::Component, public ISlotAnimatorComponent {
  ENGINE_TYPE(FailingAnimator)
 public:
  bool ShouldPlay(const SlotAnimationContext& context) const override {
    const bool isSymbol = dynamic_cast<const SymbolSlotAnimationContext*>(&context);
    return s_Game && s_Game->Fails(isSymbol ? 0.05f : 1);  // as there are many
  }
  std::shared_ptr<AnimationCommand> GetAnimationTask(const SlotAnimationContext& context) override {
    if (context.speedMultiplier % 2 == 0) throw std::runtime_error("an animation fails");
    return engine::Make<FailingCommand>();
  }

  static inline Ref<GameAtRandom> s_Game;  // symbols are copied
};
ENGINE_DESCRIBE(FailingAnimator) {}

engine::Vec2 CenterOf(const engine::Node& node) {
  const engine::Rect rect = node.GetRect();
  return node.ToWorld({rect.x + rect.width / 2, rect.y + rect.height / 2}).XY();
}

// How gladly the player taps it.
float WeightOf(const std::string& name) {
  static const std::map<std::string, float> weights = {
      {"Spin", 60},      {"Risk", 60},   {"Red", 5},     {"Black", 5},    {"Close", 4},
      {"Options", 0.3f}, {"Exit", 0.2f}, {"Back", 0.2f}, {"Collect", 10},
  };
  if (const auto found = weights.find(name); found != weights.end()) return found->second;
  const auto isSlot = [&](const auto& slot) { return slot->GetName() == name; };
  return std::ranges::any_of(BaseSettingsManager::GetAll<SlotSettings>(), isSlot) ? 10 : 1;
}

}  // namespace

GameAtRandom::GameAtRandom(int seed, float failures) : m_Random(seed), m_Failures(failures) {
  BrainService::Reset(seed);
  engine::PlayerPreferences().Delete("TUTORIAL_SEEN_KEY");  // the guide leads this player
  engine::GameInput().received.Connect(*this, &GameAtRandom::OnInput);
  engine::Scenes().loaded.Connect(*this, &GameAtRandom::OnSceneLoaded);
  Messages().Subscribe(SlotChannelChannelId::LifeCycle::ON_SLOT_ACTIVATE, *this,
                       &GameAtRandom::OnSlotActivate);
  Messages().Subscribe(SlotChannelChannelId::Analytics::ON_TRANSACTION_COMPLETED, *this,
                       &GameAtRandom::OnTransaction);
  Messages().Subscribe(CurrencyMessagesChannelId::CURRENCY_CHANGED, *this,
                       &GameAtRandom::OnBalanceChanged);
}

void GameAtRandom::Start() {
  m_Game = std::make_unique<RunningGame>();
  ILocator& services = engine::Scenes().FindComponent<MainScene>()->GetSceneContext()->Services();
  m_Coins = services.Get<CurrencyInventoryService>();
  m_Tutorials = services.Get<TutorialService>();
  m_Weeks = {services.Get<WelcomeWeekService>(), services.Get<ReturnWeekService>()};
  m_Gifts.assign(m_Weeks.size(), 0);
}

void GameAtRandom::Play(int spins) {
  const float failures = std::exchange(m_Failures, 0.0f);
  const auto countObjects = [&] {
    m_Game->EnterSlot("GoldenOrchard");
    const auto objects = engine::LivingObjects();
    LeaveSlot();
    return objects;
  };
  const auto countCoins = [&] {
    m_Expected = m_Coins->GetValue(BaseSettingsManager::Get<CurrencySettingsCollection>()->CoinID);
  };
  Start();
  countCoins();
  while (m_Spins == 0 && !testing::Test::HasFailure()) {
    Frame();
    if (Chance(0.2f)) Tap();
  }
  EXPECT_TRUE(m_Tutorials->IsTutorialCompleted("FirstSpin"));
  LeaveSlot();
  // From now on all slots are open to the player.
  Ref<LevelProgressService> levels = engine::Scenes()
                                         .FindComponent<MainScene>()
                                         ->GetSceneContext()
                                         ->Services()
                                         .Get<LevelProgressService>();
  levels->SetLevel(42);
  countCoins();
  countObjects();  // what stays from a first visit
  const auto before = countObjects();
  m_Failures = failures;
  while (m_Spins < spins && !testing::Test::HasFailure()) {
    Frame();
    if (Chance(0.2f)) Tap();
  }
  m_Failures = 0;
  if (testing::Test::HasFailure()) return;
  if (failures == 0) {
    EXPECT_TRUE(m_Tutorials->IsTutorialCompleted("CityScene")) << "the guide stays away";
  }
  LeaveSlot();
  Restart();  // the screens that were shown stay until then
  countObjects();
  for (const auto& [name, count] : countObjects()) {
    if (name == "SpriteSheetAnimator") continue;  // popups that were shown keep their coins
    if (name == "FunctionJob") continue;          // a change of scenes may be under way
    const auto found = before.find(name);
    const int expected = found == before.end() ? 0 : found->second;
    // Symbols and sounds differ, and a popup may have been open at the first count.
    EXPECT_LE(count, expected + 30 + expected / 20) << name;
  }
}

void GameAtRandom::LeaveSlot() {
  for (int i = 0; i < 100 && m_Slot; ++i) {
    PressKey("Escape");
    // A wheel waits for its player, and so does the guide.
    if (IsInRide() || m_Tutorials->IsTutorialRunning()) Tap();
    m_Pace = kPaces.back();  // a ride may take minutes
    for (int frame = 0; frame < 30; ++frame) Frame();
  }
  EXPECT_FALSE(m_Slot) << "the slot can't be left";
}

void GameAtRandom::Frame() {
  const double seconds = Chance(0.001f) ? 600 : m_Pace;
  if (Chance(0.0001f) || !m_Game->Frame(seconds)) Restart();
  Check();
}

void GameAtRandom::Restart() {
  Check();
  FollowGamble(nullptr);
  FollowCity(nullptr);
  m_Expected += std::exchange(m_ComingWin, 0) + std::exchange(m_Price, 0);
  m_Game = nullptr;
  Start();
}

void GameAtRandom::Tap() {
  if (Chance(0.02f)) SpoilServices();
  if (Chance(0.1f)) m_Pace = kPaces[m_Random.Range(0, 4)];
  ++m_TapsSinceRest;
  // A slot waits for a player who strolls through the city: back it is, at last.
  if (Chance(m_TapsSinceRest < 500 ? 0.01f : 0.3f)) return PressKey("Escape");
  if (Chance(0.01f)) BeginRide();
  if (Chance(0.01f)) BringPastimes();
  if (Chance(0.01f)) DisturbWindow();
  const engine::Vec2 size = engine::MainDisplay().Size();
  const engine::Rect screen = {0, 0, size.x, size.y};
  std::vector<std::pair<float, engine::Vec2>> places;
  std::vector<std::string> names;
  float sum = 0;
  const auto add = [&](const engine::Node& target) {
    const engine::Vec2 place = CenterOf(target);
    // What a list holds beyond the screen could be dragged here, but not past the guide.
    if (m_Tutorials->IsTutorialRunning() && !screen.Contains(place)) return;
    if (engine::GamePointers().FindClickable(place) != &target) return;
    places.emplace_back(sum += WeightOf(target.GetName()), place);
    names.push_back(target.GetName());
  };
  for (const auto& scene : engine::Scenes().GetScenes()) {
    const engine::Node& root = scene->GetRoot();
    for (const auto* button : root.FindAllInChildren<engine::Button>(engine::Search::ActiveOnly)) {
      add(button->GetNode());
    }
    if (const auto* reels = root.FindInChildren<SimpleSlotWidget>()) add(reels->GetNode());
  }
  const float chosen = m_Random.Value() * sum;
  const auto place =
      std::ranges::upper_bound(places, chosen, {}, &std::pair<float, engine::Vec2>::first);
  if (place == places.end()) return;
  const std::string& name = names[place - places.begin()];
  m_LastTaps.push_back(name);
  if (name == "Buy") m_TapsSinceRest = 0;  // a store may take its time
  Press(place->second, Chance(0.03f) ? 1 : 0);
  if (Chance(0.3f)) {
    Wait(m_Random.Value() * 0.3);
    m_LastTaps.push_back("again");
    Press(place->second, 0);
  }
  // Now and then the player only looks, mostly when a card turns: nothing may go on by itself.
  if (Chance(name == "Red" || name == "Black" ? 0.5f : 0.02f)) Wait(3);
}

void GameAtRandom::Wait(double seconds) {
  for (; seconds > 0; seconds -= m_Pace) Frame();
}

void GameAtRandom::Press(engine::Vec2 place, double seconds) {
  engine::GameInput().Feed({.type = WindowEvent::Type::PointerDown, .position = place});
  do {
    Frame();
    seconds -= m_Pace;
  } while (seconds > 0);
  engine::GameInput().Feed({.type = WindowEvent::Type::PointerUp, .position = place});
  Frame();
}

void GameAtRandom::PressKey(const char* key) {
  m_LastTaps.push_back(key);
  engine::GameInput().Feed({.type = WindowEvent::Type::KeyDown, .text = key});
  Frame();
  engine::GameInput().Feed({.type = WindowEvent::Type::KeyUp, .text = key});
}

// It gets another shape, and lies behind others for a while.
void GameAtRandom::DisturbWindow() {
  constexpr engine::Vec2 kSizes[] = {{480, 270}, {360, 270}, {640, 270}, {270, 480}};
  engine::MainDisplay().SetSize(kSizes[m_Random.Range(0, 4)]);
  engine::Scenes().TellPause(true);
  Frame();
  engine::Scenes().TellPause(false);
}

void GameAtRandom::OnSceneLoaded(engine::Scene& scene) {
  if (auto* provider = scene.GetRoot().FindInChildren<CylinderBaseSlotAnimationsProvider>()) {
    FailingAnimator::s_Game = *this;
    provider->GetNode().AddComponent<FailingAnimator>();
    for (auto* symbol : scene.GetRoot().FindAllInChildren<SymbolWidget>()) {
      symbol->GetNode().AddComponent<FailingAnimator>();
    }
    SpoilScreens();
  }
}

void GameAtRandom::SpoilScreens() {
  static const std::map<std::string, std::string> popups = {
      {"BigLevelUpScreen", "levels/big"},     {"MegaLevelUpScreen", "levels/mega"},
      {"OptionsScreen", "screens/options"},   {"RedBlackRiskSlotScreen", "slot/gamble"},
      {"RewardClaimScreen", "rewards/claim"}, {"SlotPayTableScreen", "paytable/screen"},
  };
  std::map<std::string, std::string> screens = popups;
  for (auto& [screen, file] : screens) {
    if (m_Failures > 0 && Chance(0.5f)) file = "nowhere";
  }
  engine::PopulateFromJson(*BaseSettingsManager::Get<ScreenSettings>(),
                           fmt::format("{{\"Screens\": {}}}", engine::ToJson(screens)), "spoilt");
  SpoilScreensOf<ZorvathFeatureGameModuleSettings>("features/fire-mountain-promise",
                                                   "features/fire-mountain-total");
  SpoilScreensOf<SymbolFloodingFeatureGameSettings>("features/clover-promise", "features/total");
  constexpr const char* kCity[] = {"city/start", "city/screen", "city/total"};
  for (const auto& city : BaseSettingsManager::GetAll<ScreenCollectingGameSettings>()) {
    for (auto& screen : city->Screens) {
      const bool isThere = m_Failures == 0 || Chance(0.5f);
      screen.ScreenReference =
          engine::AssetReference(isThere ? kCity[static_cast<int>(screen.ScreenType)] : "nowhere");
    }
  }
}

template <typename Ride>
void GameAtRandom::SpoilScreensOf(const char* start, const char* end) {
  const auto spoil = [this](const char* file) { return Fails(10) ? "nowhere" : file; };
  for (const auto& ride : BaseSettingsManager::GetAll<Ride>()) {
    engine::PopulateFromJson(
        *ride,
        fmt::format(R"({{"StartScreenReference": "{}", "FinishScreenReference": "{}"}})",
                    spoil(start), spoil(end)),
        "spoilt");
  }
}

void GameAtRandom::OnSlotActivate(Ref<SimpleSlotContext> context) {
  // Who comes back from the city is in the same slot.
  if (context != m_Context) m_Bonus = WinMultiplier::ZERO;
  m_Context = context;
  m_Slot = context->Services().Get<SimpleSlot>();
  m_Slot->RegisterPreProcessor(*this);
  m_Slot->RegisterSpinListener(*this);
  context->Win().OnTotalWinChanged().Connect(*this, &GameAtRandom::OnTotalWinChanged);
}

Ref<FeatureSlotModule> GameAtRandom::Feature() const {
  return m_Slot ? m_Context->Services().Get<FeatureSlotModule>() : nullptr;
}

void GameAtRandom::BeginRide() {
  const auto feature = Feature();
  if (feature && feature->CanStartFeatureGame()) feature->StartFeatureGame();
  const auto glass = m_Slot ? m_Context->Services().Get<CollectingModuleBase>() : nullptr;
  if (!glass || Chance(0.7f) ||
      !dynamic_cast<IdleSlotState*>(m_Slot->StateMachine().CurrentState().get()))
    return;
  const SymbolValue coin{m_Context->CurrentBet() / 3, SymbolCoordinates::None};
  while (!glass->IsBlocked()) glass->ModuleContext().AddCollectedSymbolValues({coin});
}

// Its wins are paid at its end, or when the slot is left.
bool GameAtRandom::IsInRide() const {
  const auto feature = Feature();
  return feature && (feature->Context()->GameActive() || feature->Context()->ShouldTrigger());
}

void GameAtRandom::PreProcessSpin() {
  m_IsFreeSpin = m_Context->FreeSpinCount() > 0;
  if (!IsInRide() && std::exchange(m_WasInRide, false)) m_Bonus = WinMultiplier::ZERO;
  if (!IsInRide()) SpoilRides(Fails(10));
  if (Fails()) throw std::runtime_error("the spin fails");
}

void GameAtRandom::OnSpin(const ISlotRuntimeData& slot, std::int64_t) {
  SpoilRides(false);
  ++m_Spins;
  m_TapsSinceRest = 0;
  m_Price = 0;
  const ISpinData& spin = *slot.CurrentSpin();
  const auto boosters = m_Context->Services().Get<BoosterService>();
  if (boosters->IsBoosterActive(BoosterType::Coins)) {
    m_Bonus = boosters->GetBoosterMultiplier(BoosterType::Coins);
  }
  m_Expected += spin.Win().Value + BoosterShare(spin, m_Bonus);
  if (!m_IsFreeSpin) m_Expected -= spin.Bet().Value;
  m_WasInRide = IsInRide();
  m_ComingWin = slot.Win().ComingWin().TotalValue().Value;
  // Turns of a wheel are no spins: it has won with the spin that brings it.
  const auto feature = Feature();
  if (feature && !dynamic_cast<const IFreeSpinFeatureGame*>(feature->Context().get())) {
    m_Expected += std::exchange(m_ComingWin, 0);
  }
  if (spin.IsWin() && !m_WasInRide) m_Bonus = WinMultiplier::ZERO;
}

void GameAtRandom::OnTransaction(TransactionAnalyticsEventContext transaction) {
  if (transaction.CurrencyType != AnalyticsCurrencyType::Coins) return;
  m_Expected += transaction.Value;
  if (transaction.Source == "buy_feature_game_coins") m_Price = -transaction.Value;
}

// A gift that waited and waits no more was taken.
void GameAtRandom::FollowWeeks() {
  for (std::size_t i = 0; i < m_Weeks.size(); ++i) {
    std::int64_t gift = 0;
    if (m_Weeks[i]->HasClaimableReward()) {
      const int day = m_Weeks[i]->CurrentDay();
      gift = m_Weeks[i]->GetRewards(day)->Rewards()[0]->Count();
      if (day == m_Weeks[i]->DayCount() - 1) {
        gift += m_Weeks[i]->GetFinalRewards()->Rewards()[0]->Count();
      }
    } else {
      m_Expected += m_Gifts[i];
    }
    m_Gifts[i] = gift;
  }
}

void GameAtRandom::SpoilServices() {
  constexpr const char* kAds[] = {"Success", "Failure", "Silence", "RewardAfterClose"};
  constexpr const char* kSales[] = {"Sell",      "Decline",      "Fail",     "Pend",
                                    "SellTwice", "SellSilently", "SellLate", "SendForeignReceipt"};
  const auto folder = engine::DataFolder() / "Platform";
  engine::WriteFile(folder / "Ads.json", fmt::format(R"({{"NoFill": {}, "Shows": ["{}"]}})",
                                                     Chance(0.2f), kAds[m_Random.Range(0, 4)]));
  engine::Variant books;
  if (exists(folder / "Store.json")) {
    books = engine::FromJson<engine::Variant>(engine::ReadText(folder / "Store.json"), "books");
  }
  // The log warns of the last of them.
  books["Next"] = engine::Variant::List{kSales[m_Random.Range(0, m_Failures > 0 ? 8 : 7)]};
  engine::WriteFile(folder / "Store.json", engine::ToJson(books));
}

// A mini game is ready again, and the pig is full.
void GameAtRandom::BringPastimes() {
  const auto* lobby = engine::Scenes().FindComponent<MainScene>(engine::Search::All);
  IDataModuleProvider& data = lobby->GetSceneContext()->UserData();
  const auto miniGames = data.Get<MiniGamesUserData>();
  miniGames->TimerData->ExpirationUtcSeconds = 0;
  miniGames->WasPlayedForAd = false;
  const auto pig = data.Get<PiggyBankUserData>();
  pig->m_PiggyBankCoins = pig->m_PiggyBankMaxCoins;
  pig->m_WasShownFull = false;
}

// Two quick taps at one place mean what the first one hit, and may pay for that once.
void GameAtRandom::OnInput(const WindowEvent& event) {
  if (event.type == WindowEvent::Type::KeyDown) m_Wish = {};
  if (event.type != WindowEvent::Type::PointerDown) return;
  const engine::Ref<engine::Node> target(engine::GamePointers().FindClickable(event.position));
  const double now = engine::GameClock().RealNow();
  if (event.position != m_Wish.place || now - m_Wish.tapped >= 0.4) {
    m_Wish = {
        .place = event.position, .target = target, .tapped = now, .stopsSpins = IsAutoSpinOn()};
  } else if (target != m_Wish.target || m_Wish.stopsSpins) {
    m_Wish.mayPay = false;
  }
  m_Wish.age = 0;
}

bool GameAtRandom::IsAutoSpinOn() const {
  return m_Slot && m_Context->Services().Get<ISpinHandle>()->AutoSpin();
}

// A tap may wait for a popup to close.
void GameAtRandom::FollowWish() {
  m_Wish.age += std::min(engine::GameClock().DeltaTime(), 0.1f);
  if (m_Slot && m_Context->Services().Get<ISpinHandle>()->NextSpinAuto() &&
      m_Context->Services().Get<WaitForAllImportantCommands>()->MustWait()) {
    m_Wish.age = 0;
    m_Wish.mayPay = true;
  }
}

void GameAtRandom::OnBalanceChanged(CurrencyValue change, bool) {
  if (change.Value >= 0 || IsAutoSpinOn()) return;
  // A second may end within a frame.
  EXPECT_LT(m_Wish.age, 1 + m_Pace) << "pays long after the last tap\n" << Describe();
  // A spin that fails is over at once, and the second tap begins another.
  EXPECT_TRUE(std::exchange(m_Wish.mayPay, m_Failures > 0)) << "pays unasked\n" << Describe();
}

void GameAtRandom::Check() {
  // A ride that is made after its start may win a little more or less. Extra spins that the player
  // leaves out are paid without the booster.
  const bool isInFreeSpins =
      IsInRide() && dynamic_cast<const IFreeSpinFeatureGame*>(Feature()->Context().get());
  if (m_Slot && (isInFreeSpins || m_ComingWin != 0)) {
    m_ComingWin = m_Context->Win().ComingWin().TotalValue().Value;
  }
  FollowWeeks();
  const IState* state = m_Slot ? m_Slot->StateMachine().CurrentState().get() : nullptr;
  FollowWish();
  FollowGamble(state);
  FollowCity(state);
  const auto* idle = dynamic_cast<const IdleSlotState*>(state);
  if (m_Slot && (!idle || idle->Spin())) {
    ASSERT_LT(m_TapsSinceRest, 1000) << "the slot doesn't come back to idle\n" << Describe();
    return;
  }
  m_TapsSinceRest = 0;
  if (IsInRide()) return;
  if (!m_Slot) m_Expected += std::exchange(m_ComingWin, 0) + std::exchange(m_Price, 0);
  const SettingsID<CurrencySettings> coins =
      BaseSettingsManager::Get<CurrencySettingsCollection>()->CoinID;
  ASSERT_EQ(m_Coins->GetValue(coins), m_Expected) << Describe();
  if (m_LastTaps.size() > 20) m_LastTaps.erase(m_LastTaps.begin(), m_LastTaps.end() - 20);
  if (m_Expected < 100'000) {
    m_Expected += 1'000'000;
    m_Coins->Add({coins, 1'000'000});
  }
}

void GameAtRandom::FollowGamble(const IState* state) {
  const auto* gamble = dynamic_cast<const RiskWinSlotState*>(state);
  if (gamble && !m_Risk) m_Stake = m_Context->CurrentSpin()->Win().Value;
  if (!gamble && m_Risk) m_Expected += m_Risk->Lose() ? -m_Stake : m_Gain;
  m_Risk = gamble;
  // The display is behind while a card turns.
  if (gamble) m_Gain = m_Context->Win().UnprocessedWin().TotalValue().Value;
}

// A full glass pays in its city, or owes that to a player who leaves.
void GameAtRandom::FollowCity(const IState* state) {
  if (!state) m_Expected += std::exchange(m_CityOwes, 0);
  const bool isInCity = dynamic_cast<const PlayCollectingGameState*>(state);
  m_CityOwes = isInCity ? m_Context->Win().ComingWin().TotalValue().Value : 0;
  if (isInCity) m_WasInRide = true;  // the booster has had its win
}

void GameAtRandom::OnTotalWinChanged(const WinRecord&, const WinRecord& change) {
  const IState* state = m_Slot ? m_Slot->StateMachine().CurrentState().get() : nullptr;
  if (dynamic_cast<const PlayCollectingGameState*>(state)) m_Expected += change.TotalValue().Value;
}

std::string GameAtRandom::Describe() const {
  const auto* state = m_Slot ? m_Slot->StateMachine().CurrentState().get() : nullptr;
  const auto* spin = m_Context ? m_Context->CurrentSpin() : nullptr;
  return fmt::format("in {} after {} spins; bet {}, won {}; taps: {}",
                     state ? engine::ClassName(*state) : "the lobby", m_Spins,
                     spin ? spin->Bet().Value : 0, spin ? spin->Win().Value : 0,
                     fmt::join(m_LastTaps, " "));
}

}  // namespace velmora
