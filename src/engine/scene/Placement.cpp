#include "engine/scene/Placement.h"

#include "engine/scene/Node.h"

namespace engine {

const Node& Placement::Self() const { return static_cast<const Node&>(*this); }

void Placement::SetAnchors(Vec2 min, Vec2 max) {
  if (m_AnchorMin == min && m_AnchorMax == max) return;
  m_AnchorMin = min;
  m_AnchorMax = max;
  RectChanged();
}

void Placement::SetPivot(Vec2 pivot) {
  if (m_Pivot == pivot) return;
  m_Pivot = pivot;
  RectChanged();
}

void Placement::SetAnchoredPosition(Vec2 position) {
  if (m_AnchoredPosition == position) return;
  m_AnchoredPosition = position;
  PlaceChanged();
}

void Placement::SetSizeDelta(Vec2 delta) {
  if (m_SizeDelta == delta) return;
  m_SizeDelta = delta;
  RectChanged();
}

void Placement::SetOffsets(Vec2 min, Vec2 max) {
  SetSizeDelta(max - min);
  SetAnchoredPosition(min + m_SizeDelta * m_Pivot);
}

void Placement::FillParent() {
  SetAnchors({0, 0}, {1, 1});
  SetOffsets({0, 0}, {0, 0});
}

Rect Placement::GetRect() const {
  const Vec2 size = GetSize();
  return {-size.x * m_Pivot.x, -size.y * m_Pivot.y, size.x, size.y};
}

Vec2 Placement::GetSize() const {
  UpdateRect();
  return m_Size;
}

void Placement::SetSize(Vec2 size) { SetSizeDelta(m_SizeDelta + size - GetSize()); }

Vec3 Placement::GetLocalPosition() const {
  UpdateRect();
  return {m_AnchorPoint + m_AnchoredPosition, m_Z};
}

void Placement::SetLocalPosition(Vec3 position) {
  UpdateRect();
  const Vec2 anchored = position.XY() - m_AnchorPoint;
  if (m_AnchoredPosition == anchored && m_Z == position.z) return;
  m_AnchoredPosition = anchored;
  m_Z = position.z;
  PlaceChanged();
}

void Placement::SetRotation(const Quat& rotation) {
  if (m_Rotation == rotation) return;
  m_Rotation = rotation;
  PlaceChanged();
}

void Placement::SetScale(Vec3 scale) {
  if (m_Scale == scale) return;
  m_Scale = scale;
  PlaceChanged();
}

Vec3 Placement::GetWorldPosition() const { return GetWorldMatrix().Point({}); }

void Placement::SetWorldPosition(Vec3 position) {
  const Node* parent = Self().GetParent();
  SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

Quat Placement::GetWorldRotation() const {
  const Node* parent = Self().GetParent();
  return parent ? parent->GetWorldRotation() * m_Rotation : m_Rotation;
}

void Placement::SetWorldRotation(const Quat& rotation) {
  const Node* parent = Self().GetParent();
  SetRotation(parent ? parent->GetWorldRotation().Inverse() * rotation : rotation);
}

Vec3 Placement::GetWorldScale() const {
  const Node* parent = Self().GetParent();
  return parent ? parent->GetWorldScale() * m_Scale : m_Scale;
}

std::array<Vec3, 4> Placement::GetWorldCorners() const {
  const Rect rect = GetRect();
  return {ToWorld(rect.At({0, 0})), ToWorld(rect.At({0, 1})), ToWorld(rect.At({1, 1})),
          ToWorld(rect.At({1, 0}))};
}

Matrix4 Placement::GetLocalMatrix() const {
  return Matrix4::FromParts(GetLocalPosition(), m_Rotation, m_Scale);
}

const Matrix4& Placement::GetWorldMatrix() const {
  if (!m_MatrixStale) return m_World;
  const Node* parent = Self().GetParent();
  if (!parent) {
    m_World = GetLocalMatrix();
  } else if (m_Scale == Vec3(1, 1, 1) && m_Rotation == Quat()) {
    // Most nodes are only moved.
    const Matrix4& above = parent->GetWorldMatrix();
    const Vec3 position = above.Point(GetLocalPosition());
    m_World = above;
    m_World.m[12] = position.x;
    m_World.m[13] = position.y;
    m_World.m[14] = position.z;
  } else {
    m_World = parent->GetWorldMatrix() * GetLocalMatrix();
  }
  m_MatrixStale = false;
  return m_World;
}

void Placement::RectChanged() {
  if (m_RectStale) return;
  m_RectStale = m_MatrixStale = true;
  for (const auto& child : Self().GetChildren()) child->RectChanged();
}

void Placement::PlaceChanged() {
  if (m_MatrixStale) return;
  m_MatrixStale = true;
  for (const auto& child : Self().GetChildren()) child->PlaceChanged();
}

void Placement::UpdateRect() const {
  if (!m_RectStale) return;
  Rect space;
  if (const Node* parent = Self().GetParent()) space = parent->GetRect();
  const Vec2 min = space.At(m_AnchorMin);
  const Vec2 between = space.At(m_AnchorMax) - min;
  m_Size = between + m_SizeDelta;
  m_AnchorPoint = min + between * m_Pivot;
  m_RectStale = false;
}

}  // namespace engine
