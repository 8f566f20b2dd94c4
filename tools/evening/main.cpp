// Lets new players spend an evening with the real game, with pauses as people make them, and tells
// what came when: popups that nobody asked for, what is nice, and what is new. One closes every
// popup, the next takes all that is free. The guide goes with them, and they do what he wants.
//
//   velmora_evening [PLAYERS] [MINUTES] [SEED]        4 players, 30 minutes each

#include <fmt/format.h>

#include <filesystem>
#include <numeric>

#include "app/RunningGame.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/input/Input.h"
#include "engine/log/Log.h"
#include "ForgetPlayer.h"
#include "framework/random/SeedRandom.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/tutorials/TutorialService.h"
#include "meta/packs/PackGameService.h"
#include "services/ChannelId.h"
#include "slots/outcome/brain/BrainService.h"
#include "slots/runtime/FeatureGameContext.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/screens/SimpleSlotScreen.h"

namespace velmora {
namespace {

constexpr double kFrame = 1.0 / 30;
constexpr int kNiceWin = 5;    // bets
constexpr int kLargeWin = 20;  // after which nothing should interrupt for a while
constexpr double kSecondsOfJoy = 30;

// What a player taps who takes all that is free, in this order.
constexpr const char* kGladly[] = {"Turn", "Claim", "Collect", "Take", "Ok", "Free", "Go", "Spin"};

struct Report {
  std::vector<double> popups;    // when they came
  std::vector<double> niceGaps;  // seconds between nice things
  std::vector<double> news;      // when something showed for the first time
  int repeated = 0;              // the same one twice in a row
  int inJoy = 0;                 // soon after a large win
};

class Evening final : public engine::Object, public ISlotSpinListeners {
 public:
  Evening(int seed, bool takesAll) : m_Random(seed), m_TakesAll(takesAll) {
    SeedRandom::SeedFreshSeeds(seed);
    BrainService::Reset(seed);
    Messages().Subscribe(SlotChannelChannelId::LifeCycle::ON_SLOT_ACTIVATE, *this,
                         &Evening::OnSlotActivate);
    Messages().Subscribe(SlotChannelChannelId::LifeCycle::ON_SLOT_DEACTIVATE, *this,
                         &Evening::OnSlotDeactivate);
    Messages().Subscribe(LevelMessagesChannelId::LEVEL_UP, *this, &Evening::OnLevelUp);
    Messages().Subscribe(ChannelId::Analytics::PRODUCT_IMPRESSION_ANALYTICS, *this,
                         &Evening::OnOffer);
  }

  Report Play(double minutes) {
    engine::Scenes().Load("first");
    while (m_Now < minutes * 60 && m_Program.Step(kFrame)) {
      engine::FinishPoolWork();
      m_Now += kFrame;
      Look();
      LookForPacks();
      if (m_Now >= m_NextMove) Move();
    }
    Say("ends on " + m_Top);
    return std::move(m_Report);
  }

  void OnSpin(const ISlotRuntimeData& slot, std::int64_t) override {
    ++m_Spins;
    const ISpinData& spin = *slot.CurrentSpin();
    const double bets = double(spin.Win().Value) / double(spin.Bet().Value);
    if (bets >= kLargeWin) m_LargeWin = m_Now;
    if (bets >= kNiceWin) NoteNice(fmt::format("a win of {:.0f} bets", bets));
  }

