#pragma once

#include "economy/CurrencyWidget.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/packs/AdSagaWidget.h"

namespace velmora {

// A pack that is sold for stars.
class JigsawPuzzlePackProduct final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(JigsawPuzzlePackProduct)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void ShowPack();

  engine::Signal<const JigsawPuzzleShopProductSettingsId&> PackClickedToBuy;

 private:
  void OnBuyButtonClicked() { PackClickedToBuy.Emit(m_ProductId); }

  JigsawPuzzleShopProductSettingsId m_ProductId;
  engine::Ref<engine::Button> m_BuyButton;
  engine::Ref<engine::Image> m_PackImage;
  engine::Ref<engine::Label> m_PackCount;  // hidden for a single one
  engine::Ref<CurrencyWidget> m_PriceCurrencyWidget;
  engine::Ref<JigsawPuzzleService> m_JigsawPuzzleService;
};

// The shop's page with puzzle packs, and the ladder that gives some each day.
class JigsawPuzzleShopPanelWidget final : public ScreenWidget,
                                          public IInitializeWithContext<IContext> {
  ENGINE_TYPE(JigsawPuzzleShopPanelWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnShow(bool isOnTop) override { RefreshProducts(); }
  void RefreshProducts();
  void OnPackClickedToBuy(const JigsawPuzzleShopProductSettingsId& product);

  std::vector<engine::Ref<JigsawPuzzlePackProduct>> m_PackProducts;
  engine::Ref<AdSagaWidget> m_AdSaga;

  engine::Ref<JigsawPuzzleService> m_JigsawPuzzleService;
  engine::Ref<CurrencyInventoryService> m_CurrencyInventoryService;
};

}  // namespace velmora
