#include "framework/visuals/animators/TransformAnimatorUltimate.h"

#include "engine/canvas/Graphic.h"
#include "engine/math/Outlines.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

using engine::Lerp;
using engine::Node;
using engine::Search;
using engine::Vec2;
using engine::Vec3;

ENGINE_DESCRIBE(TransformAnimatorUltimate) {
  fields.Add("Target", Target);
  fields.Add("GlobalTimeSettings", GlobalTimeSettings);
  fields.Add("Position", Position);
  fields.Add("PositionSettings", PositionSettings);
  fields.Add("Rotation", Rotation);
  fields.Add("RotationSettings", RotationSettings);
  fields.Add("Scale", Scale);
  fields.Add("ScaleSettings", ScaleSettings);
  fields.Add("Actions", Actions);
  fields.Add("UseUnscaledTime", UseUnscaledTime);
}

ENGINE_OPERATION(TransformAnimatorUltimate, ResetTimers);
ENGINE_OPERATION(TransformAnimatorUltimate, Play);
ENGINE_OPERATION(TransformAnimatorUltimate, Stop);
ENGINE_OPERATION(TransformAnimatorUltimate, SetToDefault);

void TransformAction::DescribeTo(engine::Fields& fields) {
  fields.Add("Event", Event);
  fields.Add("Target", Target);
  fields.Add("ActionType", ActionType);
  fields.Add("Position", Position);
  fields.Add("Rotation", Rotation);
  fields.Add("Scale", Scale);
  fields.Add("AnimatorToReset", AnimatorToReset);
  fields.Add("AnimatorsPlay", AnimatorsPlay);
  fields.Add("AnimatorsStop", AnimatorsStop);
  fields.Add("AnimatorsToReset", AnimatorsToReset);
  fields.Add("Active", Active);
}

void TransformAnimatorUltimate::Channel::DescribeTo(engine::Fields& fields) {
  fields.Add("AdvancedTiming", AdvancedTiming);
  fields.Add("TimeSettings", TimeSettings);
}

void TransformAnimatorUltimate::PositionChannel::DescribeTo(engine::Fields& fields) {
  Channel::DescribeTo(fields);
  fields.Add("MoveMode", MoveMode);
  fields.Add("_Shape", m_Shape);
  fields.Add("StartPosition", StartPosition);
  fields.Add("Range", Range);
  fields.Add("_StartPosition", m_From);
  fields.Add("_EndPosition", m_To);
  fields.Add("StartTransform", StartTransform);
  fields.Add("EndTransform", EndTransform);
  fields.Add("Path", Path);
  fields.Add("ContinueToStart", ContinueToStart);
  fields.Add("_RotationByDirection", RotationByDirection);
  fields.Add("MinimalDistance", MinimalDistance);
  fields.Add("FlipScaleY", FlipScaleY);
  fields.Add("InverseFlip", InverseFlip);
}

void TransformAnimatorUltimate::RotationChannel::DescribeTo(engine::Fields& fields) {
  Channel::DescribeTo(fields);
  fields.Add("AngleSettings", AngleSettings);
  fields.Add("AngleRange", AngleRange);
  fields.Add("AngleShift", AngleShift);
  fields.Add("ReverseRotation", ReverseRotation);
  fields.Add("UseLocalSpace", UseLocalSpace);
}

void TransformAnimatorUltimate::ScaleChannel::DescribeTo(engine::Fields& fields) {
  Channel::DescribeTo(fields);
  fields.Add("_ScaleMode", Mode);
  fields.Add("ScaleRange", ScaleRange);
  fields.Add("ScaleRangeX", ScaleRangeX);
  fields.Add("ScaleRangeY", ScaleRangeY);
}

void TransformAnimatorUltimate::OnEnabled() {
  Listen(GlobalTimeSettings, nullptr);
  for (Channel* channel : Channels()) Listen(channel->TimeSettings, channel);
  Begin();
}

void TransformAnimatorUltimate::ResetTimers() {
  if (IsActiveAndEnabled()) Begin();
}

void TransformAnimatorUltimate::Begin() {
  if (m_IsBeginning) return;  // one of its own actions asks for it
  m_IsBeginning = true;
  GlobalTimeSettings.Play();
  for (Channel* channel : Channels()) channel->TimeSettings.Play();
  Run(TransformAction::Events::Enable);
  if (GlobalTimeSettings.Mode == PlayMode::OnPlay) {
    Stop();
  } else {
    Move();
  }
  m_IsBeginning = false;
}

