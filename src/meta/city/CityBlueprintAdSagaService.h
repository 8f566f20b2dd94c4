#pragma once

#include "meta/packs/AdSagaService.h"

namespace velmora {

class CityBlueprintAdSagaService final : public AdSagaService {
 public:
  void Initialize(engine::Ref<IContext> context) override;
};

}  // namespace velmora
