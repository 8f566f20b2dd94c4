#pragma once

#include "engine/canvas/PointerHandlers.h"
#include "engine/data/Fields.h"
#include "engine/object/Signal.h"
#include "engine/scene/Component.h"

namespace engine {

// Leads through pages side by side, such as the pictures of an album: they follow the finger, and
// let go they come to rest on one of them. The first child holds the pages, each `PageWidth` from
// the last; page 0 shows while the child is where its template has it. Give the node a graphic for
// drags that begin beside the pages.
class SnapScroller final : public Component, public IPointerDrag, public IPointerWheel {
  ENGINE_TYPE(SnapScroller)
 public:
  // What is beyond the last page can't be reached.
  void SetPageCount(int count);

  float GetPageWidth() const { return m_PageWidth; }

  // The page that shows, or that it comes to rest on.
  int GetPage() const { return m_Page; }
  void GoToPage(int page);
  void JumpToPage(int page);
  // In pages, with those half way.
  float GetPosition() const { return m_Position; }
  bool IsMoving() const { return m_IsMoving; }

  Signal<int> pageChanged;  // at once, when another one is aimed at
  Signal<float> moved;      // each frame with another position
  Signal<> changeStarted;   // when it leaves a page
  Signal<int> changeEnded;  // when it rests again

  void OnDragBegun(const PointerEvent& event) override;
  void OnDragged(const PointerEvent& event) override;
  void OnDragEnded(const PointerEvent& event) override;
  void OnWheel(Vec2 steps) override;

 private:
  void OnFrame() override;
  void OnDisabled() override;
  void Aim(int page);
  void Start();
  void Place();
  float PagesAlong(const PointerEvent& event) const;

  float m_PageWidth = 600;
  float m_Stiffness = 11;  // higher: comes to rest sooner

  int m_PageCount = 1;
  int m_Page = 0;
  float m_Position = 0;
  float m_Speed = 0;    // in pages a second
  float m_Dragged = 0;  // since the last frame
  int m_DragPage = 0;   // where the drag began
  bool m_IsDragged = false;
  bool m_IsMoving = false;
};

}  // namespace engine
