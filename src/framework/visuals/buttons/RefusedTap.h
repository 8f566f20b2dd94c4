#pragma once

#include "engine/canvas/PointerHandlers.h"
#include "engine/scene/Component.h"
#include "engine/scene/EventList.h"

namespace velmora {

// Beside a button: hears of taps while it can't be clicked, so that something can say why.
//
//   "RefusedTap": {"Refused": [["Hint", "Play"]]}
class RefusedTap final : public engine::Component, public engine::IPointerClick {
  ENGINE_TYPE(RefusedTap)

  void OnPointerClick(const engine::PointerEvent& event) override;

  engine::EventList m_Refused;
};

}  // namespace velmora
