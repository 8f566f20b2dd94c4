#pragma once

#include "economy/CurrencyValue.h"
#include "engine/math/Math.h"
#include "engine/scene/Component.h"

namespace velmora {

// Tells what single wins pay, right where they are. Its children take turns: each has a label, and
// a TweenAnimator that lets it come and go.
class WinAmounts final : public engine::Component {
  ENGINE_TYPE(WinAmounts)
 public:
  // In world space, beside those of the same frame. Nothing happens while all are in use.
  void Show(const CurrencyValue& win, const engine::Vec3& place, float pace = 1);
  void Clear();

 private:
  double m_Time = 0;  // of the last one
};

}  // namespace velmora
