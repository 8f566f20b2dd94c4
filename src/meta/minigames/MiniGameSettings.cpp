#include "meta/minigames/MiniGameSettings.h"

#include <algorithm>

#include "engine/log/Log.h"
#include "meta/minigames/BallWay.h"

namespace velmora {

void MiniGameSetting::DescribeTo(engine::Fields& fields) {
  SettingObject::DescribeTo(fields);
  fields.Add("Prizes", Prizes);
  fields.Add("FreeTurns", FreeTurns);
  fields.Add("PaidTurns", PaidTurns);
  fields.Add("PaidPrizeFactor", PaidPrizeFactor);
  fields.Add("PaidProduct", PaidProduct);
  fields.Add("ScreenKey", ScreenKey);
  fields.Add("Picture", Picture);
  fields.Add("NotificationId", NotificationId);
  fields.Add("AnalyticsSettings", AnalyticsSettings);
  fields.Add("SnapShotTimeSpan", SnapShotTimeSpan);
}

const char* MiniGameSetting::FindFault() const {
  if (Prizes.empty()) return "Prizes: there are none";
  if (std::ranges::min(Prizes) <= 0) return "Prizes: one is worth nothing";
  if (FreeTurns <= 0 || PaidTurns <= 0) return "FreeTurns, PaidTurns: there must be one";
  if (std::max(FreeTurns, PaidTurns) > 100) return "FreeTurns, PaidTurns: more than 100";
  if (PaidPrizeFactor <= 0) return "PaidPrizeFactor: must be above 0";
  return nullptr;
}

ENGINE_DESCRIBE(MiniGameWheelSetting) { MiniGameSetting::DescribeTo(fields); }

int MiniGameWheelSetting::DrawPrize(IRandom& random) const {
  return random.Range(0, static_cast<std::int32_t>(Prizes.size()));
}

ENGINE_DESCRIBE(MiniGamePachinkoSetting) { MiniGameSetting::DescribeTo(fields); }

int MiniGamePachinkoSetting::DrawPrize(IRandom& random) const {
  int pocket = 0;
  for (int row = 0; row < BallWay::kRows; ++row) pocket += random.Range(0, 2);
  return pocket;
}

const char* MiniGamePachinkoSetting::FindFault() const {
  return Prizes.size() == BallWay::kPockets ? MiniGameSetting::FindFault()
                                            : "Prizes: the board has seven pockets";
}

ENGINE_DESCRIBE(MiniGameSettingCollection) {
  BaseSettingsCollection::DescribeTo(fields);
  fields.Add("Enabled", Enabled);
  fields.Add("Sequence", Sequence);
  fields.Add("TimeBetweenMiniGames", TimeBetweenMiniGames);
  fields.Add("PrizePercent", PrizePercent);
}

void MiniGameSettingCollection::OnLoaded() {
  SettingsCollectionOf::OnLoaded();
  std::erase_if(Sequence, [this](const MiniGameSettingsId& id) {
    const auto games = GetAll();
    const auto game = std::ranges::find(games, id.GetID(), &MiniGameSetting::GetGuid);
    if (game == games.end()) {
      engine::LogError("{}, Sequence: {} names no mini game", Path(), id.GetID().ToShortText());
      return true;
    }
    const char* const fault = (*game)->FindFault();
    if (fault) engine::LogError("{}, {}; it is not played", (*game)->Path(), fault);
    return fault != nullptr;
  });
  const auto products = BaseSettingsManager::Get<ShopProductSettingsCollection>();
  for (MiniGameSetting* game : GetAll()) {
    if (!game->PaidProduct.IsValid() || products->Find(game->PaidProduct)) continue;
    engine::LogError("{}, PaidProduct: is not sold; it is not offered", game->Path());
    game->PaidProduct = {};
  }
  if (Sequence.empty()) return;
  if (TimeBetweenMiniGames < engine::TimeSpan::FromSeconds(1)) {
    engine::LogError("{}, TimeBetweenMiniGames: there is none; no mini game comes", Path());
    Sequence.clear();
  }
  if (PrizePercent <= 0) {
    engine::LogError("{}, PrizePercent: must be above 0", Path());
    PrizePercent = 100;
  }
}

}  // namespace velmora
