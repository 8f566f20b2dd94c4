#pragma once

namespace engine {

class Node;

// A number of a node that can be moved by itself: by code through TweenNode, by data through its
// name. The order stands in stored data.
enum class NodeValue {
  AnchoredX,
  AnchoredY,
  LocalX,
  LocalY,
  LocalZ,
  WorldX,
  WorldY,
  WorldZ,
  Angle,  // about z
  AngleX,
  AngleY,
  Scale,  // in all directions
  ScaleX,
  ScaleY,
  ScaleZ,
  Width,
  Height,
  Active,  // 0 or 1
};

float GetValue(const Node& node, NodeValue value);
void SetValue(Node& node, NodeValue value, float number);

}  // namespace engine
