#pragma once

#include <functional>

#include "app/HubApp.h"
#include "app/SlotHubDataManager.h"
#include "economy/levels/LevelUpRewardService.h"
#include "economy/offers/OfferFlow.h"
#include "economy/offers/OfferService.h"
#include "economy/segmentation/CurrencySegmentationService.h"
#include "economy/shop/PurchaseProcessor.h"
#include "economy/shop/StorePurchaser.h"
#include "engine/scene/Node.h"
#include "engine/task/ThreadPool.h"
#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"
#include "framework/animation/AnimationQueueProcessor.h"
#include "framework/core/IdService.h"
#include "framework/settings/SettingsManager.h"
#include "framework/time/SimpleTimersService.h"
#include "meta/gifts/AdChestsService.h"
#include "meta/gifts/WeeklyRewardsService.h"
#include "services/ads/SlotsApplovinAdsService.h"
#include "services/analytics/AnalyticsBackendService.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/StatisticsService.h"
#include "services/player/TimeZoneService.h"
#include "slots/collecting/MultiRiskCollectingGameModule.h"
#include "slots/features/gamble/RedBlackRiskGame.h"
#include "slots/outcome/brain/BrainService.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/scripted/ScriptedWinService.h"
#include "slots/runtime/SimpleSlot.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/runtime/SlotStateAwaiter.h"
#include "slots/runtime/TestScreens.h"

// A whole slot without screen and scene, for tests and benchmarks.
namespace velmora {

// Stands for reels, animations, spin button and screen. Every animation ends at once, unless a test
// wants another one.
class TestPresentation final : public engine::Object,
                               public ISlotVisual,
                               public ISlotAnimationsProvider,
                               public ISpinHandle,
                               public ISlotView {
 public:
  // Gets "enter", "idle", "spin", "win", "lines" or "feature lines".
  std::function<Command(const char* animation)> makeAnimation = [](const char*) {
    return AnimationCommand::Empty();
  };

  void SetSymbols(std::shared_ptr<const SymbolGrid> grid) override { symbols = std::move(grid); }
  void ApplyWidgetsToInnerCells() override {}
  std::map<SymbolCoordinates, engine::Ref<SymbolWidget>> GetCoordSymbolsWidgets(
      const SymbolCoordinatesSet&) const override {
    return {};
  }
  engine::Ref<SymbolWidget> GetSymbolVisual(const SlotSymbolSettingId&, int) override { return {}; }
  void SetSymbolVariant(const SlotSymbolSettingId&, int) override {}
  engine::Rect GetWorldRect(SymbolCoordinates, float) const override { return {}; }

  Command GetSlotEnterAnimationCommand() override { return makeAnimation("enter"); }
  Command GetIdleAnimationCommand() override { return makeAnimation("idle"); }
  Command GetSpinAnimation() override { return makeAnimation("spin"); }
  Command GetWinAnimation() override {
    isWinLit = true;
    return makeAnimation("win");
  }
  Command GetWinLinesAnimation() override { return makeAnimation("lines"); }
  Command GetFeatureStartWinLinesAnimation() override { return makeAnimation("feature lines"); }
  void Reset() const override { isWinLit = false; }
  void SetResultAnimationType(WinLinesAnimationType) override {}
  void SetSpeed(int) override {}
  int GetAutoSpinDelay() const override { return autoSpinDelay; }
  int GetSpeedUpSpinDelay() const override { return speedUpSpinDelay; }
  engine::Task<> PlayFeatureGameAnimation(SlotAnimationPhase,
                                          engine::Ref<FeatureGameContext>) override {
    return {};
  }

  bool AutoSpin() const override { return autoSpin; }
  bool NextSpinAuto() const override { return nextSpinAuto; }
  bool AutoSpinLocked() const override { return autoSpinLocked; }
  void SetSpinHandle(const SpinHandleData&) override {}
  void OnSpin() override { nextSpinAuto = false; }
  void SetNextSpinAuto(bool on) override { nextSpinAuto = on; }
  void SetAutoSpin(bool on) override {
    if (!on || !autoSpinLocked) autoSpin = on;
  }
  void LockAutoSpin(bool on) override { autoSpinLocked = on; }

  bool ExitLocked() const override { return !exitBlockers.empty(); }
  void AddExitBlocker(const void* blocker) override { exitBlockers.insert(blocker); }
  void RemoveExitBlocker(const void* blocker) override { exitBlockers.erase(blocker); }
  engine::Signal<bool>& OnExitBlockerChanged() override { return exitBlockerChanged; }
  bool IsVisible() const override { return isVisible; }
  engine::Task<> FadePanels(bool) override { return {}; }
  engine::Task<engine::Ref<ScreenWidget>> InstantiateComponent(std::string, SlotScreenPlacement,
                                                               bool) override {
    co_return nullptr;
  }
  engine::Task<> ShowBottomBarHighWin(SlotWinType, CurrencyValue) override { return {}; }

  std::shared_ptr<const SymbolGrid> symbols;
  int autoSpinDelay = 0;
  int speedUpSpinDelay = 0;
  bool autoSpin = false;
  bool nextSpinAuto = false;
  bool autoSpinLocked = false;
  bool isVisible = true;
  mutable bool isWinLit = false;
  std::set<const void*> exitBlockers;
  engine::Signal<bool> exitBlockerChanged;

 private:
  engine::Node& ProviderNode() const override { throw std::logic_error("There are no nodes"); }
};

// The screen of the gamble, on which a test makes the picks.
class TestRiskGameView final : public engine::Object, public IRedBlackRiskGameView {
 public:
  engine::Task<> Show(engine::Ref<IRedBlackRiskGameHandler> newHandler, CurrencyValue newWin,
                      CurrencyValue newPossibleWin) override {
    if (onShow) onShow();
    handler = newHandler;
    RefreshWin(std::move(newWin), std::move(newPossibleWin), false);
    m_Hidden = {};
    return {};
  }
  void RefreshWin(CurrencyValue newWin, CurrencyValue newPossibleWin, bool isFinished) override {
    win = newWin.Value;
    possibleWin = newPossibleWin.Value;
    finished = isFinished;
  }
  void Close() override {
    handler = nullptr;
    m_Hidden.SetResult();
  }
  engine::Task<> WaitForHide() override { return m_Hidden.GetTask(); }

