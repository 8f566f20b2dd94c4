#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/canvas/PointerHandlers.h"
#include "engine/data/Fields.h"
#include "engine/scene/EventList.h"

namespace engine {

class Graphic;

// Can be tapped: the node needs a graphic on or below it that takes taps. While pressed it sinks
// onto its lower edge, together with what is on it.
class Button final : public CanvasPart, public IPointerPress, public IPointerClick {
  ENGINE_TYPE(Button)
 public:
  struct Colors {
    Color normal;
    Color pressed = {0.86f, 0.86f, 0.86f, 1};
    Color disabled = {0.62f, 0.62f, 0.62f, 1};
    void DescribeTo(auto& fields) {
      fields.Add("Normal", normal);
      fields.Add("Pressed", pressed);
      fields.Add("Disabled", disabled);
    }
  };

  EventList clicked;

  bool IsInteractable() const { return m_IsInteractable; }
  void SetInteractable(bool isInteractable) { m_IsInteractable = isInteractable; }
  // Also asks the groups above.
  bool CanBeClicked() const;
  bool IsPressed() const { return m_IsPressed; }
  // A tap by code: the listeners run before it returns, if it can be clicked.
  void Click();

  // Multiply the colours of the button and of what is on it.
  const Colors& GetColors() const { return m_Colors; }

  void Apply(CanvasState& state) const override;
  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnPointerClick(const PointerEvent& event) override { Click(); }

 private:
  void OnDisabled() override { m_IsPressed = false; }

  bool m_IsInteractable = true;
  Colors m_Colors;
  float m_SinkDepth = 7;
  bool m_IsPressed = false;
  double m_ChangedAt = -1;  // real time
  mutable Matrix4 m_Bend;
};

}  // namespace engine
