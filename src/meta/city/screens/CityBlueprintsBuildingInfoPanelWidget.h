#pragma once

#include "economy/CurrencyWidget.h"
#include "engine/canvas/Button.h"
#include "engine/motion/Tween.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/screens/ScreenWidget.h"
#include "meta/city/CityBlueprintsBuildingsService.h"
#include "meta/city/screens/BlueprintPiecesWidget.h"

namespace velmora {

// Tells what the house on a plot costs and what it will earn, and sells it.
class CityBlueprintsBuildingInfoPanelWidget final : public ScreenWidget,
                                                    public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityBlueprintsBuildingInfoPanelWidget)
 public:
  using Building = CityBlueprintsBuildingSettings;

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void Open(const Building& building);
  void Close();

  // From the moment in which a house is bought until it stands, or can't be shown.
  bool IsBuildingUnlockAnimationRunning() const { return !m_BuildingUnlock.IsFinished(); }
  void SetBuildingUnlock(engine::Task<> unlock) { m_BuildingUnlock = std::move(unlock); }

  engine::Ref<engine::Button> m_BuildingPurchaseConfirmButton;
  // With the pieces that there were before.
  engine::Signal<const Building&, const BlueprintPieces&> Bought;

 private:
  void OnInitialized() override;
  void Confirm();
  void SetAlpha(float alpha);

  engine::Ref<engine::Label> m_Title;
  engine::Ref<engine::Image> m_Picture;
  engine::Ref<BlueprintPiecesWidget> m_Price;
  engine::Ref<engine::Label> m_Income;
  engine::Ref<engine::Label> m_Hint;        // why it can't be built yet
  engine::Ref<engine::Button> m_CloseArea;  // around the panel
  engine::Ref<engine::Button> m_CloseButton;
  SimpleFullAnimationSetup m_OpenAnimation;

  engine::Ref<CityBlueprintsBuildingsService> m_BuildingsService;
  engine::Ref<CityBlueprintsCityService> m_CityService;
  const Building* m_Building = nullptr;
  engine::Task<> m_BuildingUnlock;
  engine::Tween m_Closing;
};

}  // namespace velmora
