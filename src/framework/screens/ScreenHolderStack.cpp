#include "framework/screens/ScreenHolderStack.h"

namespace velmora {

void ScreenHolderStack::ActivateScreenHolder(engine::Ref<IScreenHolder> screenHolder) {
  if (m_ActiveScreenHolder) {
    if (const engine::Ref<Screen> top = m_ActiveScreenHolder->GetTopOnStack()) {
      top->OnBeforeHide(true, true);
      top->Hide(true, true);
    }
  }
  m_ActiveScreenHolder = std::move(screenHolder);
  if (const engine::Ref<Screen> top = m_ActiveScreenHolder->GetTopOnStack()) top->Show(true);
}

}  // namespace velmora
