#pragma once

#include "economy/shop/IPurchaser.h"
#include "engine/canvas/Label.h"
#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

// Tells why a purchase came to nothing.
class SlotsPurchaseFailedScreen final
    : public AnimatedScreenView<SlotsPurchaseFailedScreen, PurchaseStatus> {
  ENGINE_TYPE(SlotsPurchaseFailedScreen)

  engine::Task<> OnSetupBeforeShow(PurchaseStatus status) override;

  engine::Ref<engine::Label> m_Text;
};

// Tells that what was bought follows later.
class PurchasePendingScreen final : public AnimatedScreenView<PurchasePendingScreen> {
  ENGINE_TYPE(PurchasePendingScreen)
};

}  // namespace velmora
