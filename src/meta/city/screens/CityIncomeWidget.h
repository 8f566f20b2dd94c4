#pragma once

#include "economy/CurrencyWidget.h"
#include "engine/canvas/Button.h"
#include "framework/visuals/FlyingItems.h"
#include "meta/city/CityBlueprintsCityService.h"
#include "meta/city/screens/CityBlueprintsTopBarWidget.h"

namespace velmora {

// The till of the city: its heap of coins grows, and a tap lets them fly to the balance.
class CityIncomeWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityIncomeWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnInitialized() override;
  void OnShow(bool isOnTop) override { Refresh(); }
  void OnUpdate(float time, bool isTopScreen) override;
  void Refresh();
  void Collect();

  engine::Ref<engine::Image> m_Till;
  engine::Ref<engine::Button> m_Button;
  engine::Ref<CurrencyWidget> m_Amount;
  engine::Ref<engine::Node> m_Full;  // shown when nothing more fits in
  engine::Ref<FlyingItems> m_Flight;
  engine::Ref<CityBlueprintsTopBarWidget> m_TopBar;

  engine::Ref<CityBlueprintsCityService> m_CityService;
  float m_SinceRefresh = 0;
  float m_SinceShake = 0;
};

}  // namespace velmora
