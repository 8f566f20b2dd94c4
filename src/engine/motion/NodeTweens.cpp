#include "engine/motion/NodeTweens.h"

#include "engine/canvas/AlphaGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {

// All shakes of its node, added up.
class Shaking final : public Component {
 public:
  void Add(float strength, float duration, float frequency) {
    if (m_Count++ == 0) m_Rest = m_Shown = GetNode().GetAnchoredPosition();
    const auto shake = [=, this, last = Vec2()](float time) mutable {
      const float turn = 2 * kPi * frequency * duration * time;
      // Two rhythms that hardly ever meet: it never looks like a circle.
      const Vec2 way = {0.8f * std::sin(turn), -0.6f * std::sin(1.37f * turn)};
      const Vec2 now = way * (strength * (1 - time) * (1 - time));
      Move(now - std::exchange(last, now));
    };
    TweenValue(*this, 0, 1, {duration, Ease::Linear}, shake).OnEnd([this] {
      if (--m_Count == 0) Move(-m_Offset);
    });
  }

 private:
  void Move(Vec2 by) {
    // Who moved the node meanwhile moved its rest.
    const Vec2 place = GetNode().GetAnchoredPosition();
    if (place != m_Shown) m_Rest += place - m_Shown;
    m_Offset += by;
    m_Shown = m_Rest + m_Offset;
    GetNode().SetAnchoredPosition(m_Shown);
  }

  Vec2 m_Rest, m_Offset, m_Shown;
  int m_Count = 0;
};

}  // namespace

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

void ShakeNode(Node& node, float strength, float duration, float frequency) {
  auto* shaking = node.Find<Shaking>();
  if (!shaking) shaking = &node.AddComponent<Shaking>();
  shaking->Add(strength, duration, frequency);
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
