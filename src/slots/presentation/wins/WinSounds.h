#pragma once

#include <span>

#include "framework/audio/AudioActionSettingsId.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/outcome/SlotWinType.h"

// Which sounds the wins of a slot have.
namespace velmora {

// Whether a part of telling a win is heard.
enum class Sounds { On, Off };

struct WinTypeSound {
  SlotWinType WinType = SlotWinType::NormalWin;
  WinMultiplier From;  // the least that the win must be
  AudioActionSettingsId AudioAction;
  void DescribeTo(engine::Fields& fields);
};

// By the size of the win, or one for all.
struct WinMultipliesSoundSetup {
  bool AllMultipliers = true;
  AudioActionSettingsId Sound;
  std::vector<WinTypeSound> Sounds;

  // That of the first entry that fits; empty when there is none.
  AudioActionSettingsId GetAudioAction(SlotWinType winType, WinMultiplier win) const;
  void DescribeTo(engine::Fields& fields);
};

struct WinSymbolSound {
  std::int32_t Count = 0;  // of winning symbols
  AudioActionSettingsId AudioAction;
  bool Wait = true;  // the line is shown as long as it sounds
  void DescribeTo(engine::Fields& fields);
};

// The sounds of lines with certain symbols, by their number or one for all.
struct WinDefinitionSoundSetup {
  std::vector<SlotSymbolSettingId> Symbols;
  bool AnyDefinitionSound = true;
  WinSymbolSound AnyWinSound;
  std::vector<WinSymbolSound> Sounds;

  const WinSymbolSound* GetSymbolSound(int count) const;
  void DescribeTo(engine::Fields& fields);
};

struct WinSoundsSetup {
  WinMultipliesSoundSetup WinSounds;
  std::vector<WinDefinitionSoundSetup> WinLineSounds;

  // That of the first setup that has one for so many symbols and holds any of them; null when none
  // does. One symbol for each winning cell.
  const WinSymbolSound* GetMatch(std::span<const SlotSymbolSettingId> symbols) const;
  void DescribeTo(engine::Fields& fields);
};

struct SlotSoundSetup {
  WinMultipliesSoundSetup PreWinSounds;  // when the symbols step forward
  velmora::WinSoundsSetup WinSoundsSetup;
  AudioActionSettingsId HighWinSound;  // before a high win's screen
  AudioActionSettingsId ClaimSound;    // when all lines were shown
  // Of the scatters that begin a feature game, as they answer one after another.
  std::vector<AudioActionSettingsId> CallSounds;

  std::vector<AudioActionSettingsId> GetAll() const;
  void DescribeTo(engine::Fields& fields);
};

}  // namespace velmora
