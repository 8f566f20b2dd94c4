#include "framework/visuals/FlyingItems.h"

#include <cmath>

#include "engine/math/Bend.h"
#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Node;
using engine::Vec3;

namespace {

constexpr float kSwing = 0.25f;  // how far the ways lie apart, as a part of their length
constexpr int kWays = 3;         // on each side
constexpr float kTargetScale = 1.12f;
constexpr float kThinning = 1.35f;  // 1: all intervals alike

}  // namespace

ENGINE_DESCRIBE(FlyingItems) {
  fields.Add("Target", m_Target);
  fields.Add("Delay", m_Delay);
  fields.Add("Interval", m_Interval);
  fields.Add("Duration", m_Duration);
  fields.Add("Sound", m_Sound);
  fields.Add("Arrived", arrived.GetStoredCalls());
}
ENGINE_OPERATION(FlyingItems, Play);

// Some may have been on their way when the node went.
void FlyingItems::OnEnabled() {
  for (const auto& item : GetNode().GetChildren()) item->SetActive(false);
}

void FlyingItems::Play() {
  for (int index = 0; const auto& item : GetNode().GetChildren()) Fly(*item, index++);
}

void FlyingItems::Fly(Node& item, int index) {
  engine::Tween::StopAll(item);
  item.SetActive(false);
  const Vec3 start = GetNode().GetWorldPosition();
  const Vec3 end = m_Target->GetWorldPosition();
  const Vec3 way = end - start;
  const float side =
      (index % 2 == 0 ? 1.0f : -1.0f) * kSwing * (0.5f + 0.25f * float(index / 2 % kWays));
  const Vec3 bend = start + way * 0.5f + Vec3{-way.y, way.x, 0} * side;
  const auto move = [&item, start, bend, end](float t) {
    item.SetWorldPosition(engine::OnBend(start, bend, end, t));
  };
  engine::Sequence(item)
      .Wait(m_Delay + m_Interval * std::pow(float(index), kThinning))
      .Chain([&item] { item.SetActive(true); })
      .Chain(engine::TweenValue(item, 0, 1, {m_Duration, engine::Ease::InQuad}, move))
      .Group(engine::TweenScale(item, 1, {m_Duration / 2, engine::Ease::OutBack}).From(0.3f))
      .Chain([this, &item, index] { Arrive(item, index); });
}

void FlyingItems::Arrive(Node& item, int index) {
  item.SetActive(false);
  m_Sound.PlayOnMainController();
  engine::TweenScale(*m_Target, kTargetScale,
                     {.duration = 0.07f, .cycles = 2, .mode = engine::CycleMode::Yoyo})
      .From(1);
  if (index == 0) arrived.Emit();
}

}  // namespace velmora
