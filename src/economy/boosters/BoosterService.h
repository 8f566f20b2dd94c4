#pragma once

#include "economy/boosters/BoostersDataModule.h"
#include "engine/object/Signal.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"

namespace velmora {

// The countdown of one type of booster.
class BoosterTimerClient final : public engine::Object, public ITimerClient {
 public:
  explicit BoosterTimerClient(const BoosterTypeSettings& settings) : m_Settings(settings) {}

  engine::Signal<BoosterTimerClient&> OnExpirationChanged;

  const BoosterTypeSettings& Settings() const { return m_Settings; }
  bool IsExpired() const { return m_IsExpired; }

  void RegisterTimer(engine::Ref<ITimerService> timers, BoostersDataModule& data);
  void UnregisterTimer() { m_TimerService->UnRegisterTimer(*this); }
  void SetExpiration(engine::TimeSpan remaining);
  engine::TimeSpan GetExpiration() { return m_TimerService->GetTimeRemainingTime(*this); }
  void OnTimerExpired(std::int64_t) override { SetIsExpired(true); }

 private:
  void SetIsExpired(bool isExpired);

  const BoosterTypeSettings& m_Settings;
  bool m_IsExpired = true;
  engine::Ref<ITimerService> m_TimerService;
};

// Boosters add a share to wins or experience for a time, which goes on while the game is closed.
// More of one type run longer, not stronger.
class BoosterService final : public engine::Object,
                             public IInitializeWithContext<IContext>,
                             public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  engine::Signal<BoosterType, bool /*isActive*/> OnBoosterStateChanged;

  bool IsBoosterActive(BoosterType type) const;
  // Zero for a type without settings; negative when it has run out.
  engine::TimeSpan GetBoosterExpirationIn(BoosterType type) const;
  // What it adds now.
  WinMultiplier GetBoosterMultiplier(BoosterType type) const;
  std::int64_t ApplyBooster(BoosterType type, std::int64_t value) const;

  void ActivateBooster(const BoosterPack& pack);
  void ActivateBooster(BoosterType type, engine::TimeSpan expiration);
  const BoosterTypeSettings* GetBoosterTypeSettings(BoosterType type) const {
    return m_BoosterTypes->GetBoosterTypeSettings(type);
  }

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  BoosterTimerClient* Find(BoosterType type) const;
  void OnTimerExpirationChanged(BoosterTimerClient& timer);

  engine::Ref<BoosterTypeCollectionSettings> m_BoosterTypes;
  std::vector<std::shared_ptr<BoosterTimerClient>> m_Timers;
};

}  // namespace velmora
