#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/city/screens/BlueprintPiecesWidget.h"
#include "meta/packs/AdSagaWidget.h"

namespace velmora {

// A pack that is sold for pieces of blueprints, and what it brings.
class CityBlueprintPackProduct final : public ScreenWidget,
                                       public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityBlueprintPackProduct)
 public:
  using Product = CityBlueprintShopProductSettings;

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void ShowPack();

  engine::Signal<const Product&> PackClickedToBuy;

 private:
  void OnBuyButtonClicked() { PackClickedToBuy.Emit(*m_ProductId.GetSettings()); }

  SettingsID<Product> m_ProductId;
  engine::Ref<engine::Button> m_BuyButton;
  engine::Ref<engine::Image> m_PackImage;
  engine::Ref<BlueprintPiecesWidget> m_Contents;
  engine::Ref<BlueprintPiecesWidget> m_Price;
  engine::Ref<engine::Label> m_Warning;  // the next building needs what it costs
  engine::Ref<CityBlueprintPacksService> m_PacksService;
  engine::Ref<CityBlueprintsBuildingsService> m_BuildingsService;
};

// The shop's page with packs of blueprints, and the ladder that gives some each day.
class CityBlueprintShopPanelWidget final : public ScreenWidget,
                                           public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityBlueprintShopPanelWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnShow(bool isOnTop) override { Refresh(); }
  void Refresh();
  void OnPackClickedToBuy(const CityBlueprintShopProductSettings& product);

  std::vector<engine::Ref<CityBlueprintPackProduct>> m_PackProducts;
  engine::Ref<AdSagaWidget> m_AdSaga;
  engine::Ref<BlueprintPiecesWidget> m_Pieces;  // that the player has

  engine::Ref<CityBlueprintPacksService> m_PacksService;
  engine::Ref<CityBlueprintsBuildingsService> m_BuildingsService;
};

}  // namespace velmora
