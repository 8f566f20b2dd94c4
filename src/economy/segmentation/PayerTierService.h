#pragma once

#include "economy/segmentation/PayerTierSettings.h"
#include "economy/shop/ShopProductSettings.h"
#include "economy/ShopUserData.h"
#include "framework/app/Context.h"
#include "framework/core/IBecomePayingUserListener.h"
#include "framework/core/IDebugService.h"
#include "framework/time/ITimeService.h"

namespace velmora {

class PayerTierDataModule final : public DataModule {
  ENGINE_TYPE(PayerTierDataModule)
 public:
  PayerTierID m_CurrentPayerTier;
  double m_CumulativeSpending = 0;  // dollars, after decay
  engine::DateTime m_LastDecayTime;
};

using PayerTierDataLoader = VersionedLoader<PayerTierDataModule>;

// Sorts players by what they have spent. Who stops paying slides back down. Without tiers in the
// settings it only adds up.
class PayerTierService final : public engine::Object,
                               public IBecomePayingUserListener,
                               public IInitializeWithContext<IContext>,
                               public IUpdateable,
                               public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void OnUpdate() override;
  void OnBecamePayer() override { UpdatePayerTierFromCurrentData(); }

  engine::Signal<const PayerTierID& /*current*/, const PayerTierID& /*previous*/>
      OnPayerTierChanged;

  const PayerTierID& CurrentPayerTier() const { return m_CurrentPayerTier; }
  bool IsValidPayerTier(const PayerTierID& tier) const;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  void OnProductPurchased(SettingsID<ShopProductSettings> product, bool success);
  void SetSpending(double dollars);
  PayerTierSettings* FindTier(double spending) const;
  void SetPayerTier(PayerTierSettings* tier);
  void UpdatePayerTierFromCurrentData();
  void CheckDecay();

  PayerTierID m_CurrentPayerTier;
  engine::Ref<PayerTierCollectionSettings> m_TierCollectionSettings;
  engine::Ref<PayerTierDataModule> m_PayerTierData;
  engine::Ref<ShopUserData> m_ShopUserData;
  engine::Ref<ITimeService> m_TimeService;
  double m_NextDecayCheck = 0;
};

}  // namespace velmora
