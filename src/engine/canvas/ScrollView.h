#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/canvas/PointerHandlers.h"
#include "engine/data/Fields.h"
#include "engine/object/Ref.h"
#include "engine/object/Signal.h"
#include "engine/scene/Node.h"

namespace engine {

// Moves a content larger than its node by dragging and by the wheel. It glides on when let go and
// springs back at its ends. Give the node a RectMask, and a graphic for drags that begin beside the
// content's own.
class ScrollView final : public Component, public IPointerDrag, public IPointerWheel {
  ENGINE_TYPE(ScrollView)
 public:
  // The first child if none was named.
  Node* GetContent() const { return m_Content.Get(); }

  // (0, 0) shows the lower left end of the content, (1, 1) the upper right one.
  Vec2 GetProgress() const;
  void SetProgress(Vec2 progress);
  // Scrolls to a node of the content whose middle is out of view.
  void Reveal(const Node& node);
  void StopMovement() { m_Speed = {}; }
  bool IsMoving() const { return m_IsDragged || m_Speed != Vec2(); }

  Signal<Vec2> scrolled;  // with the progress

  void OnDragBegun(const PointerEvent& event) override;
  void OnDragged(const PointerEvent& event) override;
  void OnDragEnded(const PointerEvent& event) override;
  void OnWheel(Vec2 steps) override;

 private:
  void OnAwake() override;
  void OnFrame() override;
  void MoveBy(Vec2 offset);
  // How far the content is beyond where it may be.
  Vec2 Excess() const;

  Ref<Node> m_Content;
  bool m_Horizontal = false;
  bool m_Vertical = true;
  bool m_CentresSmall = false;    // content that is smaller than the view, or it lies upper left
  float m_Deceleration = 0.135f;  // the part of the speed that is left after a second
  bool m_IsDragged = false;
  Vec2 m_Dragged;  // since the last frame
  Vec2 m_Speed;
  Vec2 m_ToldProgress = {-1, -1};
};

}  // namespace engine
