#include "slots/outcome/evaluation/FullFillProcessorSettings.h"

#include "slots/outcome/evaluation/FullFillWinProcessor.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

ENGINE_DESCRIBE(FullFillProcessorSettings) { SettingObject::DescribeTo(fields); }

std::shared_ptr<ISlotComponent> FullFillProcessorSettings::CreateComponent(
    const SlotSettings& slotSettings) const {
  return engine::Make<FullFillWinProcessor>(slotSettings.GridRules());
}

}  // namespace velmora
