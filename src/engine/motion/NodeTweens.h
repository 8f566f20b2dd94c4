#pragma once

#include "engine/motion/NodeValue.h"
#include "engine/motion/ValueTween.h"

namespace engine {

// Tweens of nodes. Each begins at what the node has when its turn comes, unless From says
// otherwise, and ends with the node.

ValueTween<Vec2> TweenAnchoredPosition(Node& node, Vec2 to, const TweenSettings& settings);
ValueTween<Vec3> TweenLocalPosition(Node& node, Vec3 to, const TweenSettings& settings);
ValueTween<Vec3> TweenWorldPosition(Node& node, Vec3 to, const TweenSettings& settings);
ValueTween<Vec3> TweenScale(Node& node, Vec3 to, const TweenSettings& settings);
ValueTween<float> TweenScale(Node& node, float to, const TweenSettings& settings);
ValueTween<float> TweenAngle(Node& node, float to, const TweenSettings& settings);
ValueTween<Vec2> TweenSizeDelta(Node& node, Vec2 to, const TweenSettings& settings);
// One number by itself, such as NodeValue::AnchoredY.
ValueTween<float> TweenNode(Node& node, NodeValue value, float to, const TweenSettings& settings);

}  // namespace engine
