#include "engine/canvas/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Clock.h"

namespace engine {
namespace {

constexpr float kWheelStep = 120;
constexpr float kSpringTime = 0.1f;
constexpr float kSlowest = 5;  // units a second: what is slower stands

// From (0, 0) at the content's lower left end.
Rect RectInParent(const Node& node) {
  const Rect rect = node.GetRect();
  const Vec2 scale = node.GetScale().XY();
  const Vec2 corner = node.GetLocalPosition().XY() + rect.Min() * scale;
  return {corner.x, corner.y, rect.width * scale.x, rect.height * scale.y};
}

// How far something from `low` to `high` must go back so that it covers the view. When it is
// smaller it stays at `place` of it: 0 is the low end, 1 the high one.
float ExcessAlong(float low, float high, float viewLow, float viewHigh, float place) {
  if (high - low <= viewHigh - viewLow) return Lerp(low - viewLow, high - viewHigh, place);
  return low > viewLow ? low - viewLow : std::min(high - viewHigh, 0.0f);
}

}  // namespace

ENGINE_DESCRIBE(ScrollView) {
  fields.Add("Content", m_Content);
  fields.Add("Horizontal", m_Horizontal);
  fields.Add("Vertical", m_Vertical);
  fields.Add("CentresSmall", m_CentresSmall);
  fields.Add("Deceleration", m_Deceleration);
}

void ScrollView::OnAwake() {
  const auto& children = GetNode().GetChildren();
  if (!m_Content && !children.empty()) m_Content = children.front();
}

Vec2 ScrollView::Excess() const {
  if (!m_Content) return {};
  const Rect content = RectInParent(*m_Content), view = GetNode().GetRect();
  const Vec2 min = content.Min(), max = content.Max();
  const float left = m_CentresSmall ? 0.5f : 0, top = m_CentresSmall ? 0.5f : 1;
  return {m_Horizontal ? ExcessAlong(min.x, max.x, view.Min().x, view.Max().x, left) : 0,
          m_Vertical ? ExcessAlong(min.y, max.y, view.Min().y, view.Max().y, top) : 0};
}

Vec2 ScrollView::GetProgress() const {
  if (!m_Content) return {};
  const Rect content = RectInParent(*m_Content), view = GetNode().GetRect();
  const Vec2 hidden = content.Size() - view.Size();
  const Vec2 before = view.Min() - content.Min();
  return {hidden.x > 0 ? Clamp01(before.x / hidden.x) : 0,
          hidden.y > 0 ? Clamp01(before.y / hidden.y) : 1};
}

void ScrollView::SetProgress(Vec2 progress) {
  if (!m_Content) return;
  const Rect content = RectInParent(*m_Content), view = GetNode().GetRect();
  const Vec2 hidden = content.Size() - view.Size();
  const Vec2 wanted =
      view.Min() - Vec2(std::max(hidden.x, 0.0f), std::max(hidden.y, 0.0f)) * progress;
  StopMovement();
  MoveBy(wanted - content.Min());
  MoveBy(-Excess());
}

void ScrollView::Reveal(const Node& node) {
  const Rect view = GetNode().GetRect();
  const Vec2 middle = GetNode().ToLocal(node.ToWorld(node.GetRect().Center())).XY();
  if (view.Contains(middle)) return;
  StopMovement();
  MoveBy(view.Center() - middle);
  MoveBy(-Excess());
}

void ScrollView::MoveBy(Vec2 offset) {
  if (!m_Horizontal) offset.x = 0;
  if (!m_Vertical) offset.y = 0;
  if (m_Content && offset != Vec2()) {
    m_Content->SetAnchoredPosition(m_Content->GetAnchoredPosition() + offset);
  }
}

void ScrollView::OnDragBegun(const PointerEvent& event) {
  m_IsDragged = true;
  m_Dragged = {};
  StopMovement();
}

void ScrollView::OnDragged(const PointerEvent& event) {
  const Node& node = GetNode();
  Vec2 moved = (node.ToLocal(event.position) - node.ToLocal(event.position - event.moved)).XY();
  // Beyond the ends it follows the finger half as far.
  const Vec2 excess = Excess();
  if (excess.x != 0) moved.x /= 2;
  if (excess.y != 0) moved.y /= 2;
  m_Dragged += moved;
  MoveBy(moved);
}

void ScrollView::OnDragEnded(const PointerEvent& event) { m_IsDragged = false; }

void ScrollView::OnWheel(Vec2 steps) {
  StopMovement();
  // A wheel with one axis also moves what only goes sideways.
  if (m_Horizontal && !m_Vertical && steps.x == 0) steps.x = -steps.y;
  MoveBy({-steps.x * kWheelStep, -steps.y * kWheelStep});
  MoveBy(-Excess());
}

void ScrollView::OnFrame() {
  const float time = GameClock().RealDeltaTime();
  if (time <= 0) return;
  if (m_IsDragged) {
    m_Speed = Lerp(m_Speed, m_Dragged / time, std::min(time * 10, 1.0f));
    m_Dragged = {};
  } else {
    m_Speed *= std::pow(m_Deceleration, time);
    const Vec2 excess = Excess();
    if (excess.x != 0) m_Speed.x = 0;
    if (excess.y != 0) m_Speed.y = 0;
    if (Length(m_Speed) < kSlowest) StopMovement();
    MoveBy(m_Speed * time);
    const float back = Length(excess) < 0.5f ? 1 : 1 - std::exp(-time / kSpringTime);
    MoveBy(excess * -back);
  }
  const Vec2 progress = GetProgress();
  if (progress != m_ToldProgress) {
    m_ToldProgress = progress;
    scrolled.Emit(progress);
  }
}

}  // namespace engine
