#include "engine/canvas/SnapScroller.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace engine {
namespace {

constexpr float kGlide = 0.16f;    // seconds that a flick would go on
constexpr int kPagesPerFlick = 3;  // at most
constexpr float kRest = 0.0015f;   // in pages: what is nearer is there

}  // namespace

ENGINE_DESCRIBE(SnapScroller) {
  fields.Add("PageWidth", m_PageWidth);
  fields.Add("Stiffness", m_Stiffness);
}

void SnapScroller::SetPageCount(int count) {
  m_PageCount = std::max(count, 1);
  if (m_Page >= m_PageCount) JumpToPage(m_PageCount - 1);
}

void SnapScroller::Aim(int page) {
  page = std::clamp(page, 0, m_PageCount - 1);
  if (page == m_Page) return;
  m_Page = page;
  pageChanged.Emit(page);
}

void SnapScroller::Start() {
  if (m_IsMoving) return;
  m_IsMoving = true;
  changeStarted.Emit();
}

void SnapScroller::GoToPage(int page) {
  Aim(page);
  if (m_Position != float(m_Page)) Start();
}

void SnapScroller::JumpToPage(int page) {
  Aim(page);
  m_Position = float(m_Page);
  m_Speed = 0;
  Place();
}

void SnapScroller::Place() {
  Node& content = *GetNode().GetChildren().at(0);
  content.SetAnchoredPosition({-m_Position * m_PageWidth, content.GetAnchoredPosition().y});
  moved.Emit(m_Position);
}

float SnapScroller::PagesAlong(const PointerEvent& event) const {
  const Node& node = GetNode();
  const Vec3 way = node.ToLocal(event.position) - node.ToLocal(event.position - event.moved);
  return -way.x / m_PageWidth;
}

void SnapScroller::OnDragBegun(const PointerEvent& event) {
  m_IsDragged = true;
  m_Dragged = m_Speed = 0;
  m_DragPage = int(std::lround(m_Position));
  Start();
}

void SnapScroller::OnDragged(const PointerEvent& event) {
  // Beyond the ends it follows the finger a third as far.
  const bool isBeyond = m_Position < 0 || m_Position > float(m_PageCount - 1);
  const float way = PagesAlong(event) * (isBeyond ? 0.33f : 1);
  m_Dragged += way;
  m_Position += way;
  Place();
}

void SnapScroller::OnDragEnded(const PointerEvent& event) {
  m_IsDragged = false;
  // A short flick is meant for the next page, though it didn't get half way there.
  const float aim =
      m_Position + std::clamp(m_Speed * kGlide, -1.0f * kPagesPerFlick, 1.0f * kPagesPerFlick);
  int page = int(std::lround(aim));
  if (page == m_DragPage && std::abs(m_Speed) > 1) page += m_Speed > 0 ? 1 : -1;
  Aim(page);
}

void SnapScroller::OnWheel(Vec2 steps) {
  const float step = steps.x != 0 ? steps.x : -steps.y;
  if (step != 0) GoToPage(m_Page + (step > 0 ? 1 : -1));
}

void SnapScroller::OnDisabled() {
  m_IsDragged = false;
  if (m_IsMoving) JumpToPage(m_Page);
}

void SnapScroller::OnFrame() {
  const float time = GameClock().RealDeltaTime();
  if (!m_IsMoving || time <= 0) return;
  if (m_IsDragged) {
    m_Speed = Lerp(m_Speed, m_Dragged / time, std::min(time * 20, 1.0f));
    m_Dragged = 0;
    return;
  }
  // A spring that doesn't swing: exact for frames of any length.
  const float distance = m_Position - float(m_Page);
  const float pull = m_Speed + m_Stiffness * distance;
  const float fade = std::exp(-m_Stiffness * time);
  m_Position = float(m_Page) + (distance + pull * time) * fade;
  m_Speed = (m_Speed - m_Stiffness * pull * time) * fade;
  const bool isThere = std::abs(m_Position - float(m_Page)) < kRest && std::abs(m_Speed) < 0.05f;
  if (isThere) {
    m_Position = float(m_Page);
    m_Speed = 0;
    m_IsMoving = false;
  }
  Place();
  if (isThere) changeEnded.Emit(m_Page);
}

}  // namespace engine
