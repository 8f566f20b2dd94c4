#pragma once

#include "framework/audio/AudioActionSettingsId.h"
#include "framework/random/SimpleRandomSelectorSetup.h"
#include "services/analytics/SlotAnalyticsSettings.h"
#include "slots/outcome/SlotModuleSetting.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

// A meter that fills with the coins that some symbols carry, and brings a game when it is full.
class SimpleCollectingGameSettings : public SlotModuleSetting {
 public:
  void DescribeTo(engine::Fields& fields);

  std::int32_t TotalCollectingCount = 20;  // symbols that fill it
  SlotSymbolSettingId CollectingSymbolID;
  SimpleRandomSelectorSetup<std::int32_t> CollectingSymbolCounts;  // of a spin
  SimpleRandomSelectorSetup<std::int32_t> SymbolBetValuePromile;   // thousandths of the bet

  AudioActionSettingsId GameStartMusic;  // a playlist
  float DelayBeforeGameStart = 1;        // seconds from its start screen on
  SlotGameAnalyticsSettings AnalyticsSettings;

 protected:
  void Check(const SlotSettings& slotSettings) const;

 private:
  // What these values come to on average, for who tunes them.
  WinMultiplier m_AvgGameMupliplier;
  float m_AvgSymbolCountPerSpin = 0;
  float m_AvgSpinCountToStartGame = 0;
  float m_AvgBetReturnPerSymbol = 0;
  float m_AvgReturnPerSpin = 0;
  float m_TotalRTPMultiplier = 0;
};

}  // namespace velmora
