#include "engine/motion/NodeTweens.h"

#include "engine/canvas/AlphaGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/scene/Node.h"

namespace engine {

ValueTween<Vec2> TweenAnchoredPosition(Node& node, Vec2 to, const TweenSettings& settings) {
  return {node, [&node] { return node.GetAnchoredPosition(); },
          [&node](Vec2 position) { node.SetAnchoredPosition(position); }, to, settings};
}

ValueTween<Vec3> TweenLocalPosition(Node& node, Vec3 to, const TweenSettings& settings) {
  return {node, [&node] { return node.GetLocalPosition(); },
          [&node](Vec3 position) { node.SetLocalPosition(position); }, to, settings};
}

ValueTween<Vec3> TweenWorldPosition(Node& node, Vec3 to, const TweenSettings& settings) {
  return {node, [&node] { return node.GetWorldPosition(); },
          [&node](Vec3 position) { node.SetWorldPosition(position); }, to, settings};
}

ValueTween<Vec3> TweenScale(Node& node, Vec3 to, const TweenSettings& settings) {
  return {node, [&node] { return node.GetScale(); }, [&node](Vec3 scale) { node.SetScale(scale); },
          to, settings};
}

ValueTween<float> TweenScale(Node& node, float to, const TweenSettings& settings) {
  return TweenNode(node, NodeValue::Scale, to, settings);
}

ValueTween<float> TweenAngle(Node& node, float to, const TweenSettings& settings) {
  return TweenNode(node, NodeValue::Angle, to, settings);
}

ValueTween<Vec2> TweenSizeDelta(Node& node, Vec2 to, const TweenSettings& settings) {
  return {node, [&node] { return node.GetSizeDelta(); },
          [&node](Vec2 size) { node.SetSizeDelta(size); }, to, settings};
}

ValueTween<float> TweenNode(Node& node, NodeValue value, float to, const TweenSettings& settings) {
  return {node, [&node, value] { return GetValue(node, value); },
          [&node, value](float number) { SetValue(node, value, number); }, to, settings};
}

ValueTween<float> TweenAlpha(AlphaGroup& group, float to, const TweenSettings& settings) {
  return {group, [&group] { return group.GetAlpha(); },
          [&group](float alpha) { group.SetAlpha(alpha); }, to, settings};
}

ValueTween<Color> TweenColor(Graphic& graphic, Color to, const TweenSettings& settings) {
  return {graphic, [&graphic] { return graphic.GetColor(); },
          [&graphic](Color color) { graphic.SetColor(color); }, to, settings};
}

}  // namespace engine
