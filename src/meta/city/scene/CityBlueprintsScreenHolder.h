#pragma once

#include "framework/app/Context.h"
#include "services/screens/GameScreenHolder.h"

namespace velmora {

// The screens of the city to build. Going back from the last one leaves it.
class CityBlueprintsScreenHolder final : public GameScreenHolder,
                                         public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityBlueprintsScreenHolder)
 public:
  void Initialize(engine::Ref<IContext> context) override { GameScreenHolder::Initialize(context); }
  void DeInitialize() override { GameScreenHolder::DeInitialize(); }

  bool IsLeft() const { return m_IsLeft; }

 private:
  void OnCloseLastScreen() override { m_IsLeft = true; }

  bool m_IsLeft = false;
};

}  // namespace velmora
