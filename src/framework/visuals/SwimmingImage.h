#pragma once

#include "engine/canvas/Image.h"

namespace velmora {

// Something long that lies around the middle of its picture, such as a dragon, and swims: waves run
// along it, from where it keeps still to its tail.
class SwimmingImage final : public engine::Image {
  ENGINE_TYPE(SwimmingImage)

  void OnFrame() override { Redraw(); }
  void FillMesh(engine::Mesh& mesh, const engine::Rect& rect) override;
  // How far a place is pushed away from the pivot; `angle` in turns from the head.
  float GetPush(float angle) const;

  float m_Head = 0;          // degrees anti-clockwise from the right; the tail follows clockwise
  float m_StillPart = 0.2f;  // of a turn, behind the head
  float m_Height = 18;       // of the waves, at the tail
  float m_Waves = 3;         // around the whole picture
  float m_Seconds = 8;       // in which a wave goes around once
};

}  // namespace velmora
