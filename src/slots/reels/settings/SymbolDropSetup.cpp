/*
 * Registers the fields of the drop movement and of the sounds that go with a cascade, without
 * checking whether a sound or symbol is set.
 */
#include "slots/reels/settings/SymbolDropSetup.h"

namespace velmora {

ENGINE_DESCRIBE(SymbolDropAnimationSetup) { fields.Add("DropEase", DropEase); }

void ZorvathSoundsSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("PopSound", PopSound);
  fields.Add("AdditionalDropSound", AdditionalDropSound);
  fields.Add("BombExplosion", BombExplosion);
  fields.Add("SpecialDropSymbol", SpecialDropSymbol);
  fields.Add("SpecialDropAudioAction", SpecialDropAudioAction);
  fields.Add("SpecialWinAudioAction", SpecialWinAudioAction);
}

}  // namespace velmora
