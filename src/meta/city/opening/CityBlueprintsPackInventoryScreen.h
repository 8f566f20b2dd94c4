#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/city/opening/BlueprintPackButton.h"

namespace velmora {

// The packs of blueprints that wait to be opened.
class CityBlueprintsPackInventoryScreen final
    : public AnimatedScreenView<CityBlueprintsPackInventoryScreen>,
      public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityBlueprintsPackInventoryScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // That of the first widget which shows the pack; null without one.
  engine::Button* GetPackButton(const PackSettingsId& pack) const;

 private:
  void OnInitialized() override;
  void OnShow(bool isOnTop) override;
  void OnPackClicked(const PackSettingsId& pack);
  void OpenAll();
  void ShowOpening(CityBlueprintPackOpenContext opened);

  std::vector<engine::Ref<BlueprintPackButton>> m_Packs;
  engine::Ref<engine::Button> m_OpenPacksButton;
  engine::Ref<engine::Node> m_Hint;  // how one gets packs, when there are none

  engine::Ref<CityBlueprintPacksService> m_PacksService;
};

}  // namespace velmora