 private:
  void OnSlotActivate(engine::Ref<SimpleSlotContext> slot) {
    m_Slot = slot;
    m_LeaveAt = m_Now + 60 * (5 + 5 * m_Random.Value());
    slot->Services().Get<ISlot>()->RegisterSpinListener(*this);
    for (const auto& game : slot->Services().GetAll<FeatureGameContext>()) {
      game->OnFeatureGameActivation.Connect(*this, &Evening::OnFeatureGame);
    }
  }
  void OnSlotDeactivate() { m_Slot = nullptr; }
  void OnLevelUp(const LevelUpEventHandler& levels) {
    NoteNice(fmt::format("level {}", levels.CurrentLevel));
    for (const auto& slot : BaseSettingsManager::Get<SlotUnlockSettings>()->SlotUnlockDefinitions) {
      if (slot.RequiredLevel > levels.PreviousLevel && slot.RequiredLevel <= levels.CurrentLevel) {
        NoteNew(slot.Game->GetName());
      }
    }
  }
  void OnOffer(const OfferImpressionEventData& offer) {
    m_Offer = offer.OfferId;
    if (offer.OfferId != "Shop") NoteNew("offer " + offer.OfferId);
  }
  void OnFeatureGame(bool active, FeatureGameContext&) {
    if (active) NoteNice("a feature game");
  }

  void NoteNice(std::string what) {
    m_Report.niceGaps.push_back(m_Now - std::exchange(m_LastNice, m_Now));
    Say(what);
  }
  void NoteNew(const std::string& what) {
    if (!m_Known.insert(what).second) return;
    m_Report.news.push_back(m_Now);
    Say("NEW: " + what);
  }
  void Say(const std::string& what) const {
    fmt::print("  {:>2}:{:02}  {}\n", int(m_Now) / 60, int(m_Now) % 60, what);
  }

  static engine::Ref<IContext> Lobby() {
    const auto* lobby = engine::Scenes().FindComponent<MainScene>(engine::Search::All);
    return lobby ? lobby->GetSceneContext() : nullptr;
  }
  static std::string TopScreen() {
    const auto lobby = Lobby();
    const auto stack = lobby ? lobby->Services().Get<ScreenHolderStack>() : nullptr;
    const auto holder = stack ? stack->GetScreenHolder() : nullptr;
    const auto top = holder ? holder->GetTopOnStack() : nullptr;
    return top ? engine::ClassName(*top) : "";
  }

  void LookForPacks() {
    const auto lobby = Lobby();
    if (!lobby) return;
    for (const auto& game : lobby->Services().GetAll<PackGameService>()) {
      if (game->HasPackDropped()) NoteNew(fmt::format("packs of {}", game->GetPackGameName()));
    }
  }

  // A screen that has come to the top and was not asked for.
  void Look() {
    const std::string top = TopScreen();
    if (top == m_Top) return;
    const std::string before = std::exchange(m_Top, top);
    m_NextMove = std::max(m_NextMove, m_Now + 1.5 + 2 * m_Random.Value());
    const bool isExpected = top.empty() || m_Now < m_GropedAt + 2 || top == "HubMenuScreen" ||
                            top == "SimpleSlotScreen" || top == "SlotHighWinScreen" ||
                            top == std::exchange(m_Asked, "") || top == "ShopScreen" ||
                            top.starts_with("JigsawPuzzle") || top.starts_with("CityBlueprints") ||
                            IsPartOfGame() || IsReward(before);
    if (isExpected) return;
    Say((IsReward(top) ? "reward: " : "POPUP: ") + top);
    if (IsReward(top)) return;
    const bool isOffer = top.ends_with("OfferScreen");
    // Neither is news: a day's gift comes first in the lobby, a question after a large win.
    if (!isOffer && top != "WelcomeWeekScreen" && top != "SlotsRateUsScreen") NoteNew(top);
    m_Report.popups.push_back(m_Now);
    m_Report.repeated += m_LastPopup == (isOffer ? m_Offer : top);
    m_LastPopup = isOffer ? m_Offer : top;
    m_Report.inJoy += m_Now - m_LargeWin < kSecondsOfJoy;
  }

  static bool IsReward(const std::string& screen) {
    return screen == "BigLevelUpScreen" || screen == "MegaLevelUpScreen" ||
           screen == "RewardClaimScreen" || screen == "WelcomeWeekRewardClaimScreen";
  }

