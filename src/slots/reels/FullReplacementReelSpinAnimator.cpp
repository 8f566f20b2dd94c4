#include "slots/reels/FullReplacementReelSpinAnimator.h"

#include <algorithm>
#include <utility>

namespace velmora {

using engine::Task;

namespace {

// After a tap to stop, what is still to be seen falls out so much faster, and the new symbols come
// faster too.
constexpr float kHurryOut = 7;
constexpr float kHurryIn = 2;
constexpr float kFallingCells = 20;  // a second, while the reel waits

// How much of a move is done; one that takes no time is over at once.
float PartOf(float time, float duration) {
  return time < duration ? engine::Clamp01(time / duration) : 1;
}

}  // namespace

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
  const auto bringResult = [this, rows] {
    for (int row = 0; const ReelSymbol& symbol : GetCylinder().GetSymbols()) {
      GetCells().SetSymbolSprite(row, symbol.index, symbol.data);
      GetCells().SetCellOffset(row++, rows);
    }
  };
  bringResult();
  co_await EachFrame([this, left = setup->CylinderMoveInDelay](float seconds) mutable {
    left -= seconds;
    return IsStopping() || left <= 0;
  });
  if (IsHeld() && !IsStopping()) {
    co_await LetOthersFall();
    bringResult();
  } else {
    EnterPhase(SpinPhase::PrototypeStart);
  }
  co_await MoveIn(setup);
}

Task<> FullReplacementReelSpinAnimator::MoveOut(
    const FullReplacementCylinderSpinAnimationSetup* setup, float duration) {
  return EachFrame([=, this, time = 0.0f](float seconds) mutable {
    time += seconds * (IsStopping() ? kHurryOut : 1);
    const float others = time - setup->SymbolsMoveOutDelay;
    PlaceCells(0, -1, setup->MoveOutEase, PartOf(time, duration), PartOf(others, duration));
    return others >= duration;
  });
}

// Through the reel, one after another, until it is told to stop and the last is gone. The reels
// after it wait by what this one brings, so its result counts as soon as it is told.
Task<> FullReplacementReelSpinAnimator::LetOthersFall() {
  const int rows = GetCells().GetInnerCellCount();
  std::vector<float> heights;  // of the cells, which come from above the reel
  for (int row = 0; row < rows; ++row) {
    heights.push_back(float(rows + row));
    const ReelSymbol symbol = Cylinder().GetFillerSymbol();
    GetCells().SetSymbolSprite(row, symbol.index, symbol.data);
  }
  return EachFrame([this, rows, heights, isTold = false](float seconds) mutable {
    if (IsStopping() && !std::exchange(isTold, true)) EnterPhase(SpinPhase::PrototypeStart);
    bool areGone = true;
    for (int row = 0; row < rows; ++row) {
      float& height = heights[row];
      if (IsStopping() && height >= float(rows)) continue;  // it stays above
      height = std::max(height - kFallingCells * seconds, -1.0f);
      if (height == -1 && !IsStopping()) {
        height = float(rows);
        const ReelSymbol symbol = Cylinder().GetFillerSymbol();
        GetCells().SetSymbolSprite(row, symbol.index, symbol.data);
      }
      GetCells().SetCellOffset(row, height - float(row));
      areGone = areGone && height == -1;
    }
    return IsStopping() && areGone;
  });
}

Task<> FullReplacementReelSpinAnimator::MoveIn(
    const FullReplacementCylinderSpinAnimationSetup* setup) {
  const float rows = float(GetCells().GetInnerCellCount());
  return EachFrame([=, this, time = 0.0f, height = rows, hasLanded = false](float seconds) mutable {
    time += seconds * (Hurries() ? kHurryIn : 1);
    const float others = time - setup->SymbolsMoveInDelay, duration = setup->MoveInDuration;
    PlaceCells(1, 0, setup->MoveInEase, PartOf(time, duration), PartOf(others, duration));
    // It has just touched the ground when it goes up again.
    const float last = std::exchange(height, GetCells().GetCellOffset(0));
    if (!hasLanded && (height == 0 || height > last)) {
      hasLanded = true;
      EnterPhase(SpinPhase::Deceleration);
      PlayLandingSound();
    }
    return others >= duration;
  });
}

void FullReplacementReelSpinAnimator::PlaceCells(float from, float to, const MotionSetup& ease,
                                                 float lowest, float others) {
  const int rows = GetCells().GetInnerCellCount();
  for (int row = 0; row < rows; ++row) {
    const float t = engine::Clamp01(ease.At(row == 0 ? lowest : others));
    GetCells().SetCellOffset(row, engine::Lerp(from, to, t) * float(rows));
  }
}

}  // namespace velmora
