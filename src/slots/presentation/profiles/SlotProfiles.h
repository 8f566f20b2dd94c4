#pragma once

#include "framework/settings/SettingsCollection.h"
#include "services/VibrationService.h"
#include "slots/outcome/SlotAggregatedProfile.h"
#include "slots/outcome/SlotWinType.h"
#include "slots/reels/conditions/ConditionSettings.h"

// The parts of a slot's profile that tell its wins. Times are in seconds.
namespace velmora {

class SlotAggregatedProfileSettings final : public SettingObject {
  ENGINE_TYPE(SlotAggregatedProfileSettings)
 public:
  SlotAggregatedProfile Setup;
};

class SlotFlowProfilesSettings final : public SettingObject {
  ENGINE_TYPE(SlotFlowProfilesSettings)
 public:
  // With auto spin a win that is not high shows its lines only while it is claimed.
  bool SkipWinPhaseForAutoSpin = false;
  // When all lines light up together before they come one by one; none: never.
  ConditionSettingsId ShowAllWinLinesInProcessWinCondition;
};

enum class WinLineAnimationType { Sequence = 0, Parallel = 1 };

class SlotWinLinesProfilesSettings final : public SettingObject {
  ENGINE_TYPE(SlotWinLinesProfilesSettings)
 public:
  float SingleLineVisibilityDuration = 1;
  float MultiLinesVisibilityDuration = 1;
  // Wins show one after another. Sequence: with each its own symbols move; Parallel: all that won.
  velmora::WinLineAnimationType WinLineAnimationType = velmora::WinLineAnimationType::Sequence;
  // The symbols of one win.
  velmora::WinLineAnimationType WinLineSymbolsAnimationType =
      velmora::WinLineAnimationType::Sequence;
  std::int32_t MaxVisibleWinLines = 40;  // at once, through the same two neighbours
  bool SortByWinMultiplier = false;      // the smallest first
  bool GroupBySymbol = false;            // all wins of a symbol are shown as one
};

// What a high win of one size does to the machine.
struct HighWinEffect {
  SlotWinType WinType = SlotWinType::BigWin;
  float ShakeStrength = 0;  // units of the layout
  float ShakeDuration = 0;
  float ShakeFrequency = 10;  // shakes a second
  SettingsID<VibrationProfileSettings> Vibration;

  void DescribeTo(engine::Fields& fields);
};

class SlotHighWinProfilesSettings final : public SettingObject {
  ENGINE_TYPE(SlotHighWinProfilesSettings)
 public:
  // Null when there is none for it.
  const HighWinEffect* GetEffect(SlotWinType winType) const;

  float InitialEffectDelay = 1;  // from the last reel's stop to the effects
  float EffectsDuration = 1;
  float HighWinScreenDelay = 1;  // then, until the screen comes
  // From the effects to the bar below the reels, which celebrates high wins of a ride.
  float BottomBarWidgetDelay = 1;
  std::vector<HighWinEffect> Effects;
};

// All profiles of slots, grouped in folders of the same class.
class AnimationSetup final : public SettingsCollectionOf<SettingObject> {
  ENGINE_TYPE(AnimationSetup)
};

}  // namespace velmora