  std::function<void()> onShow;
  engine::Ref<IRedBlackRiskGameHandler> handler;  // while it is open
  std::int64_t win = 0;
  std::int64_t possibleWin = 0;
  bool finished = false;

 private:
  engine::TaskSource<> m_Hidden;
};

// The city in which the coins of a full glass are risked. A test decides before each row.
class TestCityView final : public engine::Object, public ICollectingGameView {
 public:
  engine::Task<> ShowStartScreen() override { return onShow("start"); }
  engine::Task<> PlayGame(std::function<void()> onShown,
                          std::function<void()> onBeforeClose) override {
    co_await onShow("city");
    onShown();
    do {
      onWin(game->TotalWin());
      co_await onShow("choice");
    } while (!HasEnded() && risks() && (game->Risk(), true));
    onBeforeClose();
  }
  engine::Task<> ShowWinScreen(WinRecord) override { return onShow("win"); }

  // How long the player looks at it, or what keeps it from being shown.
  std::function<engine::Task<>(std::string_view screen)> onShow = [](std::string_view) {
    return engine::Task<>();
  };
  std::function<void(const CurrencyValue&)> onWin = [](const CurrencyValue&) {};
  std::function<bool()> risks = [] { return false; };
  engine::Ref<MultiRiskCollectingGameContext> game;  // none in other slots

 private:
  bool HasEnded() const {
    const bool hasLost = game->CurrentItemLevel() && !game->IsCurrentWheelLevelWin();
    return hasLost || game->AllTiersFinished();
  }
};

// A new player with the services of the whole game, but for what needs a screen or a device. With a
// storage it is the player whose data lies there.
class HeadlessGame {
 public:
  explicit HeadlessGame(std::string_view profile = "", engine::Ref<IUserDataStorage> storage = {})
      : user(engine::Make<User>(data, storage)) {
    context->SetVeylEvents(events);
    context->SetSettings(BaseSettingsManager::LoadSetting());
    storage ? user->Load().Result() : data->LoadProfile(profile);
    context->SetDataModules(data);
    context->SetServiceLocator(services);
    const std::shared_ptr<engine::Object> all[] = {
        clock,
        engine::Make<IdService>(),
        user,
        engine::Make<TimeZoneService>(),
        engine::Make<SimpleTimersService>(),
        engine::Make<MetaTimerService>(),
        engine::Make<SlotsApplovinAdsService>(),
        engine::Make<SlotStateAwaiter>(),
        engine::Make<OfferFlow>(),
        engine::Make<AnalyticsService>(),
        engine::Make<AnalyticsBackendService>(),
        engine::Make<StatisticsService>(),
        engine::Make<WaitForAllImportantCommands>(),
    };
    for (const auto& service : all) services->Register(service);
    for (const auto& service : HubApp::ConstructHubServices()) services->Register(service);
    services->Register(engine::Make<WelcomeWeekService>());
    services->Register(engine::Make<ReturnWeekService>());
    services->Initialize().Result();
    services->Start(events).Result();
  }
  ~HeadlessGame() {
    for (int i = 0; i < 3; ++i) engine::Frames().Step(0.1);  // for animations that were cut short
    services->DeInitialize();
    BaseSettingsManager::Unload();
  }

  template <typename T>
  T& Get() {
    return *services->Get<T>();
  }
  SettingsID<CurrencySettings> CoinID() {
    return BaseSettingsManager::Get<CurrencySettingsCollection>()->CoinID;
  }
  std::int64_t Coins() { return Get<CurrencyInventoryService>().GetValue(CoinID()); }
  bool IsBoosted() { return Get<BoosterService>().IsBoosterActive(BoosterType::Coins); }

