#include "slots/runtime/states/SetupSlotState.h"

namespace velmora {

void SetupSlotState::Enter() {
  m_SlotVisual->SetSymbols(m_Prototypes->GetPrototype(WinMultiplier::ZERO));
  m_SlotVisual->ApplyWidgetsToInnerCells();
}

}  // namespace velmora