void TransformAnimatorUltimate::Play() {
  if (m_IsPlaying || !(Position || Rotation || Scale)) return;
  m_IsPlaying = true;
  if (Rotation) TimingOf(RotationSettings).Play();
  if (Position) TimingOf(PositionSettings).Play();
  if (Scale) TimingOf(ScaleSettings).Play();
  Run(TransformAction::Events::OnPlay);
  m_IsPlaying = false;
}

void TransformAnimatorUltimate::Stop() {
  if (Rotation) TimingOf(RotationSettings).Stop();
  if (Position) TimingOf(PositionSettings).Stop();
  if (Scale) TimingOf(ScaleSettings).Stop();
}

void TransformAnimatorUltimate::SetToDefault() {
  Node& target = TargetNode();
  target.SetLocalPosition({});
  target.SetRotation({});
  target.SetScale(1);
  PositionSettings.StartPosition = {};
  ResetTimers();
}

void TransformAnimatorUltimate::Listen(TimeControler& timing, const Channel* channel) {
  timing.Action = [this, channel](TimeControler::ActionTypes action) {
    using enum TimeControler::ActionTypes;
    if (action == FirstTimeDelayStart) Run(TransformAction::Events::StartDelayFirstTime, channel);
    if (action == ProgressStart) Run(TransformAction::Events::Start, channel);
    if (action == ProgressCompleted) Run(TransformAction::Events::End, channel);
  };
}

bool TransformAnimatorUltimate::IsOn(TransformAction::Targets target) const {
  switch (target) {
    case TransformAction::Targets::Position:
      return Position;
    case TransformAction::Targets::Rotation:
      return Rotation;
    case TransformAction::Targets::Scale:
      return Scale;
  }
  return false;
}

void TransformAnimatorUltimate::Run(TransformAction::Events event, const Channel* of) {
  for (const TransformAction& action : Actions) {
    const bool isMeant = !of || of == Channels()[size_t(action.Target)];
    if (action.Event == event && isMeant && IsOn(action.Target)) Run(action);
  }
}

void TransformAnimatorUltimate::Run(const TransformAction& action) {
  Node& node = GetNode();
  switch (action.ActionType) {
    case TransformAction::ActionTypes::Position:
      return node.SetLocalPosition({action.Position.x, action.Position.y, 0});
    case TransformAction::ActionTypes::Rotation:
      return node.SetWorldRotation(engine::Quat::FromZ(action.Rotation));
    case TransformAction::ActionTypes::Scale:
      return node.SetScale({action.Scale.x, action.Scale.y, 1});
    case TransformAction::ActionTypes::Renderer:
      for (auto* graphic : node.FindAll<engine::Graphic>()) graphic->SetEnabled(action.Active);
      return;
    case TransformAction::ActionTypes::RendererWithChildrens:
      for (auto* graphic : node.FindAllInChildren<engine::Graphic>(Search::ActiveOnly)) {
        graphic->SetEnabled(action.Active);
      }
      return;
    case TransformAction::ActionTypes::ResetTimer:
      for (const auto& animator : action.AnimatorToReset) {
        if (animator) animator->ResetTimers();
      }
      return;
    case TransformAction::ActionTypes::ResetAllTimersChildren:
      if (!action.AnimatorsToReset) return;
      for (auto* animator :
           action.AnimatorsToReset->FindAllInChildren<TransformAnimatorUltimate>()) {
        animator->ResetTimers();
      }
      return;
    case TransformAction::ActionTypes::Play:
      for (const auto& animator : action.AnimatorsPlay) {
        if (animator) animator->Play();
      }
      return;
    case TransformAction::ActionTypes::Stop:
      for (const auto& animator : action.AnimatorsStop) {
        if (animator) animator->Stop();
      }
  }
}

void TransformAnimatorUltimate::Move() {
  const engine::Clock& clock = engine::GameClock();
  const float delta = UseUnscaledTime ? clock.RealDeltaTime() : clock.DeltaTime();
  const float common = GlobalTimeSettings.Update(delta);
  // None: what has a timing of its own rests between its passes.
  const auto progressOf = [&](Channel& channel) -> std::optional<float> {
    if (!channel.AdvancedTiming) return common;
    const float own = channel.TimeSettings.Update(delta);
    if (!channel.TimeSettings.IsLoopingProgressing()) return std::nullopt;
    return own;
  };
  if (Rotation) {
    if (const auto t = progressOf(RotationSettings)) Rotate(*t);
  }
  if (Scale) {
    if (const auto t = progressOf(ScaleSettings)) Resize(*t);
  }
  if (Position) {
    if (const auto t = progressOf(PositionSettings)) Place(*t);
  }
}

