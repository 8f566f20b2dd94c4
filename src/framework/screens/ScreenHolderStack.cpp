#include "framework/screens/ScreenHolderStack.h"

#include "engine/scene/ComponentCalls.h"

namespace velmora {

using engine::ComponentCalls;

// A screen that fails here must not keep the player from the other scene.
void ScreenHolderStack::ActivateScreenHolder(engine::Ref<IScreenHolder> screenHolder) {
  if (m_ActiveScreenHolder) {
    const engine::Ref<Screen> top = m_ActiveScreenHolder->GetTopOnStack();
    if (top && top->m_ScreenVisible) {
      ComponentCalls::Guard(*top, "OnBeforeHide", [&] { top->OnBeforeHide(true, true); });
      ComponentCalls::Guard(*top, "OnHide", [&] { top->Hide(true, true); });
    }
  }
  m_ActiveScreenHolder = std::move(screenHolder);
  const engine::Ref<Screen> top = m_ActiveScreenHolder->GetTopOnStack();
  if (top && !top->m_ScreenVisible) {
    ComponentCalls::Guard(*top, "OnShow", [&] { top->Show(true); });
  }
}

}  // namespace velmora
