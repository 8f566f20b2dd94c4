#pragma once

#include "economy/levels/LevelProgressService.h"
#include "economy/offers/OfferService.h"
#include "economy/shop/ITopBarWidget.h"
#include "economy/shop/ShopCategoryHandle.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/visuals/animators/ShinyAnimator.h"

namespace velmora {

// The ways from a top bar into the shop: its button, and the balance. They say so when a level has
// made the packages bigger, until the player has looked.
class ShopBarWidget final : public ScreenWidget,
                            public ITopBarWidget,
                            public IInitializeWithContext<IContext> {
  ENGINE_TYPE(ShopBarWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  engine::Task<> PlayShopUpgradeAnimation() override;

 private:
  void OnShow(bool isOnTop) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  void OnUpdate(float time, bool isTopScreen) override;
  // On the offers, if there are some.
  void OpenShop();
  void OpenCoins(CurrencyValue) { Open(ShopCategory::Coins); }
  void Open(ShopCategory category);

  engine::Ref<engine::Button> m_ShopButton;   // may be missing
  engine::Ref<engine::Button> m_CoinsButton;  // may be missing
  engine::Ref<engine::Node> m_UpdateNotification;
  engine::Ref<ShinyAnimator> m_ShopUpdateButtonShine;  // may be missing
  SimpleFullAnimationSetup m_UpdateAnimation;

  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<OfferService> m_OfferService;
};

}  // namespace velmora
