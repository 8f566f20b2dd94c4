#pragma once

#include "economy/offers/OfferService.h"
#include "economy/shop/ShopCategoryHandle.h"
#include "economy/shop/ShopProductWidget.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "services/ads/IAdsService.h"

namespace velmora {

struct ShopScreenConfig {
  ShopCategory ActiveCategory = ShopCategory::Coins;
};

// Coins and offers for money, a page each.
class ShopScreen final : public AnimatedScreenView<ShopScreen, ShopScreenConfig>,
                         public IInitializeWithContext<IContext> {
  ENGINE_TYPE(ShopScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  engine::Task<> OnSetupBeforeShow(ShopScreenConfig config) override;
  void OnCleanUp() override;

  void SelectCategory(ShopCategory category);
  void ShowProducts(ShopCategoryPageWidget& page);
  std::vector<ActiveOffer> GetProducts(ShopCategory category) const;
  void RefreshLocks();

  std::vector<engine::Ref<ShopCategoryHandle>> m_Handles;
  std::vector<engine::Ref<ShopCategoryPageWidget>> m_Pages;
  AudioActionSettingsId m_CategorySound;

  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<OfferService> m_OfferService;
  std::vector<engine::Ref<IShopCategoryLocker>> m_Lockers;
};

}  // namespace velmora
