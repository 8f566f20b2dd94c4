#pragma once

#include "economy/CurrencyInventoryService.h"
#include "economy/levels/PlayerBetsUnlockService.h"
#include "framework/random/SeedRandom.h"
#include "meta/minigames/MiniGameSettings.h"
#include "meta/minigames/MiniGamesUserData.h"
#include "services/ads/IAdsService.h"
#include "services/notifications/NotificationService.h"

namespace velmora {

// A game that is over before the player sees anything of it: all turns are drawn and paid.
struct MiniGamePlay {
  MiniGameSettingsId Game;
  MiniGameType Type = MiniGameType::Free;
  bool IsForAd = false;
  std::vector<CurrencyValue> Prizes;  // of the slices or pockets
  std::vector<int> Turns;             // what each has won, an index of these
  CurrencyValue Win;
  bool IsDoubled = false;
};

// The mini games come round one after another, each some hours after the last was played. Between
// two of them the last one can be played again for an ad.
//
// A play is used up, drawn and paid in one frame. The balance changes silently: who shows the coins
// lets displays catch up.
class MiniGamesService final : public engine::Object,
                               public ITimerClient,
                               public IInitializeWithContext<IContext> {
 public:
  using OnPlayed = std::function<void(std::shared_ptr<MiniGamePlay>)>;

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override { m_TimerService->UnRegisterTimer(*this); }

  bool AnyMinigameEnabled() const { return m_Settings->Enabled && !m_Settings->Sequence.empty(); }
  const std::vector<MiniGameSettingsId>& GetSequence() const { return m_Settings->Sequence; }
  // Each once.
  std::vector<MiniGameSettingsId> GetAvailableMiniGamesSettings() const;
  int MiniGameSequenceIndex() const;
  // None while the player waits for the next one.
  std::optional<MiniGameSettingsId> GetActiveMiniGame();
  std::optional<MiniGameSettingsId> GetLastPlayedMiniGame() const;
  engine::TimeSpan GetTimeToNextMiniGame();
  float GetTimeRatioToNextMiniGame();

  std::vector<CurrencyValue> GetPrizes(const MiniGameSetting& game, MiniGameType type) const;

  // The game that is ready. Null when there is none.
  std::shared_ptr<MiniGamePlay> PlayActive();
  // The last game again, after an ad. That pays also when nobody is left to hear of it.
  bool CanPlayForAd();
  void PlayForAd(OnPlayed onPlayed, std::function<void()> onClosed);
  bool WasPlayedForAd() const { return m_UserData->WasPlayedForAd; }
  // One that was bought.
  std::shared_ptr<MiniGamePlay> PlayPaid(const MiniGameSettingsId& game);

  // The same win once more, after an ad.
  bool CanDouble(const MiniGamePlay& play) const;
  void Double(std::shared_ptr<MiniGamePlay> play, std::function<void()> onDoubled,
              std::function<void()> onClosed);

  engine::Signal<const MiniGameSettingsId&> ActiveMiniGameChanged;  // the wait is over

 private:
  void OnTimerExpired(std::int64_t expiredSecs) override;
  std::shared_ptr<MiniGamePlay> Play(const MiniGameSettingsId& game, MiniGameType type);
  void Pay(const MiniGamePlay& play);

  SeedRandom m_Random;
  engine::Ref<MiniGameSettingCollection> m_Settings;
  engine::Ref<MiniGamesUserData> m_UserData;
  engine::Ref<ITimerService> m_TimerService;
  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<CurrencyInventoryService> m_Inventory;
  engine::Ref<PlayerBetsUnlockService> m_BetsUnlockService;
  engine::Ref<NotificationService> m_NotificationService;  // may be missing
};

}  // namespace velmora
