#include "meta/city/building/CityBlueprintsBuildingScreen.h"

#include "framework/audio/AudioActionSettingsId.h"
#include "framework/services/Locator.h"
#include "meta/city/building/CityBlueprintsRoomScreen.h"
#include "meta/city/screens/CityTexts.h"

namespace velmora {

using engine::Task;

void CityBlueprintsBuildingScreen::Room::DescribeTo(engine::Fields& fields) {
  fields.Add("View", View);
  fields.Add("Card", Card);
  fields.Add("Button", Button);
}

ENGINE_DESCRIBE(CityBlueprintsBuildingScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("CloseButton", m_CloseButton);
  fields.Add("TopBarWidget", m_TopBarWidget);
  fields.Add("Rooms", m_Rooms);
  fields.Add("Title", m_Title);
  fields.Add("Confetti", m_Confetti);
  fields.Add("PieceFlight", m_PieceFlight);
}

void CityBlueprintsBuildingScreen::Initialize(engine::Ref<IContext> context) {
  m_BuildingsService = context->Services().Get<CityBlueprintsBuildingsService>();
}

void CityBlueprintsBuildingScreen::OnInitialized() {
  for (size_t i = 0; i < m_Rooms.size(); ++i) {
    m_Rooms[i].Card->UpgradeClicked.Connect(*this, &CityBlueprintsBuildingScreen::OnUpgradeClicked);
    m_Rooms[i].Button->clicked.Connect([this, i] {
      GetScreenHolder()->Show(CityBlueprintsRoomScreen::ID, {m_Building, m_Building->Rooms[i]});
    });
  }
}

Task<> CityBlueprintsBuildingScreen::OnSetupBeforeShow(
    const CityBlueprintsBuildingSettings* building) {
  m_Building = building;
  m_Title->SetText(NameOf(*building));
  Refresh();
  return {};
}

// The room's own screen may have bought a level.
void CityBlueprintsBuildingScreen::OnShow(bool isOnTop) {
  AnimatedScreenView::OnShow(isOnTop);
  Refresh();
}

// The pictures of a house take much memory.
void CityBlueprintsBuildingScreen::OnCleanUp() {
  for (const Room& room : m_Rooms) room.View->Clear();
}

void CityBlueprintsBuildingScreen::Refresh() {
  for (size_t i = 0; i < m_Rooms.size(); ++i) {
    const std::string& room = m_Building->Rooms.at(i);
    m_Rooms[i].View->Show(*m_Building, room, m_BuildingsService->GetRoomLevel(*m_Building, room),
                          m_BuildingsService->GetMaxRoomLevel());
    m_Rooms[i].Card->Show(*m_Building, room);
  }
}

void CityBlueprintsBuildingScreen::OnUpgradeClicked(CityRoomCardWidget& card) {
  const int room =
      int(std::ranges::find(m_Rooms, engine::Ref(card), &Room::Card) - m_Rooms.begin());
  const BlueprintPieces price =
      m_BuildingsService->GetRoomPrice(*m_Building, m_Building->Rooms[room]);
  if (!m_BuildingsService->UpgradeRoom(*m_Building, m_Building->Rooms[room])) return;
  engine::Forget(ShowUpgrade(room, price));
}

Task<> CityBlueprintsBuildingScreen::ShowUpgrade(int index, BlueprintPieces price) {
  const InputBlockingTicket ticket = GetScreenHolder()->GetInputBlockingTicket();
  const Room& room = m_Rooms[index];
  m_TopBarWidget->Refresh();
  PieceFlight::Places from, to;
  for (int rarity = 0; rarity < int(from.size()); ++rarity) {
    from[rarity] = m_TopBarWidget->GetPieces().GetIcon(rarity).GetWorldPosition();
  }
  to.fill(room.Button->GetNode().GetWorldPosition());
  co_await m_PieceFlight->Fly(price, from, to);

  AudioActionSettingsId("place").PlayOnMainController();
  co_await room.View->Furnish();
  // Others may now be too dear.
  for (size_t i = 0; i < m_Rooms.size(); ++i) {
    m_Rooms[i].Card->Show(*m_Building, m_Building->Rooms[i]);
  }
  room.Card->ShowNewStar();
  const int level = m_BuildingsService->GetRoomLevel(*m_Building, m_Building->Rooms[index]);
  if (level < m_BuildingsService->GetMaxRoomLevel()) {
    AudioActionSettingsId("star").PlayOnMainController();
    co_return;
  }
  AudioActionSettingsId("room-complete").PlayOnMainController();
  m_Confetti->GetNode().SetWorldPosition(room.Button->GetNode().GetWorldPosition());
  m_Confetti->Play();
}

}  // namespace velmora
