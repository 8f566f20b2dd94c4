#pragma once

#include "economy/rewards/RewardService.h"
#include "economy/shop/ProductPurchaseMessages.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "framework/screens/ScreenWidget.h"
#include "framework/time/ITimeService.h"

namespace velmora {

// The card of a product: its picture, what it gives now, and the button with its price that asks
// the store. Without a product it hides.
class ShopProductWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(ShopProductWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // A purchase is counted to that showing. After `end` it can't be bought any more.
  void SetProduct(const ShopProductID& product, const OfferImpressionEventData& impression,
                  engine::DateTime end = {});
  void Buy();

 private:
  void OnUpdate(float time, bool isTopScreen) override;
  void OnCleanUp() override { m_Purchaser->StopWaiting(); }

  engine::Ref<engine::Image> m_Image;  // may be missing
  engine::Ref<engine::Label> m_Title;  // may be missing
  engine::Ref<engine::Label> m_Amount;
  engine::Ref<engine::Label> m_Price;
  engine::Ref<engine::Button> m_Button;
  engine::Ref<engine::Label> m_Countdown;  // may be missing
  engine::Ref<engine::Node> m_Waiting;     // shown until the store has answered; may be missing

  engine::DateTime m_End;
  ProductPurchaseCommandData m_Purchase;
  engine::Ref<RewardService> m_RewardService;
  engine::Ref<IPurchaser> m_Purchaser;
  engine::Ref<ITimeService> m_TimeService;
};

}  // namespace velmora
