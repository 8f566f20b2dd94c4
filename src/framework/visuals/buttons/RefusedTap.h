#pragma once

#include "engine/canvas/PointerHandlers.h"
#include "engine/scene/Component.h"
#include "engine/scene/EventList.h"

namespace velmora {

// Beside a button: hears of taps while it can't be clicked, so that something can say why.
//
//   "RefusedTap": {"Refused": [["Hint", "Play"]]}
class RefusedTap final : public engine::Component,
                         public engine::IPointerPress,
                         public engine::IPointerClick {
  ENGINE_TYPE(RefusedTap)

  void OnPointerDown(const engine::PointerEvent& event) override;
  void OnPointerUp(const engine::PointerEvent& event) override {}
  void OnPointerClick(const engine::PointerEvent& event) override;

  engine::EventList m_Refused;
  bool m_IsRefused = false;  // the tap that is under way; one that works may switch the button off
};

}  // namespace velmora
