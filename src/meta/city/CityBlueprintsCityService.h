#pragma once

#include "economy/levels/PlayerBetsUnlockService.h"
#include "framework/time/ITimeService.h"
#include "meta/city/CityBlueprintUserData.h"
#include "services/notifications/NotificationService.h"

namespace velmora {

// What the city earns. The coins gather in its till, also while the game is closed, until that is
// full.
class CityBlueprintsCityService final : public engine::Object,
                                        public IInitializeWithContext<IContext>,
                                        public IStarteable {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void OnStart() override;
  void DeInitialize() override {}

  CurrencyValue GetIncomePerDay() const { return GetIncomePerDay(GetEarningLevels()); }
  // Of that building alone, with all its levels.
  CurrencyValue GetFullIncomePerDay(const CityBlueprintsBuildingSettings& building) const;

  // What lies in the till, and what fits into it.
  CurrencyValue GetClaimableIncome() const;
  CurrencyValue GetTillSize() const;
  bool IsTillFull() const;
  // Nothing when the city earns nothing.
  std::optional<engine::TimeSpan> GetTimeToFullTill() const;

  // Pays what lies in the till, silently: who lets the coins fly shows the change.
  CurrencyValue Collect();

  // Books what was earned so far. Call it before the number of levels changes.
  void BookIncome();
  // Call it after that.
  void RemindOfFullTill();

 private:
  // With what the buildings count besides.
  int GetEarningLevels() const;
  int GetEarningLevels(
      const CityBlueprintsBuildingSettings& building) const;  // when it is complete
  CurrencyValue GetIncomePerDay(int levels) const;

  engine::Ref<CityBlueprintSettings> m_Settings;
  engine::Ref<CityBlueprintUserData> m_UserData;
  engine::Ref<ITimeService> m_TimeService;
  engine::Ref<CurrencyInventoryService> m_CurrencyInventoryService;
  engine::Ref<PlayerBetsUnlockService> m_PlayerBetsUnlockService;
  engine::Ref<NotificationService> m_NotificationService;  // may be missing
};

}  // namespace velmora
