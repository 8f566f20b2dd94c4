#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "framework/screens/ScreenWidget.h"
#include "meta/city/CityBlueprintsBuildingsService.h"
#include "meta/city/screens/BlueprintPiecesWidget.h"

namespace velmora {

// The stars of a room and the button for its next level.
class CityRoomCardWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityRoomCardWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void Show(const CityBlueprintsBuildingSettings& building, const std::string& room);
  // A star lands for the level that was bought.
  void ShowNewStar();
  engine::Node& GetStar(int level) const { return *m_Stars.at(level - 1); }

  engine::Signal<CityRoomCardWidget&> UpgradeClicked;

 private:
  void OnInitialized() override;
  void OnClick() { UpgradeClicked.Emit(*this); }

  engine::Ref<engine::Label> m_Title;
  std::vector<engine::Ref<engine::Node>> m_Stars;  // gold ones, over those that wait
  engine::Ref<engine::Button> m_UpgradeButton;
  engine::Ref<engine::Image> m_UpgradePicture;
  std::string m_OpenButton;    // its picture
  std::string m_ClosedButton;  // the same when pieces are missing
  engine::Ref<engine::Label> m_UpgradeText;
  engine::Ref<BlueprintPiecesWidget> m_Price;
  engine::Ref<engine::Node> m_Complete;
  engine::Ref<engine::Image> m_Card;
  std::string m_CompleteCard;  // its picture then
  std::string m_OpenCard;

  engine::Ref<CityBlueprintsBuildingsService> m_BuildingsService;
  int m_Level = 0;
};

}  // namespace velmora
