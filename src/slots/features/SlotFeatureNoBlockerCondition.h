#pragma once

#include "framework/core/ICondition.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// No feature game runs in the slot: popups may come.
class SlotFeatureNoBlockerCondition final : public engine::Object,
                                            public ICondition,
                                            public IInitializeWithContext<SimpleSlotContext> {
 public:
  void Initialize(engine::Ref<SimpleSlotContext> context) override;
  void DeInitialize() override {}
  bool IsTrue() const override;

 private:
  engine::Ref<SimpleSlotContext> m_Context;
};

}  // namespace velmora
