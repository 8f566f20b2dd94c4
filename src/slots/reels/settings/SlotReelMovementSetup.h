#pragma once

#include <vector>

#include "slots/reels/settings/MotionSetup.h"
#include "slots/reels/VisualType.h"

// How reels move. Speeds are in reel heights a second, times in seconds.
namespace velmora {

// How one kind of reel moves.
class SlotReelMovementSetup : public engine::Object {};

struct BasicReelSpinModifierSetup {
  velmora::MotionSetup MotionSetup;
  VisualType SymbolVisualType = VisualType::SpinStandard;
  bool ReversedDirection = false;  // upwards
  float Duration = 0;
  bool ResetReelAfterFinish = false;  // back to its place, at once

  void DescribeTo(engine::Fields& fields);
};

enum class ReelSpinDistanceType { Reel = 0, Symbol = 1 };

// Moves by a distance of less than a symbol, such as a step back before the run.
struct BasicReelSpinDistanceModifierSetup : BasicReelSpinModifierSetup {
  ReelSpinDistanceType DistanceType = ReelSpinDistanceType::Symbol;
  float Distance = 0;

  void DescribeTo(engine::Fields& fields);
};

// Changes the speed of a running reel.
struct BasicReelSpinSpeedModifierSetup : BasicReelSpinModifierSetup {
  bool SpeedByMultiplicator = false;  // of the speed that it has
  float Speed = 0;
  float SpeedMultiplicator = 1;

  void DescribeTo(engine::Fields& fields);
};

// The last move of a reel that passes its place and comes back. Both depend on its speed.
struct BasicReelOverShootSetup {
  SlotInterpolationSetup OverShootStrength;        // 1: by a tenth of the move
  SlotInterpolationSetup OverShootDurationFactor;  // times as long as at full speed
  velmora::VisualType VisualType = velmora::VisualType::SpinStandard;

  void DescribeTo(engine::Fields& fields);
};

// Symbols scroll through the reel until it is told to stop.
class CylinderSpinAnimationSetup final : public SlotReelMovementSetup {
  ENGINE_TYPE(CylinderSpinAnimationSetup)
 public:
  VisualType InitialVisualType = VisualType::SpinBlurred;
  std::vector<BasicReelSpinDistanceModifierSetup> InitialDistanceMovementModifiers;

  // With modifiers the reel gains its speed by them, else it has it at once.
  bool SpeedModifications = false;
  std::vector<BasicReelSpinSpeedModifierSetup> InitialSpeedMovementModifiers;
  float ReelSpeedRps = 1;
  bool ReversedDirection = false;

  // The last move: so many symbols long, by the speed.
  SlotInterpolationSetup BreakingDistance;
  bool UseBounce = false;
  BasicReelOverShootSetup OverShootSetup;  // with a bounce
  BasicReelSpinModifierSetup
      PrototypeMovementSetup;  // without; its duration follows from the speed
};

// The old symbols drop out of the reel, then the new ones fall in. The way out takes the `Duration`
// of the spin's times, unless the reel is told to stop before.
class FullReplacementCylinderSpinAnimationSetup final : public SlotReelMovementSetup {
  ENGINE_TYPE(FullReplacementCylinderSpinAnimationSetup)
 public:
  float SymbolsMoveOutDelay = 0;  // of all rows but the lowest
  MotionSetup MoveOutEase;

  // Told to stop, a reel waits no longer; while all wait for a scatter, it waits for that.
  float CylinderMoveInDelay = 0;
  float MoveInDuration = 0;
  float SymbolsMoveInDelay = 0;  // of all rows but the lowest
  MotionSetup MoveInEase;
};

}  // namespace velmora
