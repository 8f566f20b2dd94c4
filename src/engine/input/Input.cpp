#include "engine/input/Input.h"

#include <algorithm>
#include <iterator>

#include "engine/time/FrameLoop.h"

namespace engine {

Input& GameInput() {
  static Input input;
  return input;
}

Input::Input() : m_Pointers(1) {
  Frames().On(FramePhase::Input).Connect([this] { BeginFrame(); });
}

void Input::Feed(std::vector<WindowEvent> events) {
  std::move(events.begin(), events.end(), std::back_inserter(m_Waiting));
}

const Input::Pointer& Input::GetPointer() const {
  const auto found = std::ranges::find(m_Pointers, m_LastDown, &Pointer::id);
  return found != m_Pointers.end() ? *found : m_Pointers.front();
}

void Input::BeginFrame() {
  m_WentDown.clear();
  // A finger that was lifted is gone; the mouse stays.
  std::erase_if(m_Pointers, [](const Pointer& p) { return p.id != 0 && !p.isDown; });
  for (Pointer& pointer : m_Pointers) pointer.wentDown = pointer.wentUp = false;
  if (m_Waiting.empty()) return;
  for (const WindowEvent& event : std::exchange(m_Waiting, {})) {
    Take(event);
    received.Emit(event);
  }
}

Input::Pointer& Input::PointerOf(int id) {
  const auto found = std::find_if(m_Pointers.begin(), m_Pointers.end(),
                                  [id](const Pointer& pointer) { return pointer.id == id; });
  return found != m_Pointers.end() ? *found : m_Pointers.emplace_back(Pointer{.id = id});
}

void Input::Take(const WindowEvent& event) {
  switch (event.type) {
    case WindowEvent::Type::KeyDown:
      // A held key repeats: that is no new press.
      if (m_Down.insert(event.text).second) m_WentDown.insert(event.text);
      break;
    case WindowEvent::Type::KeyUp:
      m_Down.erase(event.text);
      break;
    case WindowEvent::Type::FocusLost:
      m_Down.clear();
      break;
    case WindowEvent::Type::PointerMove:
      PointerOf(event.pointer).position = event.position;
      break;
    case WindowEvent::Type::PointerDown:
    case WindowEvent::Type::PointerUp: {
      Pointer& pointer = PointerOf(event.pointer);
      pointer.position = event.position;
      if (event.button != 0) break;
      pointer.isDown = event.type == WindowEvent::Type::PointerDown;
      (pointer.isDown ? pointer.wentDown : pointer.wentUp) = true;
      if (pointer.isDown) m_LastDown = event.pointer;
      break;
    }
    default:
      break;
  }
}

}  // namespace engine