void TransformAnimatorUltimate::Rotate(float t) {
  const RotationChannel& settings = RotationSettings;
  const Vec2 range = settings.AngleRange;
  const float turn = settings.ReverseRotation ? -360 : 360;
  const engine::Quat rotation = engine::Quat::FromZ(
      settings.AngleSettings ? Lerp(range.x, range.y, t) + settings.AngleShift : turn * t);
  if (settings.UseLocalSpace) {
    TargetNode().SetRotation(rotation);
  } else {
    TargetNode().SetWorldRotation(rotation);
  }
}

void TransformAnimatorUltimate::Resize(float t) {
  const auto within = [t](Vec2 range) { return Lerp(range.x, range.y, t); };
  Node& target = TargetNode();
  Vec3 scale = target.GetScale();
  switch (ScaleSettings.Mode) {
    case ScaleChannel::ScaleMode::Together:
      scale.x = scale.y = within(ScaleSettings.ScaleRange);
      break;
    case ScaleChannel::ScaleMode::x:
      scale.x = within(ScaleSettings.ScaleRangeX);
      break;
    case ScaleChannel::ScaleMode::y:
      scale.y = within(ScaleSettings.ScaleRangeY);
      break;
    case ScaleChannel::ScaleMode::Separately:
      scale.x = within(ScaleSettings.ScaleRangeX);
      scale.y = within(ScaleSettings.ScaleRangeY);
  }
  target.SetScale(scale);
}

Vec2 TransformAnimatorUltimate::PositionChannel::At(float t) const {
  switch (m_Shape) {
    case Shape::Circle:
      return StartPosition + engine::GetCirclePosition(Range / 2, t);
    case Shape::Rectangle:
      return StartPosition + Range * Vec2{-0.5f, 0.5f} + engine::GetRectPosition(Range, t);
    case Shape::RectangleUniform:
      return StartPosition + Range * Vec2{-0.5f, 0.5f} + engine::GetRectPositionUniform(Range, t);
    case Shape::Range:
      return Lerp(StartPosition - Range, StartPosition + Range / 2, t);
    case Shape::Position:
      return Lerp(m_From, m_To, t);
    case Shape::PositionByTransform:
      if (!StartTransform || !EndTransform) return {};
      return Lerp(StartTransform->GetLocalPosition(), EndTransform->GetLocalPosition(), t).XY();
    case Shape::Path:
      return engine::GetLinePosition(Path, t, ContinueToStart);
  }
  return {};
}

void TransformAnimatorUltimate::Place(float t) {
  Node& target = TargetNode();
  const Vec2 now = target.GetLocalPosition().XY();
  if (!m_LastPosition) m_LastPosition = now;
  const Vec2 next = PositionSettings.At(t);
  switch (PositionSettings.MoveMode) {
    case PositionChannel::MoveModes::Both:
      target.SetLocalPosition({next.x, next.y, 0});
      break;
    case PositionChannel::MoveModes::X:
      target.SetLocalPosition({next.x, now.y, 0});
      break;
    case PositionChannel::MoveModes::Y:
      target.SetLocalPosition({now.x, next.y, 0});
      break;
    case PositionChannel::MoveModes::Off:
      break;
  }
  if (PositionSettings.RotationByDirection) TurnToWay();
}

void TransformAnimatorUltimate::TurnToWay() {
  Node& target = TargetNode();
  const Vec2 now = target.GetLocalPosition().XY();
  if (Length(now - *m_LastPosition) < PositionSettings.MinimalDistance) return;
  const float angle = engine::AngleDirectionFromPosition(*m_LastPosition, now);
  target.SetWorldRotation(engine::Quat::FromZ(angle));
  if (PositionSettings.FlipScaleY) {
    const bool isFlipped = (angle > 0) != PositionSettings.InverseFlip;
    const Vec3 scale = target.GetScale();
    target.SetScale({scale.x, std::abs(scale.y) * (isFlipped ? -1.0f : 1.0f), scale.z});
  }
  m_LastPosition = now;
}

Node& TransformAnimatorUltimate::TargetNode() const { return Target ? *Target : GetNode(); }

}  // namespace velmora
