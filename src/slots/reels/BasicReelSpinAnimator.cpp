#include "slots/reels/BasicReelSpinAnimator.h"

#include <algorithm>

namespace velmora {

using engine::Task;

namespace {

// Symbols that move faster than a quarter of their height in a sixtieth of a second are blurred.
constexpr float kBlurredCellsPerSecond = 60 * 0.25f;

// Passes 1 by a tenth at strength 1 and comes back.
float OutBack(float t, float strength) {
  const float s = 1.70158f * strength, u = t - 1;
  return u * u * ((s + 1) * u + s) + 1;
}

// How fast a curve begins, when it is to take one second for a distance of one.
float StartOf(const MotionSetup& curve) {
  constexpr float kStep = 1e-3f;
  return (curve.At(kStep) - curve.At(0)) / kStep;
}

}  // namespace

ENGINE_DESCRIBE(BasicReelSpinAnimator) { ReelSpinAnimator::DescribeTo(fields); }

bool BasicReelSpinAnimator::Accepts(const SlotReelMovementSetup& movement) const {
  return dynamic_cast<const CylinderSpinAnimationSetup*>(&movement);
}

Task<> BasicReelSpinAnimator::Move(Spin spin) {
  const auto* setup = dynamic_cast<const CylinderSpinAnimationSetup*>(spin.movement);
  const int rows = GetCells().GetInnerCellCount();
  m_Speed = 0;
  m_IsReversed = false;
  m_IsRunning = true;
  m_SpeedChange.reset();

  GetCells().ShowSprites(setup->InitialVisualType);
  for (const BasicReelSpinDistanceModifierSetup& step : setup->InitialDistanceMovementModifiers) {
    GetCells().SetVisualType(step.SymbolVisualType);
    const bool isInCells = step.DistanceType == ReelSpinDistanceType::Symbol;
    const float cells = step.Distance * (isInCells ? 1 : float(rows));
    co_await MoveBy(step.ReversedDirection ? cells : -cells, step.Duration,
                    [&step](float t) { return step.MotionSetup.At(t); });
    if (step.ResetReelAfterFinish) GetCells().Move(-GetCells().GetOffset());
  }

  EnterPhase(SpinPhase::PrePrototypeSpin);
  if (setup->SpeedModifications) {
    for (const BasicReelSpinSpeedModifierSetup& change : setup->InitialSpeedMovementModifiers) {
      ChangeSpeed(change);
      co_await EachFrame([this](float seconds) {
        Run(seconds);
        return !IsChangingSpeed();
      });
    }
  } else {
    m_Speed = setup->ReelSpeedRps;
    m_IsReversed = setup->ReversedDirection;
  }
  co_await EachFrame([this](float seconds) {
    Run(seconds);
    return IsStopping();
  });

  Cylinder().BringInResult(m_IsReversed);
  EnterPhase(SpinPhase::PrototypeStart);
  co_await Land(setup);
}

void BasicReelSpinAnimator::Run(float seconds) {
  if (m_SpeedChange) {
    SpeedChange& change = *m_SpeedChange;
    change.time += seconds;
    const float t = change.setup.Duration > 0 ? change.time / change.setup.Duration : 1;
    m_Speed = engine::Lerp(change.from, change.to, change.setup.MotionSetup.At(std::min(t, 1.0f)));
    if (t >= 1) m_SpeedChange.reset();
  }
  const float speed = CellsPerSecond();
  GetCells().SetVisualType(speed > kBlurredCellsPerSecond ? VisualType::SpinBlurred
                                                          : VisualType::SpinStandard);
  GetCells().Move((m_IsReversed ? speed : -speed) * seconds);
}

Task<> BasicReelSpinAnimator::Land(const CylinderSpinAnimationSetup* setup) {
  m_IsRunning = false;
  m_SpeedChange.reset();
  const float speed = CellsPerSecond();
  if (speed <= 0) co_return;
  const float direction = m_IsReversed ? 1 : -1;
  const float rows = float(GetCells().GetInnerCellCount());
  const float last = std::clamp(setup->BreakingDistance.At(m_Speed), 0.0f, rows);

  // The first symbol of the result comes in when the reel reaches the next cell.
  const float toNextCell = 1 - GetCells().GetOffset() * direction;
  const float first = toNextCell + rows - last;
  co_await MoveBy(first * direction, first / speed, [](float t) { return t; });

  EnterPhase(SpinPhase::Deceleration);
  PlayLandingSound();
  if (setup->UseBounce) {
    const BasicReelOverShootSetup& bounce = setup->OverShootSetup;
    GetCells().SetVisualType(bounce.VisualType);
    const float strength = bounce.OverShootStrength.At(m_Speed);
    co_await MoveBy(last * direction, last / speed * bounce.OverShootDurationFactor.At(m_Speed),
                    [strength](float t) { return OutBack(t, strength); });
  } else {
    // Begins at the speed that the reel has.
    const BasicReelSpinModifierSetup& brake = setup->PrototypeMovementSetup;
    GetCells().SetVisualType(brake.SymbolVisualType);
    co_await MoveBy(last * direction, last / speed * StartOf(brake.MotionSetup),
                    [&brake](float t) { return brake.MotionSetup.At(t); });
  }
}

Task<> BasicReelSpinAnimator::MoveBy(float cells, float duration,
                                     std::function<float(float)> curve) {
  return EachFrame([=, this, time = 0.0f, moved = 0.0f](float seconds) mutable {
    time += seconds;
    const bool isOver = time >= duration;
    const float target = cells * curve(isOver ? 1 : time / duration);
    GetCells().Move(target - std::exchange(moved, target));
    if (isOver) LeaveOver(time - duration);
    return isOver;
  });
}

void BasicReelSpinAnimator::ChangeSpeed(const BasicReelSpinSpeedModifierSetup& change) {
  if (!m_IsRunning) return;
  const float target =
      change.SpeedByMultiplicator ? m_Speed * change.SpeedMultiplicator : change.Speed;
  m_SpeedChange = SpeedChange{change, m_Speed, target};
  m_IsReversed = change.ReversedDirection;
}

}  // namespace velmora
