#include "slots/reels/FullReplacementReelSpinAnimator.h"

#include <algorithm>

#include "engine/task/Waits.h"
#include "engine/time/Clock.h"

namespace velmora {

using engine::Task;

ENGINE_DESCRIBE(FullReplacementReelSpinAnimator) { ReelSpinAnimator::DescribeTo(fields); }

bool FullReplacementReelSpinAnimator::Accepts(const SlotReelMovementSetup& movement) const {
  return dynamic_cast<const FullReplacementCylinderSpinAnimationSetup*>(&movement);
}

Task<> FullReplacementReelSpinAnimator::Move(Spin spin) {
  const auto* setup = dynamic_cast<const FullReplacementCylinderSpinAnimationSetup*>(spin.movement);
  GetCells().ShowSprites(VisualType::SpinStandard);
  EnterPhase(SpinPhase::PrePrototypeSpin);
  co_await MoveOut(setup, spin.duration);

  const float rows = float(GetCells().GetInnerCellCount());
  for (int row = 0; const std::int32_t symbol : GetCylinder().GetSymbols()) {
    GetCells().SetSymbolSprite(row, symbol);
    GetCells().SetCellOffset(row++, rows);
  }
  if (setup->CylinderMoveInDelay > 0) co_await engine::Delay(setup->CylinderMoveInDelay, Life());
  EnterPhase(SpinPhase::PrototypeStart);
  co_await MoveIn(setup);
}

Task<> FullReplacementReelSpinAnimator::MoveOut(
    const FullReplacementCylinderSpinAnimationSetup* setup, float duration) {
  // Told to stop, what is still to be seen falls faster.
  constexpr float kHurry = 5;
  const float end = duration + setup->SymbolsMoveOutDelay;
  for (float time = 0; time < end;) {
    co_await engine::NextFrame(Life());
    time += engine::GameClock().DeltaTime() * (IsStopping() ? kHurry : 1);
    PlaceCells(0, -1, setup->MoveOutEase, time / duration,
               (time - setup->SymbolsMoveOutDelay) / duration);
  }
}

Task<> FullReplacementReelSpinAnimator::MoveIn(
    const FullReplacementCylinderSpinAnimationSetup* setup) {
  const float end = setup->MoveInDuration + setup->SymbolsMoveInDelay;
  bool hasLanded = false;
  for (float time = 0, height = 1; time < end;) {
    co_await engine::NextFrame(Life());
    time += engine::GameClock().DeltaTime();
    PlaceCells(1, 0, setup->MoveInEase, time / setup->MoveInDuration,
               (time - setup->SymbolsMoveInDelay) / setup->MoveInDuration);
    // It has just touched the ground when it goes up again.
    const float last = std::exchange(height, GetCells().GetCellOffset(0));
    if (!hasLanded && (height == 0 || height > last)) {
      hasLanded = true;
      PlayLandingSound();
    }
  }
}

void FullReplacementReelSpinAnimator::PlaceCells(float from, float to, const MotionSetup& ease,
                                                 float lowest, float others) {
  const int rows = GetCells().GetInnerCellCount();
  for (int row = 0; row < rows; ++row) {
    const float t = engine::Clamp01(ease.At(engine::Clamp01(row == 0 ? lowest : others)));
    GetCells().SetCellOffset(row, engine::Lerp(from, to, t) * float(rows));
  }
}

}  // namespace velmora
