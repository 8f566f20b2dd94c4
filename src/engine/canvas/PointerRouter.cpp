#include "engine/canvas/PointerRouter.h"

#include <algorithm>

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasView.h"
#include "engine/canvas/Display.h"
#include "engine/scene/ComponentCalls.h"
#include "engine/time/Clock.h"

namespace engine {
namespace {

constexpr double kSecondsOfTwoTaps = 0.4;
constexpr float kReachOfTwoTaps = 0.04f;  // of the display's height: fingers don't aim finely

template <typename Handler>
bool IsReady(const Component& component) {
  return component.IsActiveAndEnabled() && dynamic_cast<const Handler*>(&component);
}

// The nearest node from here upwards that has such a component.
template <typename Handler>
Node* HandlerNode(Node* node) {
  for (; node; node = node->GetParent()) {
    const auto& components = node->GetComponents();
    if (std::any_of(components.begin(), components.end(),
                    [](const auto& component) { return IsReady<Handler>(*component); })) {
      return node;
    }
  }
  return nullptr;
}

template <typename Handler, typename Value>
void Tell(const Ref<Node>& node, void (Handler::*method)(Value),
          const std::remove_cvref_t<Value>& value) {
  if (!node) return;
  // A copy, with the button last: its click may switch off, hide or destroy what is clicked.
  auto components = std::vector(node->GetComponents());
  const auto button = std::ranges::find_if(components, [](const auto& component) {
    return dynamic_cast<Button*>(component.get()) != nullptr;
  });
  if (button != components.end()) std::rotate(button, button + 1, components.end());
  for (const auto& component : components) {
    if (!IsReady<Handler>(*component)) continue;
    ComponentCalls::Guard(*component, ClassName<Handler>(),
                          [&] { (dynamic_cast<Handler&>(*component).*method)(value); });
  }
}

}  // namespace

PointerRouter& GamePointers() {
  static PointerRouter router;
  return router;
}

PointerRouter::PointerRouter() {
  GameInput().received.Connect([this](const WindowEvent& event) { Receive(event); });
}

Node* PointerRouter::FindClickable(Vec2 position) const {
  return HandlerNode<IPointerClick>(Canvases().FindTarget(position));
}

PointerRouter::Press* PointerRouter::Find(int pointer) {
  const auto found = std::find_if(m_Presses.begin(), m_Presses.end(),
                                  [=](const Press& press) { return press.pointer == pointer; });
  return found == m_Presses.end() ? nullptr : &*found;
}

void PointerRouter::Receive(const WindowEvent& event) {
  switch (event.type) {
    case WindowEvent::Type::PointerDown:
      if (event.button == 0) Down(event);
      break;
    case WindowEvent::Type::PointerMove:
      if (Press* press = Find(event.pointer)) Move(*press, event.position);
      break;
    case WindowEvent::Type::PointerUp:
      if (Press* press = event.button == 0 ? Find(event.pointer) : nullptr) {
        const Press ended = *press;
        std::erase_if(m_Presses, [&](const Press& p) { return p.pointer == event.pointer; });
        Up(ended, event.position);
      }
      break;
    case WindowEvent::Type::Wheel:
      Tell(
          Ref(HandlerNode<IPointerWheel>(Canvases().FindTarget(GameInput().GetPointer().position))),
          &IPointerWheel::OnWheel, event.position);
      break;
    default:
      break;
  }
}

void PointerRouter::Down(const WindowEvent& event) {
  Node* const target = Canvases().FindTarget(event.position);
  Press press{.pointer = event.pointer,
              .time = GameClock().RealNow(),
              .pressed = event.position,
              .last = event.position,
              .pressNode = HandlerNode<IPointerPress>(target),
              .clickNode = HandlerNode<IPointerClick>(target),
              .dragNode = HandlerNode<IPointerDrag>(target)};
  if (IsMeantForAnother(press)) {
    press.pressNode = press.clickNode = nullptr;
    // A third quick one is no more aimed than the second. Who goes on tapping is heard again.
    if (!std::exchange(m_LastTap.wasFollowed, true)) m_LastTap.time = press.time;
  }
  if (press.clickNode) m_LastTap = press;
  m_Presses.push_back(press);
  Tell(press.pressNode, &IPointerPress::OnPointerDown,
       {event.pointer, event.position, {}, event.position});
}

// The next of some quick taps is still meant for what lay there at the first, such as the button
// that closes a popup. What has come to light since then could cost the player something.
bool PointerRouter::IsMeantForAnother(const Press& press) const {
  const double passed = press.time - m_LastTap.time;  // none once the clock began anew
  // Taps wait while a frame takes long: the second may have come at its start, or both in it.
  const bool isQuick = passed > 0 ? passed - GameClock().RealDeltaTime() < kSecondsOfTwoTaps
                                  : GameInput().GetPointer().wentUp;
  return isQuick && press.clickNode != m_LastTap.clickNode &&
         Length(press.pressed - m_LastTap.pressed) < kReachOfTwoTaps * MainDisplay().Size().y;
}

void PointerRouter::Move(Press& press, Vec2 position) {
  const PointerEvent event = {press.pointer, position, position - press.last, press.pressed};
  press.last = position;
  if (!press.dragNode) return;
  if (!press.isDragging) {
    if (Length(position - press.pressed) < m_DragThreshold) return;
    press.isDragging = true;
    if (press.clickNode) m_LastTap = {};  // a drag is no tap
    // The first movement counts from where the finger is: nothing jumps by the threshold.
    return Tell(Ref(press.dragNode), &IPointerDrag::OnDragBegun, event);
  }
  Tell(Ref(press.dragNode), &IPointerDrag::OnDragged, event);
}

void PointerRouter::Up(Press press, Vec2 position) {
  const PointerEvent event = {press.pointer, position, position - press.last, press.pressed};
  Tell(press.pressNode, &IPointerPress::OnPointerUp, event);
  if (press.isDragging) return Tell(press.dragNode, &IPointerDrag::OnDragEnded, event);
  if (press.clickNode && FindClickable(position) == press.clickNode.Get()) {
    Tell(press.clickNode, &IPointerClick::OnPointerClick, event);
  }
}

}  // namespace engine
