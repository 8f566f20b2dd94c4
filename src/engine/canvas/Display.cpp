/*
 * Keeps the shared display's values and emits after storing both, so listeners read the new ones.
 */
#include "engine/canvas/Display.h"

namespace engine {

void Display::Set(Vec2 size, const Rect& safeArea) {
  if (m_Size == size && m_SafeArea == safeArea) return;
  m_Size = size;
  m_SafeArea = safeArea;
  resized.Emit();
}

Display& MainDisplay() {
  static Display display;
  return display;
}

}  // namespace engine
