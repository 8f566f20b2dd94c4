#include "CityPastime.h"

#include "meta/city/CityBlueprintAdSagaService.h"

namespace velmora {
namespace {

constexpr double kSpinMinutes = 4.0 / 60;

}  // namespace

CityPastime::CityPastime(HeadlessGame& game)
    : Pastime(game),
      m_Packs(game.Get<CityBlueprintPacksService>()),
      m_Buildings(game.Get<CityBlueprintsBuildingsService>()),
      m_PaidSpins(Messages().Subscribe(SlotChannelChannelId::Output::PAID_SPIN_STARTED,
                                       [this](float, int) { OnPaidSpin(); })) {}

CityPastime::~CityPastime() { m_PaidSpins.Disconnect(); }

void CityPastime::BeginVisit() {
  if (m_Packs.HasPackDropped()) m_Game.Get<CityBlueprintsCityService>().Collect();
}

void CityPastime::BeginDay() {
  if (!m_Packs.HasPackDropped()) return;
  auto& ladder = m_Game.Get<CityBlueprintAdSagaService>();
  ladder.ResetAdSaga();
  ladder.ClaimAdSagaPack(0);
}

void CityPastime::OnPaidSpin() {
  ++m_Spins;
  if (!m_Packs.HasPackDropped()) {
    if (!m_Packs.IsRequiredLevelReached()) return;
    m_Packs.GiveFirstPack();
    m_FirstPackAfter = m_LastLevelAt = m_Spins;
  }
  if (m_Packs.Inventory().GetAllPacksCount() > 0) OpenAndBuy();
}

void CityPastime::OpenAndBuy() {
  do {
    m_Packs.OpenAllPacks();
    while (BuyLevel()) NoteLevel();
  } while (BuyPack());
  if (m_CompleteAfter == 0 && m_Buildings.IsCityComplete()) m_CompleteAfter = m_Days + 1;
}

bool CityPastime::BuyLevel() {
  const auto* next = m_Buildings.GetNextBuilding();
  if (next && m_Buildings.Build(*next)) return true;
  for (const auto* building : m_Buildings.GetBuildings()) {
    for (const std::string& room : building->Rooms) {
      if (m_Buildings.UpgradeRoom(*building, room)) return true;
    }
  }
  return false;
}

bool CityPastime::BuyPack() {
  BlueprintPieces needed{};
  const auto need = [&](const BlueprintPieces& price) {
    std::ranges::transform(needed, price, needed.begin(),
                           [](int a, int b) { return std::max(a, b); });
  };
  for (const auto* building : m_Buildings.GetBuildings()) {
    if (!m_Buildings.IsBuilt(*building)) {
      need(m_Buildings.GetPrice(*building));
      break;
    }
    for (const std::string& room : building->Rooms) {
      if (m_Buildings.GetRoomLevel(*building, room) == m_Buildings.GetMaxRoomLevel()) continue;
      need(m_Buildings.GetRoomPrice(*building, room));
    }
  }
  for (const auto* product : BaseSettingsManager::Get<CityBlueprintShopSettings>()->GetAll()) {
    const BlueprintPieces price = AddPieces(needed, product->Price);
    for (size_t rarity = 0; rarity < price.size(); ++rarity) {
      if (product->Price[rarity] == 0) continue;
      if (m_Buildings.GetPieces()[rarity] >= price[rarity] && m_Packs.BuyPack(*product))
        return true;
    }
  }
  return false;
}

void CityPastime::NoteLevel() {
  m_MinutesPerLevel.push_back((m_Spins - m_LastLevelAt) * kSpinMinutes);
  m_LastLevelAt = m_Spins;
}

void CityPastime::Report(PastimeNotes& notes) const {
  const auto note = [&](const char* what, double value) { notes[what].push_back(value); };
  if (m_FirstPackAfter > 0) note("city: first pack after spins", m_FirstPackAfter);
  if (m_CompleteAfter > 0) note("city: complete after days", m_CompleteAfter);
  note("city: levels at the end", double(m_MinutesPerLevel.size()));
  for (const double minutes : m_MinutesPerLevel) note("city: minutes to the next level", minutes);
}

}  // namespace velmora
