#pragma once

#include "economy/PurseWidget.h"
#include "meta/city/CityBlueprintsBuildingsService.h"
#include "meta/city/screens/BlueprintPiecesWidget.h"

namespace velmora {

// The upper edge of the city's screens: coins, what the city earns, and pieces.
class CityBlueprintsTopBarWidget final : public ScreenWidget,
                                         public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityBlueprintsTopBarWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  PurseWidget& GetPurse() const { return *m_Purse; }
  BlueprintPiecesWidget& GetPieces() const { return *m_Pieces; }
  // Shows what there is now. It does so by itself when the screen shows.
  void Refresh();
  // Shows these pieces instead: those that are on their way don't count yet.
  void ShowPieces(const BlueprintPieces& pieces) { m_Pieces->ShowAll(pieces); }

  engine::Ref<engine::Node> m_CityIncomeWidget;  // what it earns; guides point there

 private:
  void OnShow(bool isOnTop) override { Refresh(); }

  engine::Ref<PurseWidget> m_Purse;
  engine::Ref<BlueprintPiecesWidget> m_Pieces;
  engine::Ref<engine::Label> m_Income;

  engine::Ref<CityBlueprintsBuildingsService> m_BuildingsService;
  engine::Ref<CityBlueprintsCityService> m_CityService;
};

}  // namespace velmora
