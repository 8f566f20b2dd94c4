#pragma once

#include "engine/canvas/PointerHandlers.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "engine/task/Task.h"

// More than taps, for buttons: each stands on a button's node and does nothing while that can't be
// clicked. The button's own taps go on.
namespace velmora {

// Held down for a while.
class ButtonLongPressListener final : public engine::Component, public engine::IPointerPress {
  ENGINE_TYPE(ButtonLongPressListener)
 public:
  engine::EventList onLongPress;

  void OnPointerDown(const engine::PointerEvent& event) override;
  void OnPointerUp(const engine::PointerEvent& event) override { StopRoutines(); }

 private:
  engine::Task<> Hold(engine::CancellationToken token);

  float m_HoldDuration = 0.5f;
};

// Two taps in a short time, or more.
class ButtonNClickListener final : public engine::Component, public engine::IPointerClick {
  ENGINE_TYPE(ButtonNClickListener)
 public:
  engine::EventList onDoubleClick;

  void OnPointerClick(const engine::PointerEvent& event) override;

 private:
  float m_DoubleClickDuration = 0.4f;  // from the first to the last tap
  int m_ClickCount = 2;
  int m_Clicks = 0;
  double m_FirstClickTime = 0;
};

}  // namespace velmora
