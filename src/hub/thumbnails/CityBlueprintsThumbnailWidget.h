#pragma once

#include "hub/thumbnails/GameThumbnailWidget.h"
#include "meta/city/CityBlueprintsCityService.h"
#include "meta/packs/PackGameIconWidget.h"

namespace velmora {

// The way to the city, from the lobby and from a slot. It also tells that the till is full. The
// thumbnail on its button opens the city, as soon as the first pack has dropped.
class CityBlueprintsThumbnailWidget final : public PackGameIconWidget {
  ENGINE_TYPE(CityBlueprintsThumbnailWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;

 private:
  void OnUpdate(float time, bool isTopScreen) override;
  void OpenGame() override {}

  engine::Ref<GameThumbnailWidget> m_Thumbnail;
  engine::Ref<engine::Node> m_FullTill;
  engine::Ref<CityBlueprintUserData> m_UserData;
  engine::Ref<CityBlueprintsCityService> m_CityService;
};

}  // namespace velmora
