#include "slots/runtime/states/PrepareSpinSlotState.h"

#include "framework/services/Locator.h"

namespace velmora {

void PrepareSpinSlotState::Initialize(engine::Ref<ISlotContext> context) {
  SlotState::Initialize(context);
  m_BrainService = context->Services().Get<BrainService>();
}

void PrepareSpinSlotState::Enter() {
  m_BrainService->OnPrepareSpin();
  m_AnimationProvider->SetResultAnimationType(WinLinesAnimationType::InfiniteLooping);
  m_Slot->NewSpin();
  OnPrepareSpin();
}

}  // namespace velmora
