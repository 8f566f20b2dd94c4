#pragma once

#include "meta/city/CityBlueprintsCityService.h"
#include "services/player/MetaTimerService.h"

namespace velmora {

// When the city has something new.
class CityBlueprintsMetaTimerService final : public engine::Object,
                                             public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // Nothing while the city earns nothing.
  std::optional<engine::TimeSpan> GetTimeToFullTill() const {
    return m_CityService->GetTimeToFullTill();
  }
  // Until the shop's ladder of packs begins anew.
  engine::TimeSpan GetTimeToNextLadder() const { return m_MetaTimerService->GetTimeToNextReset(); }

 private:
  engine::Ref<CityBlueprintsCityService> m_CityService;
  engine::Ref<MetaTimerService> m_MetaTimerService;
};

}  // namespace velmora
