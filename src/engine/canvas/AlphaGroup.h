#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/data/Fields.h"

namespace engine {

// Fades everything on and below its node together. Faded away, it still takes taps: switch the
// node off for that.
class AlphaGroup final : public CanvasPart {
  ENGINE_TYPE(AlphaGroup)
 public:
  float GetAlpha() const { return m_Alpha; }
  void SetAlpha(float alpha) { m_Alpha = alpha; }
  // Whether buttons in it react.
  bool IsInteractable() const { return m_IsInteractable; }
  void SetInteractable(bool isInteractable) { m_IsInteractable = isInteractable; }
  // Off: taps go through to what lies below.
  bool TakesTaps() const { return m_TakesTaps; }
  void SetTakesTaps(bool takes) { m_TakesTaps = takes; }

  void Apply(CanvasState& state) const override;

 private:
  float m_Alpha = 1;
  bool m_IsInteractable = true;
  bool m_TakesTaps = true;
};

}  // namespace engine
