#pragma once

#include "economy/shop/ShopProductSettings.h"
#include "engine/time/TimeSpan.h"
#include "framework/random/IRandom.h"
#include "services/analytics/SlotAnalyticsSettings.h"

// The games beside the slots, and how they come round. All prizes count in suggested bets.
namespace velmora {

// A paid one has more turns and richer prizes.
enum class MiniGameType { Free = 0, Paid = 1 };

class MiniGameSetting : public SettingObject {
 public:
  void DescribeTo(engine::Fields& fields);

  // Which of the prizes a turn wins.
  virtual int DrawPrize(IRandom& random) const = 0;
  // Why it can't be played; null when it can.
  virtual const char* FindFault() const;
  virtual AnalyticsCurrencyType TurnCurrency() const = 0;

  int GetTurns(MiniGameType type) const {
    return type == MiniGameType::Free ? FreeTurns : PaidTurns;
  }
  std::int64_t GetPrizeFactor(MiniGameType type) const {
    return type == MiniGameType::Free ? 1 : PaidPrizeFactor;
  }
  // The key of its MiniGameScreen.
  std::string GetScreenKey(MiniGameType type) const {
    return (type == MiniGameType::Free ? "Free" : "Paid") + ScreenKey;
  }
  std::string GetMiniGameAnalyticsName(MiniGameType type) const {
    return AnalyticsSettings.Id + (type == MiniGameType::Free ? "_free" : "_paid");
  }

  std::vector<std::int64_t> Prizes;
  std::int32_t FreeTurns = 1;
  std::int32_t PaidTurns = 1;
  std::int64_t PaidPrizeFactor = 1;
  ShopProductID PaidProduct;  // none: there is no paid game
  std::string ScreenKey;
  std::string Picture;         // the name of one
  std::string NotificationId;  // reminds of it when it is its turn
  SlotGameAnalyticsSettings AnalyticsSettings;
  engine::TimeSpan SnapShotTimeSpan = engine::TimeSpan::FromMinutes(1);
};

using MiniGameSettingsId = SettingsID<MiniGameSetting>;

// All slices come equally often.
class MiniGameWheelSetting final : public MiniGameSetting {
  ENGINE_TYPE(MiniGameWheelSetting)
 public:
  int DrawPrize(IRandom& random) const override;
  AnalyticsCurrencyType TurnCurrency() const override { return AnalyticsCurrencyType::WheelSpins; }
};

// Balls fall between rows of pins. At each of them chance decides whether one goes left or right.
class MiniGamePachinkoSetting final : public MiniGameSetting {
  ENGINE_TYPE(MiniGamePachinkoSetting)
 public:
  int DrawPrize(IRandom& random) const override;
  const char* FindFault() const override;
  AnalyticsCurrencyType TurnCurrency() const override {
    return AnalyticsCurrencyType::PachinkoBalls;
  }
};

class MiniGameSettingCollection final : public SettingsCollectionOf<MiniGameSetting> {
  ENGINE_TYPE(MiniGameSettingCollection)
 public:
  // Leaves out what can't be played.
  void OnLoaded() override;

  bool Enabled = true;
  std::vector<MiniGameSettingsId> Sequence;  // comes round again and again
  engine::TimeSpan TimeBetweenMiniGames;
  std::int64_t PrizePercent = 100;  // scales whatever mini games pay
};

}  // namespace velmora
