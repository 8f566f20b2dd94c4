#pragma once

#include "engine/motion/NodeValue.h"
#include "engine/motion/ValueTween.h"

namespace engine {

class AlphaGroup;
class Graphic;

// Tweens of nodes and of what shows on them. Each begins at what is there when its turn comes,
// unless From says otherwise, and ends with the node.

ValueTween<Vec2> TweenAnchoredPosition(Node& node, Vec2 to, const TweenSettings& settings);
ValueTween<Vec3> TweenLocalPosition(Node& node, Vec3 to, const TweenSettings& settings);
ValueTween<Vec3> TweenWorldPosition(Node& node, Vec3 to, const TweenSettings& settings);
ValueTween<Vec3> TweenScale(Node& node, Vec3 to, const TweenSettings& settings);
ValueTween<float> TweenScale(Node& node, float to, const TweenSettings& settings);
ValueTween<float> TweenAngle(Node& node, float to, const TweenSettings& settings);
ValueTween<Vec2> TweenSizeDelta(Node& node, Vec2 to, const TweenSettings& settings);
// One number by itself, such as NodeValue::AnchoredY.
ValueTween<float> TweenNode(Node& node, NodeValue value, float to, const TweenSettings& settings);

// Shakes the node about its place, `strength` away at most, with ever less force. It ends exactly
// where it was, also when several shakes overlap. `frequency` is in shakes a second.
void ShakeNode(Node& node, float strength, float duration, float frequency = 10);

ValueTween<float> TweenAlpha(AlphaGroup& group, float to, const TweenSettings& settings);
ValueTween<Color> TweenColor(Graphic& graphic, Color to, const TweenSettings& settings);

}  // namespace engine
