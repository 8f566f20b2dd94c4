#include "engine/motion/NodeValue.h"

#include <cmath>

#include "engine/scene/Node.h"

namespace engine {
namespace {

template <typename Vector>
Vector With(Vector vector, float Vector::* part, float number) {
  vector.*part = number;
  return vector;
}

// Nodes tell angles from 0 to 360. What swings back from -10 must not turn all the way round.
float Signed(float degrees) { return std::remainder(degrees, 360.0f); }

}  // namespace

float GetValue(const Node& node, NodeValue value) {
  switch (value) {
    case NodeValue::AnchoredX:
      return node.GetAnchoredPosition().x;
    case NodeValue::AnchoredY:
      return node.GetAnchoredPosition().y;
    case NodeValue::LocalX:
      return node.GetLocalPosition().x;
    case NodeValue::LocalY:
      return node.GetLocalPosition().y;
    case NodeValue::LocalZ:
      return node.GetLocalPosition().z;
    case NodeValue::WorldX:
      return node.GetWorldPosition().x;
    case NodeValue::WorldY:
      return node.GetWorldPosition().y;
    case NodeValue::WorldZ:
      return node.GetWorldPosition().z;
    case NodeValue::Angle:
      return Signed(node.GetAngle());
    case NodeValue::AngleX:
      return Signed(node.GetRotation().ToEuler().x);
    case NodeValue::AngleY:
      return Signed(node.GetRotation().ToEuler().y);
    case NodeValue::Scale:
    case NodeValue::ScaleX:
      return node.GetScale().x;
    case NodeValue::ScaleY:
      return node.GetScale().y;
    case NodeValue::ScaleZ:
      return node.GetScale().z;
    case NodeValue::Width:
      return node.GetSize().x;
    case NodeValue::Height:
      return node.GetSize().y;
    case NodeValue::Active:
      return node.IsActive() ? 1 : 0;
  }
  return 0;
}

void SetValue(Node& node, NodeValue value, float number) {
  const auto turn = [&](float Vec3::* axis) {
    node.SetRotation(Quat::FromEuler(With(node.GetRotation().ToEuler(), axis, number)));
  };
  switch (value) {
    case NodeValue::AnchoredX:
      return node.SetAnchoredPosition(With(node.GetAnchoredPosition(), &Vec2::x, number));
    case NodeValue::AnchoredY:
      return node.SetAnchoredPosition(With(node.GetAnchoredPosition(), &Vec2::y, number));
    case NodeValue::LocalX:
      return node.SetLocalPosition(With(node.GetLocalPosition(), &Vec3::x, number));
    case NodeValue::LocalY:
      return node.SetLocalPosition(With(node.GetLocalPosition(), &Vec3::y, number));
    case NodeValue::LocalZ:
      return node.SetLocalPosition(With(node.GetLocalPosition(), &Vec3::z, number));
    case NodeValue::WorldX:
      return node.SetWorldPosition(With(node.GetWorldPosition(), &Vec3::x, number));
    case NodeValue::WorldY:
      return node.SetWorldPosition(With(node.GetWorldPosition(), &Vec3::y, number));
    case NodeValue::WorldZ:
      return node.SetWorldPosition(With(node.GetWorldPosition(), &Vec3::z, number));
    case NodeValue::Angle:
      return turn(&Vec3::z);
    case NodeValue::AngleX:
      return turn(&Vec3::x);
    case NodeValue::AngleY:
      return turn(&Vec3::y);
    case NodeValue::Scale:
      return node.SetScale(number);
    case NodeValue::ScaleX:
      return node.SetScale(With(node.GetScale(), &Vec3::x, number));
    case NodeValue::ScaleY:
      return node.SetScale(With(node.GetScale(), &Vec3::y, number));
    case NodeValue::ScaleZ:
      return node.SetScale(With(node.GetScale(), &Vec3::z, number));
    case NodeValue::Width:
      return node.SetWidth(number);
    case NodeValue::Height:
      return node.SetHeight(number);
    case NodeValue::Active:
      return node.SetActive(number >= 0.5f);
  }
}

}  // namespace engine
