#pragma once

#include "framework/audio/AudioActionSettingsId.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/reels/settings/SlotReelMovementSetup.h"

// How a cascade falls and sounds.
namespace velmora {

// The profile's times say how long a symbol falls for each cell (Duration), and how much later than
// its left neighbour a reel begins (InitialDelay).
class SymbolDropAnimationSetup final : public SlotReelMovementSetup {
  ENGINE_TYPE(SymbolDropAnimationSetup)
 public:
  engine::Ease DropEase = engine::Ease::Default;
};

// Any may be missing.
struct ZorvathSoundsSetup {
  AudioActionSettingsId PopSound;                // for each grid that wins
  AudioActionSettingsId AdditionalDropSound;     // when the symbols of a reel begin to fall
  AudioActionSettingsId BombExplosion;           // for each bomb that multiplies
  SlotSymbolSettingId SpecialDropSymbol;         // has these sounds of its own:
  AudioActionSettingsId SpecialDropAudioAction;  // when a new one lands
  AudioActionSettingsId SpecialWinAudioAction;   // when it wins

  void DescribeTo(engine::Fields& fields);
};

}  // namespace velmora
