#pragma once

#include "economy/rewards/RewardService.h"
#include "meta/packs/AdSagaPack.h"
#include "meta/packs/PackInventoryService.h"
#include "services/ads/IAdsService.h"
#include "services/player/MetaTimerService.h"

namespace velmora {

// The daily ladder of a game: rung by rung it gives packs, for free or after an ad, and each day it
// begins anew. Each game derives its own service, and calls Setup in Initialize.
class AdSagaService : public engine::Object,
                      public IInitializeWithContext<IContext>,
                      public IDebugCommandsProvider,
                      public IMetaTimerClient {
 public:
  void DeInitialize() override {}

  engine::TimeSpan TimeToNextDailyReset() const { return m_MetaTimer->GetTimeToNextReset(); }
  std::vector<AdSagaPack> GetAdSagaPacks() const;
  bool CanClaim(const AdSagaPack& pack) const;
  // At once or after its ad; that gives the packs also when nobody is left to hear of it. They lie
  // in the stock then, and the listener only shows them.
  using OnClaimed = std::function<void(std::shared_ptr<ProcessedRewards>)>;
  void Claim(const AdSagaPack& pack, OnClaimed onClaimed);
  // Null when that rung is not the active one, such as after a second answer of its ad.
  std::shared_ptr<ProcessedRewards> ClaimAdSagaPack(int index);

  void OnDailyReset(engine::TimeSpan) override { ResetAdSaga(); }
  void ResetAdSaga();
  engine::Signal<> Restarted;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 protected:
  struct Parts {
    const char* debugGroup;
    const char* adPlacement;  // without the number of the rung
    const std::vector<AdSagaPackSettings>& packs;
    engine::Ref<PackGameUserData> userData;
  };
  // The packs must live as long as the service, as settings do.
  void Setup(IContext& context, const Parts& parts);

 private:
  std::string GetPlacement(const AdSagaPack& pack) const;
  std::shared_ptr<ProcessedRewards> GivePack(const AdSagaPack& pack);

  const char* m_DebugGroup = nullptr;
  const char* m_AdPlacement = nullptr;
  const std::vector<AdSagaPackSettings>* m_Packs = nullptr;
  engine::Ref<PackGameUserData> m_UserData;
  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<MetaTimerService> m_MetaTimer;
  engine::Ref<RewardService> m_RewardService;
  int m_Day = 0;  // of this run
};

}  // namespace velmora
