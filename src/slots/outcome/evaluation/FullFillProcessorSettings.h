#pragma once

#include "slots/outcome/SlotComponentSettings.h"

namespace velmora {

class FullFillProcessorSettings final : public SlotComponentSettings {
  ENGINE_TYPE(FullFillProcessorSettings)
 public:
  std::shared_ptr<ISlotComponent> CreateComponent(const SlotSettings& slotSettings) const override;
};

}  // namespace velmora
