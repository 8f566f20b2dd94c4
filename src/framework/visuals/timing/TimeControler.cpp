#include "framework/visuals/timing/TimeControler.h"

#include <algorithm>
#include <cmath>

#include "engine/math/EffectRandom.h"
#include "engine/math/Outlines.h"

namespace velmora {
namespace {

constexpr float kMinimalDuration = 0.0001f;
constexpr float kNearly = 0.00001f;

}  // namespace

void TimeDimension::DescribeTo(engine::Fields& fields) {
  fields.Add("TSplit", TSplit);
  fields.Add("TSplitPercentDelay", TSplitPercentDelay);
  fields.Add("TSplitEaseCurve", TSplitEaseCurve);
  fields.Add("YoyoEmulation", YoyoEmulation);
  fields.Add("TRange", TRange);
  fields.Add("TShift", TShift);
  fields.Add("TEndValue", TEndValue);
  fields.Add("TEndValueCustom", TEndValueCustom);
}

void TimeControler::DescribeTo(engine::Fields& fields) {
  fields.Add("Duration", Duration);
  fields.Add("FirstDelay", FirstDelay);
  fields.Add("Delay", Delay);
  fields.Add("Loops", Loops);
  fields.Add("SequenceLoopDelay", SequenceLoopDelay);
  fields.Add("SequenceLoops", SequenceLoops);
  fields.Add("_PlayMode", Mode);
  fields.Add("CustomEase", CustomEase);
  fields.Add("EaseCurve", EaseCurve);
  fields.Add("EaseFunction", EaseFunction);
  fields.Add("TDimension", Dimension);
}

void TimeControler::Arm(int loops, float firstDelay, float start) {
  m_Loops = loops;
  m_Pass = {.t = start, .start = start, .left = loops, .delay = Delay, .firstDelay = firstDelay};
  m_RunsLeft = SequenceLoops;
  m_RunDelay = SequenceLoops == 0 ? 0 : SequenceLoopDelay;
  m_HasPlayed = m_Completed = false;
}

void TimeControler::Reset(bool randomFirstDelay, bool randomDelay) {
  Arm(Loops, randomFirstDelay ? (1 - engine::EffectFraction()) * FirstDelay : FirstDelay,
      randomDelay ? engine::EffectFraction() : 0);
}

void TimeControler::Stop() {
  Arm(0, 0, 0);
  m_RunsLeft = 0;
}

void TimeControler::Play() {
  const bool once = Mode == PlayMode::FromBeginOnce || Mode == PlayMode::RandomInTimeOnce;
  if (once && m_HasPlayed) return;
  const bool random = Mode == PlayMode::RandomInTime || Mode == PlayMode::RandomInTimeOnce;
  Reset(random && FirstDelay != 0, random && FirstDelay == 0);
  m_HasPlayed = true;
  if (ResetFromEnable) ResetFromEnable();
}

void TimeControler::Tell(ActionTypes action) const {
  if (Action) Action(action);
}

void TimeControler::UpdatePass(float increment, float delta) {
  Pass& pass = m_Pass;
  if (m_Loops == 0) pass.isLast = true;
  if (pass.isLast) return;
  if (pass.firstDelay != 0 && pass.firstDelay == FirstDelay) Tell(ActionTypes::FirstTimeDelayStart);
  pass.firstDelay -= delta;
  if (pass.firstDelay > 0) return;
  if (pass.t > 1) {
    pass.delay -= delta;
    if (!pass.hasEnded) {
      pass.hasEnded = true;
      pass.hasStarted = false;
      pass.t = 1;
      Tell(ActionTypes::ProcessEnd);
      if (pass.left == 1) {
        pass.isLast = true;
        Tell(ActionTypes::ProgressCompleted);
      }
    }
    if (pass.delay <= 0 && (pass.left > 1 || pass.left < 0)) {
      const int left = pass.left < 0 ? -1 : pass.left - 1;
      pass = {.left = left, .delay = Delay, .firstDelay = pass.firstDelay};
    }
  }
  if (!pass.hasStarted && pass.t == pass.start) {
    pass.hasStarted = true;
    Tell(ActionTypes::ProgressStart);
  }
  pass.t += increment;
}

float TimeControler::UpdateRuns(float increment, float delta) {
  if (!m_Pass.isLast) {
    UpdatePass(increment, delta);
  } else if (m_RunsLeft != 0) {
    m_RunDelay -= delta;
    if (m_RunDelay <= 0) {
      if (m_RunsLeft > 0) --m_RunsLeft;
      m_RunDelay = m_RunsLeft != 0 ? SequenceLoopDelay : 0;
      m_Pass = {.left = m_Loops, .delay = Delay};
    }
  }
  return std::min(m_Pass.t, 1.0f);
}

float TimeControler::Update(float delta) {
  const float t = UpdateRuns(delta / std::max(Duration, kMinimalDuration), delta);
  if (m_Completed) return GetT(1);
  const float value = GetT(t);
  m_Completed = m_Pass.isLast && m_RunsLeft == 0;
  if (m_Completed && TimingCompleted) TimingCompleted();
  return value;
}

float TimeControler::GetT(float t) const {
  const TimeDimension& shape = Dimension;
  const float steps = float(shape.TSplit);
  const bool isSplit = shape.TSplit >= 2;
  if (isSplit) t = shape.TSplitEaseCurve.At(t);

  const float doubled = shape.YoyoEmulation ? 2 * t : t;
  const float there = shape.YoyoEmulation && doubled > 1 ? engine::Modulo(doubled, 1) : doubled;
  float before = 0;  // steps that are done
  float part = there;
  if (isSplit) {
    before = std::trunc((there - kNearly) * steps);
    const float moving = engine::GetDistribution(shape.TSplit, shape.TSplitPercentDelay).progress;
    part = std::min(engine::Modulo(there, 1 / steps) / moving, 1.0f);
  }
  const float eased = CustomEase ? EaseCurve.At(part) : GetTByFunction(part, EaseFunction);
  float value = isSplit ? (before + eased) / steps : eased;
  if (shape.YoyoEmulation && doubled > 1) value = 1 - value;

  const auto [from, to] = shape.TRange;
  float result = from + value * (to - from);
  if (shape.TShift != 0) {
    const float length = std::abs(to - from);
    result = engine::Modulo(value * length + shape.TShift * length, length) + std::min(from, to);
    if (from > to) result = 1 - result;
  }
  if (std::abs(t - 1) > kNearly) return result;
  if (shape.TEndValue == TimeDimension::TimeEndValue::Custom) return shape.TEndValueCustom;
  if (shape.TEndValue == TimeDimension::TimeEndValue::Start && shape.TShift == 0) return from;
  return result;
}

float TimeControler::GetTByFunction(float t, EaseFunctions ease) {
  t = engine::Clamp01(t);
  switch (ease) {
    case EaseFunctions::Linear:
      return t;
    case EaseFunctions::QuaterSin:
      return std::sin(1.57079f * t);
    case EaseFunctions::HalfSin:
      return std::sin(3.1415f * t);
    case EaseFunctions::Sin:
      return (std::cos(6.283f * std::fmod(t + 0.5f, 1.0f)) + 1) * 0.5f;
    case EaseFunctions::OutQuint:
      return std::pow(t - 1, 5.0f) + 1;
    case EaseFunctions::OutElastic:
      return std::exp2(-10 * t) * std::sin((t - 0.0875f) * 6.2831855f / 0.35f) + 1;
    case EaseFunctions::InOutCubic:
      return t < 0.5f ? 8 * std::pow(t, 4.0f) : 1 - 8 * std::pow(t - 1, 4.0f);
    case EaseFunctions::InCubic:
      return t * t * t;
    case EaseFunctions::Digital:
      return t < 0.5f ? 1 : 0;
  }
  return t;
}

}  // namespace velmora