  // Popups of a feature game.
  bool IsPartOfGame() const {
    if (!m_Slot) return false;
    const auto game = m_Slot->Services().Get<FeatureGameContext>();
    return game && (game->GameActive() || game->IsComing() || game->ShouldTrigger());
  }

  static bool IsGuided() {
    const auto lobby = Lobby();
    return lobby && lobby->Services().Get<TutorialService>()->IsTutorialRunning();
  }

  // The guide wants something, or a game does that the bot doesn't know.
  void TapAnything() {
    std::vector<engine::Vec2> places;
    for (const auto& scene : engine::Scenes().GetScenes()) {
      for (const auto* button :
           scene->GetRoot().FindAllInChildren<engine::Button>(engine::Search::ActiveOnly)) {
        if (button->GetNode().GetName() == "Buy") continue;
        const engine::Vec2 place = CenterOf(button->GetNode());
        if (engine::GamePointers().FindClickable(place) == &button->GetNode()) {
          places.push_back(place);
        }
      }
    }
    if (places.empty()) return;
    m_GropedAt = m_Now;
    const engine::Vec2 place = places[m_Random.Range(0, int(places.size()))];
    Press(place.x, place.y);
  }

  void Move() {
    if (m_Spins != std::exchange(m_LastSpins, m_Spins)) m_LastSpin = m_Now;
    const bool isWanted = m_Top == "SimpleSlotScreen" || m_Top.ends_with("OpenScreen") ||
                          IsGuided() || IsPartOfGame();
    const bool isStuck = m_Now > m_LastSpin + 12 && m_Top != "HubMenuScreen" && isWanted;
    if (isStuck && m_Random.Value() < 0.4f) {
      m_NextMove = m_Now + 1;
      return TapAnything();
    }
    m_NextMove = m_Now + 0.4 + 1.2 * m_Random.Value();
    if (m_Top.empty()) return Press(240, 135);
    if (m_Top == "SimpleSlotScreen") return PlaySlot();
    if (m_Top == "HubMenuScreen") return PlayLobby();
    if (m_Top == "SlotHighWinScreen") return Press(240, 60);
    for (const char* button : kGladly) {
      if ((m_TakesAll || IsPartOfGame()) && Tap(button)) return;
    }
    if (m_Tries++ % 3 == 2) return Press(240, 60);
    PressKey("Escape");
  }

  void PlaySlot() {
    const bool isIdle = dynamic_cast<const IdleSlotState*>(
        m_Slot ? m_Slot->Services().Get<SimpleSlot>()->StateMachine().CurrentState().get()
               : nullptr);
    if (isIdle && m_Now > m_LeaveAt) return PressKey("Escape");
    Tap("Spin");
  }

  void PlayLobby() {
    m_NextMove = m_Now + 2 + 2 * m_Random.Value();
    if (m_TakesAll && m_Random.Value() < 0.5f && Tap("Free/Button")) {
      m_Asked = "AdChestsScreen";
      return;
    }
    std::vector<std::string> open;
    for (const char* slot : {"GoldenOrchard", "CrownJewels", "DragonRiver", "LuckyTiger"}) {
      if (CanTap(slot)) open.push_back(slot);
    }
    if (!open.empty()) Tap(open[m_Random.Range(0, int(open.size()))]);
  }

  static engine::Node* Find(const std::string& path) {
    const auto slash = path.find('/');
    engine::Node* node = engine::Scenes().FindNode(path.substr(0, slash));
    return node && slash != std::string::npos ? node->FindChild(path.substr(slash + 1)) : node;
  }
  static engine::Vec2 CenterOf(const engine::Node& node) {
    return node.ToWorld(node.GetRect().Center()).XY();
  }
  static bool CanTap(const std::string& path) {
    const engine::Node* node = Find(path);
    return node && node->IsActiveInTree() && engine::GamePointers().FindClickable(CenterOf(*node));
  }
  bool Tap(const std::string& path) {
    if (!CanTap(path)) return false;
    const engine::Vec2 place = CenterOf(*Find(path));
    Press(place.x, place.y);
    return true;
  }
  void Press(float x, float y) {
    using Type = engine::WindowEvent::Type;
    engine::GameInput().Feed({.type = Type::PointerDown, .position = {x, y}});
    m_Program.Step(kFrame);
    m_Now += kFrame;
    engine::GameInput().Feed({.type = Type::PointerUp, .position = {x, y}});
  }
  void PressKey(const char* key) {
    using Type = engine::WindowEvent::Type;
    engine::GameInput().Feed({.type = Type::KeyDown, .text = key});
    m_Program.Step(kFrame);
    m_Now += kFrame;
    engine::GameInput().Feed({.type = Type::KeyUp, .text = key});
  }

