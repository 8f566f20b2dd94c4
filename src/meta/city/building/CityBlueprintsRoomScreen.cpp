#include "meta/city/building/CityBlueprintsRoomScreen.h"

#include "framework/audio/AudioActionSettingsId.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

using engine::Sprite;
using engine::Task;

namespace {

// What is to be seen of a picture that is as large as the house.
std::shared_ptr<Sprite> CutOut(const std::string& name) {
  const auto whole = Sprite::FindByName(name);
  auto part = engine::Make<Sprite>();
  part->texture = whole->texture;
  part->uv = whole->uv;
  part->size = whole->visible.Size();
  part->visible = {0, 0, part->size.x, part->size.y};
  return part;
}

}  // namespace

void CityBlueprintsRoomScreen::Level::DescribeTo(engine::Fields& fields) {
  fields.Add("Furniture", Furniture);
  fields.Add("Bought", Bought);
  fields.Add("Next", Next);
  fields.Add("Price", Price);
}

ENGINE_DESCRIBE(CityBlueprintsRoomScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("House", m_House);
  fields.Add("View", m_View);
  fields.Add("Card", m_Card);
  fields.Add("Levels", m_Levels);
  fields.Add("RoomWidth", m_RoomWidth);
}

void CityBlueprintsRoomScreen::Initialize(engine::Ref<IContext> context) {
  m_Settings = context->Settings().Get<CityBlueprintSettings>();
  m_BuildingsService = context->Services().Get<CityBlueprintsBuildingsService>();
}

void CityBlueprintsRoomScreen::OnInitialized() {
  m_Card->UpgradeClicked.Connect(*this, &CityBlueprintsRoomScreen::OnUpgradeClicked);
}

Task<> CityBlueprintsRoomScreen::OnSetupBeforeShow(CityRoomId room) {
  m_Room = std::move(room);
  // The rooms of a house lie side by side.
  const auto& rooms = m_Room.Building->Rooms;
  const auto index = std::ranges::find(rooms, m_Room.Room) - rooms.begin();
  const float place = m_RoomWidth * (float(index) - float(rooms.size() - 1) / 2);
  m_House->SetAnchoredPosition({-place * m_House->GetScale().x, m_House->GetAnchoredPosition().y});
  m_View->Show(*m_Room.Building, m_Room.Room,
               m_BuildingsService->GetRoomLevel(*m_Room.Building, m_Room.Room),
               m_BuildingsService->GetMaxRoomLevel());
  Refresh();
  return {};
}

void CityBlueprintsRoomScreen::OnCleanUp() {
  m_View->Clear();
  for (const Level& level : m_Levels) level.Furniture->SetSprite(std::shared_ptr<Sprite>());
}

void CityBlueprintsRoomScreen::Refresh() {
  const CityBlueprintsBuildingSettings& building = *m_Room.Building;
  const int bought = m_BuildingsService->GetRoomLevel(building, m_Room.Room);
  for (int number = 1; number <= int(m_Levels.size()); ++number) {
    const Level& level = m_Levels[number - 1];
    const bool isBought = number <= bought;
    level.Furniture->SetSprite(
        CutOut(fmt::format("blueprints/{}-{}/{}-{}", building.CodeName,
                           isBought ? "rooms" : "plans", m_Room.Room, number)));
    level.Bought->SetActive(isBought);
    level.Next->SetActive(number == bought + 1);
    level.Price->GetNode().SetActive(!isBought);
    level.Price->ShowSome(m_Settings->Buildings->GetPrice(building, number));
  }
  m_Card->Show(building, m_Room.Room);
}

void CityBlueprintsRoomScreen::OnUpgradeClicked(CityRoomCardWidget&) {
  if (m_BuildingsService->UpgradeRoom(*m_Room.Building, m_Room.Room)) {
    engine::Forget(ShowUpgrade());
  }
}

Task<> CityBlueprintsRoomScreen::ShowUpgrade() {
  const InputBlockingTicket ticket = GetScreenHolder()->GetInputBlockingTicket();
  AudioActionSettingsId("place").PlayOnMainController();
  co_await m_View->Furnish();
  Refresh();
  m_Card->ShowNewStar();
  const bool isComplete = m_BuildingsService->GetRoomLevel(*m_Room.Building, m_Room.Room) ==
                          m_BuildingsService->GetMaxRoomLevel();
  AudioActionSettingsId(isComplete ? "room-complete" : "star").PlayOnMainController();
}

}  // namespace velmora
