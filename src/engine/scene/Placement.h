#pragma once

#include <array>

#include "engine/math/Math.h"

namespace engine {

class Node;

// Where a node is and how large: the half of Node that deals with places. y points up, angles are
// in degrees and turn anti-clockwise.
//
// The rectangle hangs on its parent's by two anchors, fractions of the parent's size: (0, 0) is
// its lower left corner, (1, 1) the upper right one. Equal anchors: the node has a size of its own
// (the size delta) and stands at the anchored position. Anchors apart: it grows with the parent.
// Under a parent without size the node just has a position, as things outside a canvas do.
class Placement {
 public:
  Vec2 GetAnchorMin() const { return m_AnchorMin; }
  Vec2 GetAnchorMax() const { return m_AnchorMax; }
  void SetAnchors(Vec2 min, Vec2 max);
  void SetAnchors(Vec2 point) { SetAnchors(point, point); }
  // The point of the rectangle, as a fraction, at which it is held, turned and scaled.
  Vec2 GetPivot() const { return m_Pivot; }
  void SetPivot(Vec2 pivot);
  // Where the pivot is, seen from the anchors.
  Vec2 GetAnchoredPosition() const { return m_AnchoredPosition; }
  void SetAnchoredPosition(Vec2 position);
  // How much larger the rectangle is than the space between the anchors.
  Vec2 GetSizeDelta() const { return m_SizeDelta; }
  void SetSizeDelta(Vec2 delta);
  // From the anchors to the lower left and the upper right corner.
  Vec2 GetOffsetMin() const { return m_AnchoredPosition - m_SizeDelta * m_Pivot; }
  Vec2 GetOffsetMax() const { return m_AnchoredPosition + m_SizeDelta * (Vec2{1, 1} - m_Pivot); }
  void SetOffsets(Vec2 min, Vec2 max);
  // As large as the parent.
  void FillParent();

  // Right for inactive nodes too. The pivot is (0, 0).
  Rect GetRect() const;
  Vec2 GetSize() const;
  // Keep anchors and pivot.
  void SetSize(Vec2 size);
  void SetWidth(float width) { SetSize({width, GetSize().y}); }
  void SetHeight(float height) { SetSize({GetSize().x, height}); }

  // The pivot, seen from the parent's.
  Vec3 GetLocalPosition() const;
  void SetLocalPosition(Vec3 position);
  const Quat& GetRotation() const { return m_Rotation; }
  void SetRotation(const Quat& rotation);
  // The rotation about z alone, as nearly everything on a canvas has it.
  float GetAngle() const { return m_Rotation.ToEuler().z; }
  void SetAngle(float degrees) { SetRotation(Quat::FromZ(degrees)); }
  Vec3 GetScale() const { return m_Scale; }
  void SetScale(Vec3 scale);
  void SetScale(float scale) { SetScale(Vec3(scale, scale, scale)); }

  Vec3 GetWorldPosition() const;
  void SetWorldPosition(Vec3 position);
  Quat GetWorldRotation() const;
  void SetWorldRotation(const Quat& rotation);
  Vec3 GetWorldScale() const;  // right as long as nothing above is skewed
  // Lower left, upper left, upper right, lower right.
  std::array<Vec3, 4> GetWorldCorners() const;
  Matrix4 GetLocalMatrix() const;
  const Matrix4& GetWorldMatrix() const;
  Vec3 ToWorld(Vec3 local) const { return GetWorldMatrix().Point(local); }
  Vec3 ToLocal(Vec3 world) const { return GetWorldMatrix().Inverse().Point(world); }

 private:
  friend class Node;
  Placement() = default;

  const Node& Self() const;
  void RectChanged();   // size or pivot: everything below may have moved
  void PlaceChanged();  // only the place
  void UpdateRect() const;

  Vec2 m_AnchorMin = {0.5f, 0.5f};
  Vec2 m_AnchorMax = {0.5f, 0.5f};
  Vec2 m_Pivot = {0.5f, 0.5f};
  Vec2 m_AnchoredPosition;
  Vec2 m_SizeDelta;
  float m_Z = 0;
  Quat m_Rotation;
  Vec3 m_Scale = {1, 1, 1};

  // Worked out when asked for. What is stale is stale in everything below too, and a stale
  // rectangle has a stale matrix: marking may stop at what is marked.
  mutable bool m_RectStale = true;
  mutable bool m_MatrixStale = true;
  mutable Vec2 m_Size;
  mutable Vec2
      m_AnchorPoint;  // what the anchored position counts from, seen from the parent's pivot
  mutable Matrix4 m_World;
};

}  // namespace engine
