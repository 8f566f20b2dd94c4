#include "slots/collecting/glass/SlotCollectorWidget.h"

#include <cmath>

#include "engine/math/Bend.h"
#include "engine/math/EffectRandom.h"
#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Template.h"
#include "engine/text/Format.h"

namespace velmora {

using engine::Node;
using engine::Vec3;

namespace {

constexpr float kCountSeconds = 0.4f;
constexpr float kFall = 90;  // pixels of the layout, into the glass
constexpr float kFallSeconds = 0.12f;
constexpr float kLowestWay = -0.3f;   // of the curve factor
constexpr float kGolden = 0.618034f;  // items that follow each other take ways far apart
constexpr float kLargest = 1.2f;      // over the glass

float Random(float from, float to) {
  return std::uniform_real_distribution(from, to)(engine::EffectRandom());
}

}  // namespace

ENGINE_DESCRIBE(SlotCollectorWidget) {
  fields.Add("Item", m_Item);
  fields.Add("CenterObject", m_CenterObject);
  fields.Add("Radius", m_Radius);
  fields.Add("CurveFactor", m_CurveFactor);
  fields.Add("ItemFloatingDuration", m_ItemFloatingDuration);
  fields.Add("ItemFloatingEase", m_ItemFloatingEase);
  fields.Add("CollectingItemCountText", m_CollectingItemCountText);
  fields.Add("CountFormat", m_CountFormat);
  fields.Add("CollectingValue", m_CollectingValue);
  fields.Add("CollectingWinUpToValue", m_CollectingWinUpToValue);
  fields.Add("Amounts", m_Amounts);
  fields.Add("EmptyText", m_EmptyText);
  fields.Add("CollectingVisualWidget", m_CollectingVisualWidget);
  fields.Add("OnCollectedAnimation", m_OnCollectedAnimation);
  fields.Add("CollectedSounds", m_CollectedSounds);
  fields.Add("CollectingInfoPanelWidget", m_CollectingInfoPanelWidget);
  fields.Add("NearlyFull", m_NearlyFull);
  fields.Add("OnNearlyFull", m_OnNearlyFull.GetStoredCalls());
  fields.Add("OnEmptied", m_OnEmptied.GetStoredCalls());
}
ENGINE_OPERATION(SlotCollectorWidget, ShowInfo);

void SlotCollectorWidget::RefreshElements(const Content& content) {
  m_Content = content;
  m_CollectingItemCountText->SetText(
      engine::FormatText(m_CountFormat, content.count, content.target));
  m_CollectingValue->SetAmountAnimate(content.value, kCountSeconds);
  m_CollectingWinUpToValue->SetAmountAnimate(content.value * content.maxWinMultiplier,
                                             kCountSeconds);
  m_Amounts->SetActive(content.count > 0);
  m_EmptyText->SetActive(content.count == 0);
  m_CollectingVisualWidget->SetFill(Fill());
  const bool isNearlyFull = Fill() >= m_NearlyFull;
  if (std::exchange(m_IsNearlyFull, isNearlyFull) == isNearlyFull) return;
  isNearlyFull ? m_OnNearlyFull.Emit() : m_OnEmptied.Emit();
}

engine::Task<> SlotCollectorWidget::Collect(Vec3 from) {
  const engine::Ref<Node> item = TakeItem();
  co_await Fly(*item, from);
  if (!item) co_return;
  item->SetActive(false);
  m_IdleItems.push_back(item);
  Arrive();
}

engine::Ref<Node> SlotCollectorWidget::TakeItem() {
  if (m_IdleItems.empty()) return Instantiate(*m_Item, GetNode());
  const engine::Ref<Node> item = m_IdleItems.back();
  m_IdleItems.pop_back();
  return item;
}

// Out in an arc and over into the glass, each on a way of its own.
engine::Tween SlotCollectorWidget::Fly(Node& item, Vec3 from) {
  const float pixel = GetNode().GetWorldScale().x;
  const Vec3 center = m_CenterObject->GetWorldPosition();
  const Vec3 to = center + Vec3{Random(-m_Radius, m_Radius) * pixel, 0, 0};
  const Vec3 way = to - from;
  const Vec3 aside = Vec3{-way.y, way.x, 0} * (1 / std::max(Length(way), 1.0f));
  m_Way = std::fmod(m_Way + kGolden, 1.0f);
  const float curve =
      std::min(m_CurveFactor * pixel, Length(way)) * engine::Lerp(kLowestWay, 1.0f, m_Way);
  const Vec3 bend = (from + to) * 0.5f + aside * curve;
  const float seconds = m_ItemFloatingDuration * Random(0.92f, 1.08f);
  const auto move = [&item, from, bend, to](float t) {
    item.SetWorldPosition(engine::OnBend(from, bend, to, t));
  };
  item.SetWorldPosition(from);
  item.SetScale(1);
  item.SetActive(true);
  return engine::Sequence(item)
      .Chain(engine::TweenValue(item, 0, 1, {seconds, m_ItemFloatingEase}, move))
      .Group(engine::TweenScale(item, kLargest, {seconds, engine::Ease::InQuad}))
      .Chain(engine::TweenWorldPosition(item, to - Vec3{0, kFall * pixel, 0},
                                        {kFallSeconds, engine::Ease::InQuad}))
      .Group(engine::TweenScale(item, 0.4f, {kFallSeconds, engine::Ease::InQuad}));
}

void SlotCollectorWidget::Arrive() {
  engine::Forget(m_OnCollectedAnimation.PlayTask());
  if (m_CollectedSounds.empty()) return;
  const auto last = static_cast<float>(m_CollectedSounds.size() - 1);
  m_CollectedSounds[std::lround(std::clamp(Fill(), 0.0f, 1.0f) * last)].PlayOnMainController();
}

void SlotCollectorWidget::ShowInfo() {
  m_CollectingInfoPanelWidget->Show(
      {m_Content.value, m_Content.value * m_Content.maxWinMultiplier, m_Content.maxWinMultiplier});
}

}  // namespace velmora
