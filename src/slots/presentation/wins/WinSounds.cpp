#include "slots/presentation/wins/WinSounds.h"

#include <algorithm>

namespace velmora {

void WinTypeSound::DescribeTo(engine::Fields& fields) {
  fields.Add("WinType", WinType);
  fields.Add("From", From);
  fields.Add("AudioAction", AudioAction);
}

void WinMultipliesSoundSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("AllMultipliers", AllMultipliers);
  fields.Add("Sound", Sound);
  fields.Add("Sounds", Sounds);
}

AudioActionSettingsId WinMultipliesSoundSetup::GetAudioAction(SlotWinType winType,
                                                              WinMultiplier win) const {
  if (AllMultipliers) return Sound;
  const auto sound = std::ranges::find_if(Sounds, [&](const WinTypeSound& each) {
    return each.WinType == winType && each.From <= win;
  });
  return sound == Sounds.end() ? AudioActionSettingsId() : sound->AudioAction;
}

void WinSymbolSound::DescribeTo(engine::Fields& fields) {
  fields.Add("Count", Count);
  fields.Add("AudioAction", AudioAction);
  fields.Add("Wait", Wait);
}

void WinDefinitionSoundSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("Symbols", Symbols);
  fields.Add("AnyDefinitionSound", AnyDefinitionSound);
  fields.Add("AnyWinSound", AnyWinSound);
  fields.Add("Sounds", Sounds);
}

const WinSymbolSound* WinDefinitionSoundSetup::GetSymbolSound(int count) const {
  if (AnyDefinitionSound) return &AnyWinSound;
  const auto sound = std::ranges::find(Sounds, count, &WinSymbolSound::Count);
  return sound == Sounds.end() ? nullptr : &*sound;
}

void WinSoundsSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("WinSounds", WinSounds);
  fields.Add("WinLineSounds", WinLineSounds);
}

const WinSymbolSound* WinSoundsSetup::GetMatch(std::span<const SlotSymbolSettingId> symbols) const {
  for (const WinDefinitionSoundSetup& setup : WinLineSounds) {
    if (std::ranges::find_first_of(symbols, setup.Symbols) == symbols.end()) continue;
    const auto* sound = setup.GetSymbolSound(static_cast<int>(symbols.size()));
    if (sound) return sound;
  }
  return nullptr;
}

std::vector<AudioActionSettingsId> SlotSoundSetup::GetAll() const {
  std::vector<AudioActionSettingsId> sounds = CallSounds;
  sounds.insert(sounds.end(), {HighWinSound, ClaimSound});
  for (const WinMultipliesSoundSetup* setup : {&PreWinSounds, &WinSoundsSetup.WinSounds}) {
    sounds.push_back(setup->Sound);
    for (const WinTypeSound& sound : setup->Sounds) sounds.push_back(sound.AudioAction);
  }
  for (const WinDefinitionSoundSetup& setup : WinSoundsSetup.WinLineSounds) {
    sounds.push_back(setup.AnyWinSound.AudioAction);
    for (const WinSymbolSound& sound : setup.Sounds) sounds.push_back(sound.AudioAction);
  }
  return sounds;
}

void SlotSoundSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("PreWinSounds", PreWinSounds);
  fields.Add("WinSoundsSetup", WinSoundsSetup);
  fields.Add("HighWinSound", HighWinSound);
  fields.Add("ClaimSound", ClaimSound);
  fields.Add("CallSounds", CallSounds);
}

}  // namespace velmora