  // The player comes back so much later, and what has begun ends.
  void Pass(double hours) {
    clock->start += engine::TimeSpan::FromHours(hours);
    for (int i = 0; i < 10; ++i) {
      engine::Frames().Step(0);
      events->OnUpdate();
    }
  }
  // With the ad network that is in place: see FakeAdNetwork.
  void StartAds() {
    auto& ads = Get<SlotsApplovinAdsService>();
    const AdsSettings& settings = *BaseSettingsManager::Get<AdsSettings>();
    const engine::Task<> start = ads.Init(settings);
    while (!start.IsFinished()) Pass(0);
    ads.InitAdUnits(settings);
  }

  class GameTime final : public engine::Object, public ITimeService {
   public:
    engine::DateTime Now() const override { return UtcNow(); }
    engine::DateTime UtcNow() const override {
      return start + engine::TimeSpan::FromSeconds(engine::GameClock().Now());
    }
    float Time() const override { return static_cast<float>(engine::GameClock().Now()); }
    engine::DateTime start{2026, 1, 1};
  };

  std::shared_ptr<GameTime> clock = engine::Make<GameTime>();
  std::shared_ptr<VeylEventsHandler> events = engine::Make<VeylEventsHandler>();
  std::shared_ptr<SlotHubDataManager> data = engine::Make<SlotHubDataManager>();
  std::shared_ptr<User> user;
  std::shared_ptr<AppContext> context = engine::Make<AppContext>();
  std::shared_ptr<DependencyManager> services = engine::Make<DependencyManager>(
      ContextInitializers::For<IContext>(context), engine::Ref<ILocator>());
};

// One visit of a slot.
class HeadlessSlot {
 public:
  HeadlessSlot(HeadlessGame& game, std::string_view name) : m_Game(game) {
    for (const auto& each : BaseSettingsManager::GetAll<SlotSettings>()) {
      if (each->GetName() == name) settings = each;
    }
    context = engine::Make<SimpleSlotContext>(game.context, *settings);
    services = engine::Make<DependencyManager>(ContextInitializers::For<SimpleSlotContext>(context),
                                               engine::Ref<ILocator>(game.services));
    context->SetServiceLocator(services);
    slot = settings->CreateSlot();
    services->Register(riskGame);  // found before the real ones
    services->Register(city);
    slot->RegisterDependencies(*services);
    const std::shared_ptr<engine::Object> all[] = {
        slot,
        engine::Make<BrainService>(*settings),
        engine::Make<PlayerBetsService>(),
        messages,
        animations,
        presentation,
        screens,
    };
    for (const auto& service : all) services->Register(service);
    const engine::Task<> initialization = services->Initialize();
    while (!initialization.IsFinished()) engine::Frames().Step(0);
    initialization.Result();
    services->Start(game.events).Result();
    const auto collecting = services->Get<MultiRiskCollectingGameModule>();
    if (collecting) city->game = collecting->Game();
    game.Get<ScriptedWinService>().EnterSlot(*services);
    slot->Start();
  }
  ~HeadlessSlot() {
    m_Game.Get<ScriptedWinService>().LeaveSlot();
    services->DeInitialize();
    context->Dispose();
  }

  // A frame; false when the player has left.
  bool Step(double seconds = 1.0 / 60) {
    engine::FinishPoolWork();  // in real time a ride takes a few frames
    engine::Frames().Step(seconds);
    m_Game.events->OnUpdate();
    return slot->OnUpdate(static_cast<float>(seconds));
  }
  // At least one frame.
  template <typename Condition>
  void StepUntil(Condition condition) {
    for (int frames = 0; frames < 100000; ++frames) {
      Step();
      if (condition()) return;
    }
    throw std::runtime_error("The slot hangs");
  }
  template <typename State>
  void StepUntilIn() {
    StepUntil([this] { return IsIn<State>(); });
  }
  template <typename... Args>
  void Send(const MessageChannel<Args...>& channel, std::type_identity_t<Args>... args) {
    messages->Publish(channel, args...);
  }
  template <typename State>
  bool IsIn() const {
    return dynamic_cast<const State*>(slot->StateMachine().CurrentState().get()) != nullptr;
  }
  PlayerBetsService& Bets() { return *services->Get<PlayerBetsService>(); }

  engine::Ref<SlotSettings> settings;
  std::shared_ptr<SimpleSlotContext> context;
  std::shared_ptr<DependencyManager> services;
  std::shared_ptr<SimpleSlot> slot;
  std::shared_ptr<MessageBroker> messages = engine::Make<MessageBroker>();
  std::shared_ptr<AnimationQueueProcessor> animations = engine::Make<AnimationQueueProcessor>();
  std::shared_ptr<TestPresentation> presentation = engine::Make<TestPresentation>();
  std::shared_ptr<TestScreens> screens = engine::Make<TestScreens>();
  std::shared_ptr<TestRiskGameView> riskGame = engine::Make<TestRiskGameView>();
  std::shared_ptr<TestCityView> city = engine::Make<TestCityView>();

 private:
  HeadlessGame& m_Game;
};

}  // namespace velmora
