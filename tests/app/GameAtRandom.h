#pragma once

#include "app/RunningGame.h"
#include "economy/CurrencyInventoryService.h"
#include "framework/random/SeedRandom.h"
#include "framework/tutorials/TutorialService.h"
#include "meta/gifts/WeeklyRewardsService.h"

namespace engine {
class Node;
}

namespace velmora {

class FeatureSlotModule;
class RiskWinSlotState;

// Plays the whole game by random taps and keeps accounts of its own: whenever a slot is idle and in
// the lobby, the balance must be what the spins' results, the booster, gambles, gifts and all
// reported transactions make it. Nothing may be paid that no tap has asked for. Ads and the store
// answer as they like.
class GameAtRandom final : public engine::Object,
                           public ISlotSpinListeners,
                           public ISlotSpinPreProcessor {
 public:
  // `failures` is how often a popup, an animation or a spin fails, 0 to 1.
  GameAtRandom(int seed, float failures);

  void Play(int spins);

  // So much more often than other things.
  bool Fails(float factor = 1) { return Chance(m_Failures * factor); }
  void OnSpin(const ISlotRuntimeData& slot, std::int64_t maxUnlockedBet) override;
  void PreProcessSpin() override;

 private:
  bool Chance(float chance) { return m_Random.Value() < chance; }

  void Start();
  void LeaveSlot();
  void Frame();
  void Restart();
  void Tap();
  void Wait(double seconds);
  void Press(engine::Vec2 place, double seconds);
  void PressKey(const char* key);
  void DisturbWindow();

  void OnSceneLoaded(engine::Scene& scene);
  void OnSlotActivate(engine::Ref<SimpleSlotContext> context);
  void OnTransaction(TransactionAnalyticsEventContext transaction);
  void SpoilScreens();
  template <typename Ride>
  void SpoilScreensOf(const char* start, const char* end);

  void OnInput(const engine::WindowEvent& event);
  void FollowWish();
  bool IsAutoSpinOn() const;
  void OnBalanceChanged(CurrencyValue change, bool silent);
  void Check();
  void FollowGamble(const IState* state);
  void FollowCity(const IState* state);
  void OnTotalWinChanged(const WinRecord& total, const WinRecord& change);
  void FollowWeeks();
  void SpoilServices();
  engine::Ref<FeatureSlotModule> Feature() const;
  void BeginRide();
  void BringPastimes();
  bool IsInRide() const;
  std::string Describe() const;

  SeedRandom m_Random;
  float m_Failures;
  std::unique_ptr<RunningGame> m_Game;
  engine::Ref<CurrencyInventoryService> m_Coins;
  engine::Ref<TutorialService> m_Tutorials;
  std::vector<engine::Ref<WeeklyRewardsService>> m_Weeks;
  std::vector<std::int64_t> m_Gifts;  // of today, while they wait
  engine::Ref<SimpleSlot> m_Slot;
  engine::Ref<SimpleSlotContext> m_Context;
  double m_Pace = 1.0 / 60;  // seconds a frame
  int m_Spins = 0;
  int m_TapsSinceRest = 0;
  std::vector<std::string> m_LastTaps;

  // What the player wants with the last tap, or with some quick ones at one place.
  struct {
    engine::Vec2 place;
    engine::Ref<engine::Node> target;
    double tapped = -1;  // real time
    bool stopsSpins = false;
    bool mayPay = true;
    float age = 0;  // seconds since the last of them
  } m_Wish;

  std::int64_t m_Expected = 0;
  WinMultiplier m_Bonus;  // of the booster, kept until a win takes it
  bool m_IsFreeSpin = false;
  bool m_WasInRide = false;
  std::int64_t m_ComingWin = 0;  // of free spins that are still to be played
  std::int64_t m_Price = 0;      // of a ride that has not begun
  const RiskWinSlotState* m_Risk = nullptr;
  std::int64_t m_Stake = 0;
  std::int64_t m_Gain = 0;  // on top of the stake
  std::int64_t m_CityOwes = 0;
};

}  // namespace velmora
