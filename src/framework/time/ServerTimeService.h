#pragma once

#include <string>
#include <vector>

#include "engine/task/Cancellation.h"
#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "framework/core/StartupConfiguration.h"
#include "framework/messages/Messages.h"
#include "framework/services/Lifecycle.h"
#include "framework/time/ITimeService.h"

namespace velmora {

class TimerDebugView;

// The trusted clock. It takes the time from the answers of web sites and runs on by itself between
// them; a correction is faded in, so that no countdown jumps. Without a connection it follows the
// device's clock, until the next answer counts at once. Its probes also tell whether the player is
// online.
class ServerTimeService final : public engine::Object,
                                public ITimeService,
                                public IInitializeWithContextAsync<IContext>,
                                public IStarteable,
                                public IUpdateable,
                                public IDebugCommandsProvider {
 public:
  // Published when a check finds that there is no connection.
  static constexpr MessageChannel<> NO_INTERNET_AVAILABLE{"NO_INTERNET_AVAILABLE"};

  // Without interpolation the clock stands still between the answers.
  explicit ServerTimeService(bool withInterpolationByRequest = true,
                             std::vector<std::string> probes = Startup().timeProbes);

  engine::DateTime Now() const override;
  engine::DateTime UtcNow() const override { return ServerUtcNow() + m_TimeWarp; }
  float Time() const override;

  // Stays true until several checks in a row have failed.
  bool IsInternetReady() const { return m_IsInternetReady; }

  engine::Task<> InitializeAsync(engine::Ref<IContext> context) override;
  void DeInitialize() override { m_DestroyCancellation.Cancel(); }
  void OnStart() override;
  void OnUpdate() override;

  // For testers: moves the clock forward, also in later runs.
  void AddTimeWarp(engine::TimeSpan span);
  void ClearTimeWarp();
  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  engine::DateTime ServerUtcNow() const;
  void Rebase(engine::DateTime utcNow, bool isTrusted);
  engine::Task<bool> CheckTime(std::string site);
  engine::Task<> CheckConnections(bool isInitial);
  engine::Task<> CheckPeriodically();
  void ShowTimeWarp();

  bool m_InterpolateTime;
  std::vector<std::string> m_Probes;
  bool m_IsInternetReady = false;
  int m_ConsecutivePingFails = 0;
  engine::CancellationSource m_DestroyCancellation;

  engine::DateTime m_ServerHitUtc;  // what the last answer said, or the device when offline
  bool m_IsTrusted = false;
  double m_RealTimeAtHit = 0;
  double m_InterpolationDesyncDiff = 0;  // seconds that are still to be faded out
  engine::TimeSpan m_TimeWarp;
};

}  // namespace velmora
