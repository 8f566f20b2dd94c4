#pragma once

#include "framework/app/Context.h"

namespace velmora {

// Sets the frame rate of the game: 60 from its start on.
class DynamicFpsService final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override { SetFps(60); }
  void DeInitialize() override {}

  void SetFps(int targetFps);
};

}  // namespace velmora