  SeedRandom m_Random;
  bool m_TakesAll;
  struct Settings {
    ~Settings() { BaseSettingsManager::Unload(); }
  } m_Settings;  // outlive the program
  engine::Program m_Program{
      {.window = {.width = 480, .height = 270, .offscreen = true}, .isScripted = true}};
  engine::Ref<SimpleSlotContext> m_Slot;
  Report m_Report;
  double m_Now = 0;
  double m_NextMove = 1;
  double m_GropedAt = -10;  // tapped anything: what opens then was asked for
  double m_LeaveAt = 0;
  double m_LastNice = 0;
  double m_LargeWin = -kSecondsOfJoy;
  int m_Spins = 0;
  int m_LastSpins = 0;
  double m_LastSpin = 0;
  int m_Tries = 0;
  std::string m_Top;
  std::string m_Asked;  // the bot has opened it
  std::string m_Offer;  // the last one
  std::string m_LastPopup;
  std::set<std::string> m_Known;  // has been new
};

void Tell(const Report& report, double minutes) {
  std::size_t most = 0;
  for (const double from : report.popups) {
    const auto isNear = [from](double time) { return time >= from && time < from + 600; };
    most = std::max(most, std::size_t(std::ranges::count_if(report.popups, isNear)));
  }
  std::vector<double> gaps = report.niceGaps;
  std::ranges::sort(gaps);
  int close = 0;
  for (std::size_t i = 1; i < report.news.size(); ++i) {
    close += report.news[i] - report.news[i - 1] < 60;
  }
  fmt::print(
      "  {} popups, at most {} in ten minutes, {} twice in a row, {} soon after a large win\n"
      "  something nice every {:.0f} s, nine times in ten within {:.0f} s\n"
      "  {} new things, {} within a minute of the one before\n\n",
      report.popups.size(), most, report.repeated, report.inJoy,
      minutes * 60 / double(std::max<std::size_t>(gaps.size(), 1)),
      gaps.empty() ? 0 : gaps[gaps.size() * 9 / 10], report.news.size(), close);
}

}  // namespace
}  // namespace velmora

int main(int argc, char** argv) try {
  const auto number = [&](int place, int otherwise) {
    const int value = argc > place ? std::atoi(argv[place]) : otherwise;
    if (value > 0) return value;
    throw std::invalid_argument("usage: velmora_evening [PLAYERS] [MINUTES] [SEED]");
  };
  const int players = number(1, 4), minutes = number(2, 30), seed = number(3, 1);
  engine::SetLogWritten(false);
  const auto folder = std::filesystem::temp_directory_path() / fmt::format("velmora-{}", getpid());
  engine::SetDataFolder(folder);
  for (int player = 0; player < players; ++player) {
    const bool takesAll = player % 2 == 1;
    fmt::print("Player {} {}\n", player + 1, takesAll ? "takes all that is free" : "closes all");
    velmora::Tell(engine::Make<velmora::Evening>(seed + player, takesAll)->Play(minutes), minutes);
    velmora::ForgetPlayer();
  }
  engine::StopThreadPool();
  std::filesystem::remove_all(folder);
  return 0;
} catch (const std::exception& error) {
  fmt::print(stderr, "evening: {}\n", error.what());
  return 1;
}
