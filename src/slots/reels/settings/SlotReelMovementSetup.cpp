/*
 * Lists the fields of the reel movements, from the small modifier structs up to the two complete
 * movements that contain or stand beside them. The code only registers names and members and
 * checks no values. The string is separate from the member's name, so renaming a member does not
 * change the name it is registered under.
 */
#include "slots/reels/settings/SlotReelMovementSetup.h"

namespace velmora {

void BasicReelSpinModifierSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("MotionSetup", MotionSetup);
  fields.Add("SymbolVisualType", SymbolVisualType);
  fields.Add("ReversedDirection", ReversedDirection);
  fields.Add("Duration", Duration);
  fields.Add("ResetReelAfterFinish", ResetReelAfterFinish);
}

void BasicReelSpinDistanceModifierSetup::DescribeTo(engine::Fields& fields) {
  // DescribeTo is not virtual, so the shared fields get in only through this call. The qualifier
  // is needed: without it the function would call itself without end.
  BasicReelSpinModifierSetup::DescribeTo(fields);
  fields.Add("DistanceType", DistanceType);
  fields.Add("Distance", Distance);
}

void BasicReelSpinSpeedModifierSetup::DescribeTo(engine::Fields& fields) {
  // Adds the shared motion, direction and duration first, as for the distance modifier.
  BasicReelSpinModifierSetup::DescribeTo(fields);
  fields.Add("SpeedByMultiplicator", SpeedByMultiplicator);
  fields.Add("Speed", Speed);
  fields.Add("SpeedMultiplicator", SpeedMultiplicator);
}

void BasicReelOverShootSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("OverShootStrength", OverShootStrength);
  fields.Add("OverShootDurationFactor", OverShootDurationFactor);
  fields.Add("VisualType", VisualType);
}

// Needs no call to a base, since SlotReelMovementSetup declares no fields. The modifier lists and
// nested setups are added as single fields here.
ENGINE_DESCRIBE(CylinderSpinAnimationSetup) {
  fields.Add("InitialVisualType", InitialVisualType);
  fields.Add("InitialDistanceMovementModifiers", InitialDistanceMovementModifiers);
  fields.Add("SpeedModifications", SpeedModifications);
  fields.Add("InitialSpeedMovementModifiers", InitialSpeedMovementModifiers);
  fields.Add("ReelSpeedRps", ReelSpeedRps);
  fields.Add("ReversedDirection", ReversedDirection);
  fields.Add("BreakingDistance", BreakingDistance);
  fields.Add("UseBounce", UseBounce);
  fields.Add("OverShootSetup", OverShootSetup);
  fields.Add("PrototypeMovementSetup", PrototypeMovementSetup);
}

ENGINE_DESCRIBE(FullReplacementCylinderSpinAnimationSetup) {
  fields.Add("SymbolsMoveOutDelay", SymbolsMoveOutDelay);
  fields.Add("MoveOutEase", MoveOutEase);
  fields.Add("CylinderMoveInDelay", CylinderMoveInDelay);
  fields.Add("MoveInDuration", MoveInDuration);
  fields.Add("SymbolsMoveInDelay", SymbolsMoveInDelay);
  fields.Add("MoveInEase", MoveInEase);
}

}  // namespace velmora
