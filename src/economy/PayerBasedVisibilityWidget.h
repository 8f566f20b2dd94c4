#pragma once

#include "economy/ShopUserData.h"
#include "framework/app/Context.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Shows its node only to players who have paid, or only to the others.
class PayerBasedVisibilityWidget final : public ScreenWidget,
                                         public IInitializeWithContext<IContext> {
  ENGINE_TYPE(PayerBasedVisibilityWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

 private:
  engine::Task<> OnSetupBeforeShow() override;
  void Refresh();

  bool m_IsVisibleForPayer = true;
  engine::Ref<ShopUserData> m_ShopUserData;
};

}  // namespace velmora
