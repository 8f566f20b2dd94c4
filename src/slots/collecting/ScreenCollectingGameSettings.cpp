#include "slots/collecting/ScreenCollectingGameSettings.h"

#include "slots/outcome/SlotSettings.h"

namespace velmora {

using ScreenKind = ScreenCollectingGameScreenType;

void SimpleCollectingGameSettings::DescribeTo(engine::Fields& fields) {
  SlotModuleSetting::DescribeTo(fields);
  fields.Add("TotalCollectingCount", TotalCollectingCount);
  fields.Add("CollectingSymbolID", CollectingSymbolID);
  fields.Add("CollectingSymbolCounts", CollectingSymbolCounts);
  fields.Add("SymbolBetValuePromile", SymbolBetValuePromile);
  fields.Add("GameStartMusic", GameStartMusic);
  fields.Add("DelayBeforeGameStart", DelayBeforeGameStart);
  fields.Add("AnalyticsSettings", AnalyticsSettings);
  fields.Add("m_AvgGameMupliplier", m_AvgGameMupliplier);
  fields.Add("m_AvgSymbolCountPerSpin", m_AvgSymbolCountPerSpin);
  fields.Add("m_AvgSpinCountToStartGame", m_AvgSpinCountToStartGame);
  fields.Add("m_AvgBetReturnPerSymbol", m_AvgBetReturnPerSymbol);
  fields.Add("m_AvgReturnPerSpin", m_AvgReturnPerSpin);
  fields.Add("m_TotalRTPMultiplier", m_TotalRTPMultiplier);
}

void SimpleCollectingGameSettings::Check(const SlotSettings& slotSettings) const {
  if (TotalCollectingCount < 1) Refuse("TotalCollectingCount", "must be at least 1");
  if (CollectingSymbolCounts.GetWeightSum() <= 0) {
    Refuse("CollectingSymbolCounts", "the weights sum to nothing");
  }
  if (SymbolBetValuePromile.GetWeightSum() <= 0) {
    Refuse("SymbolBetValuePromile", "the weights sum to nothing");
  }
  if (slotSettings.GetSymbolIndex(CollectingSymbolID) < 0) {
    Refuse("CollectingSymbolID", "names no symbol of the slot");
  }
}

void CollectingGameScreenSettings::DescribeTo(engine::Fields& fields) {
  fields.Add("ScreenType", ScreenType);
  fields.Add("ScreenReference", ScreenReference);
}

void ScreenCollectingGameSettings::DescribeTo(engine::Fields& fields) {
  SimpleCollectingGameSettings::DescribeTo(fields);
  fields.Add("CollectingGamePrefabKey", CollectingGamePrefabKey);
  fields.Add("Screens", Screens);
}

std::string ScreenCollectingGameSettings::GetPrefabKey(ScreenKind type) const {
  switch (type) {
    case ScreenKind::StartScreen:
      return CollectingGamePrefabKey + "_Start";
    case ScreenKind::GameScreen:
      return CollectingGamePrefabKey;
    case ScreenKind::WinScreen:
      return CollectingGamePrefabKey + "_Win";
    case ScreenKind::LoseScreen:
      return CollectingGamePrefabKey + "_Lose";
  }
  throw std::out_of_range("a screen without a key");
}

const CollectingGameScreenSettings* ScreenCollectingGameSettings::GetScreenByType(
    ScreenKind type) const {
  const auto found = std::ranges::find(Screens, type, &CollectingGameScreenSettings::ScreenType);
  return found == Screens.end() ? nullptr : &*found;
}

std::string ScreenCollectingGameSettings::GetScreenAsset(velmora::ScreenType,
                                                         const std::string& prefabKey) {
  for (const CollectingGameScreenSettings& screen : Screens) {
    if (GetPrefabKey(screen.ScreenType) == prefabKey) return screen.ScreenReference.Key();
  }
  return {};
}

}  // namespace velmora
