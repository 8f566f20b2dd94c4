#include "slots/runtime/states/SetupSlotState.h"

#include "slots/outcome/prototypes/RandomPrototypeGenerator.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

void SetupSlotState::Enter() {
  RandomPrototypeGenerator generator(m_SlotContext->GetSlotSettings().GridRules());
  m_SlotVisual->SetSymbols(generator.GetPrototype(1.0f));
  m_SlotVisual->ApplyWidgetsToInnerCells();
}

}  // namespace velmora
