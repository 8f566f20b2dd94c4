#include "meta/city/screens/CityBlueprintsCityScreen.h"

#include <cmath>
#include <stdexcept>

#include "engine/canvas/LayoutPart.h"
#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "meta/city/building/CityBlueprintsBuildingScreen.h"
#include "meta/city/opening/CityBlueprintsPackInventoryScreen.h"
#include "meta/city/screens/CityBlueprintsInfoScreen.h"
#include "meta/city/streets/CityTraffic.h"
#include "services/ChannelId.h"

namespace velmora {

using engine::Node;
using engine::Task;

namespace {

constexpr int kFewestTravellers = 4, kMostTravellers = 22;
constexpr float kHouseWidth = 560;    // with its plot
constexpr float kLookSeconds = 1.5f;  // at a new house, before one enters it

}  // namespace

ENGINE_DESCRIBE(CityBlueprintsCityScreen) {
  ScreenView::DescribeTo(fields);
  fields.Add("BlueprintPacksButton", m_BlueprintPacksButton);
  fields.Add("BuildingInfoPanel", m_BuildingInfoPanel);
  fields.Add("CityIncomeWidget", m_CityIncomeWidget);
  fields.Add("TopBarWidget", m_TopBarWidget);
  fields.Add("Streets", m_Streets);
  fields.Add("PieceFlight", m_PieceFlight);
  fields.Add("PackCount", m_PackCount);
  fields.Add("SpinHint", m_SpinHint);
  fields.Add("Celebration", m_Celebration);
  fields.Add("Finale", m_Finale);
  fields.Add("InfoButton", m_InfoButton);
  fields.Add("Music", m_Music);
}
ENGINE_OPERATION(CityBlueprintsCityScreen, Spin);

void CityBlueprintsCityScreen::Initialize(engine::Ref<IContext> context) {
  m_Settings = context->Settings().Get<CityBlueprintSettings>();
  m_BuildingsService = context->Services().Get<CityBlueprintsBuildingsService>();
  m_PackInventoryService = context->Services().Get<CityBlueprintPackInventoryService>();
}

void CityBlueprintsCityScreen::OnInitialized() {
  m_BuildingButtons = GetNode().FindAllInChildren<CityBlueprintsBuildingButtonWidget>();
  for (auto* button : m_BuildingButtons) {
    button->BuyClicked.Connect(*m_BuildingInfoPanel, &CityBlueprintsBuildingInfoPanelWidget::Open);
    button->HouseClicked.Connect(*this, &CityBlueprintsCityScreen::EnterBuilding);
  }
  m_BuildingInfoPanel->Bought.Connect(*this, &CityBlueprintsCityScreen::OnBought);
  m_BlueprintPacksButton->clicked.Connect(*this, &CityBlueprintsCityScreen::ShowPacks);
  m_InfoButton->clicked.Connect(*this, &CityBlueprintsCityScreen::ShowInfo);
}

CityBlueprintsBuildingButtonWidget* CityBlueprintsCityScreen::GetTutorialBuildingButton() const {
  const auto tutorialBuilding = m_Settings->Buildings->TutorialBuildingId.GetID();
  const auto button = std::ranges::find_if(m_BuildingButtons, [&](const auto* each) {
    return each->GetBuilding().GetGuid() == tutorialBuilding;
  });
  if (button != m_BuildingButtons.end()) return *button;
  engine::LogError("Building button for tutorial not found");
  return nullptr;
}

CityBlueprintsBuildingButtonWidget& CityBlueprintsCityScreen::GetButton(
    const Building& building) const {
  const auto button = std::ranges::find_if(
      m_BuildingButtons, [&](const auto* each) { return &each->GetBuilding() == &building; });
  if (button != m_BuildingButtons.end()) return **button;
  throw std::runtime_error(building.Path() + " has no sign in the city");
}

Task<> CityBlueprintsCityScreen::OnSetupBeforeShow() {
  for (const auto* button : m_BuildingButtons) {
    const Building& building = button->GetBuilding();
    button->GetHouse().Show(m_BuildingsService->IsBuilt(building)
                                ? std::optional(m_BuildingsService->GetCompleteRoomCount(building))
                                : std::nullopt);
  }
  m_BuildingInfoPanel->Close();
  m_Finale->SetActive(false);
  PlayMusic();
  m_MustReveal = true;
  return {};
}

void CityBlueprintsCityScreen::OnShow(bool) {
  Refresh();
  if (std::exchange(m_MustReveal, false)) Reveal();  // has no layout before
  ShowNewRooms();
  Messages().Publish(ChannelId::ON_CITY_BLEUPRINTS_ENTER);
}

void CityBlueprintsCityScreen::OnPhysicalBackButtonPressed() {
  if (m_BuildingInfoPanel->GetNode().IsActive()) return m_BuildingInfoPanel->Close();
  CloseScreen();
}

void CityBlueprintsCityScreen::Spin() {
  Messages().Publish(ChannelId::LEFT_TO_SPIN);
  CloseScreen();
}

void CityBlueprintsCityScreen::Refresh() {
  for (auto* button : m_BuildingButtons) {
    button->GetNode().SetActive(true);
    button->Refresh();
  }
  FillStreets();
  const int packs = m_PackInventoryService->GetAllPacksCount();
  m_PackCount->GetNode().GetParent()->SetActive(packs > 0);
  m_PackCount->SetText(std::to_string(packs));
  const bool isComplete = m_BuildingsService->IsCityComplete();
  m_BlueprintPacksButton->GetNode().SetActive(packs > 0 || !isComplete);
  m_SpinHint->SetActive(packs == 0 && !m_BuildingsService->CanBuyAnything() && !isComplete);
  m_Celebration->SetActive(isComplete);
}

float CityBlueprintsCityScreen::GetGrowth() const {
  int levels = 0, allLevels = 0;
  for (const Building* building : m_BuildingsService->GetBuildings()) {
    allLevels += m_Settings->Buildings->GetLevelCount(*building);
    if (m_BuildingsService->IsBuilt(*building)) ++levels;
    for (const std::string& room : building->Rooms) {
      levels += m_BuildingsService->GetRoomLevel(*building, room);
    }
  }
  return float(levels) / float(allLevels);
}

void CityBlueprintsCityScreen::FillStreets() {
  const float count = engine::Lerp(float(kFewestTravellers), float(kMostTravellers), GetGrowth());
  for (auto* traffic : m_Streets->GetNode().FindAllInChildren<CityTraffic>()) {
    traffic->SetCount(int(count));
  }
}

bool CityBlueprintsCityScreen::IsComplete(const Building& building) const {
  return m_BuildingsService->GetCompleteRoomCount(building) == building.RoomCount();
}

void CityBlueprintsCityScreen::PlayMusic() {
  const auto complete =
      std::ranges::count_if(m_BuildingsService->GetBuildings(),
                            [this](const Building* building) { return IsComplete(*building); });
  m_Music->SetAudioAction(AudioActionSettingsId(fmt::format("blueprints-music-{}", complete)));
  m_Music->Play();
}

void CityBlueprintsCityScreen::Reveal() {
  const Building* target = m_BuildingsService->GetNextBuilding();
  for (const Building* building : m_BuildingsService->GetBuildings()) {
    if (m_BuildingsService->CanBuyIn(*building)) target = building;
  }
  engine::RebuildLayout(m_Streets->GetNode());
  const Node& ground = *m_Streets->GetContent();
  const float scale = ground.GetScale().x, view = m_Streets->GetNode().GetSize().x;
  const float hidden = ground.GetSize().x * scale - view;
  if (hidden <= 0) return;
  // No further than it must.
  const float place = target ? GetButton(*target).GetHouse().GetNode().GetAnchoredPosition().x : 0;
  const float beyond = std::max((std::abs(place) + kHouseWidth / 2) * scale - view / 2, 0.0f);
  m_Streets->SetProgress({engine::Clamp01(0.5f + std::copysign(beyond, place) / hidden), 0});
}

// Rooms were completed while another screen lay over this one.
void CityBlueprintsCityScreen::ShowNewRooms() {
  for (const auto* button : m_BuildingButtons) {
    CityHouse& house = button->GetHouse();
    const int complete = m_BuildingsService->GetCompleteRoomCount(button->GetBuilding());
    if (!house.GetCompleteRooms() || *house.GetCompleteRooms() == complete) continue;
    engine::Forget(house.Grow(complete));
    if (!IsComplete(button->GetBuilding())) continue;
    PlayMusic();
    // The finale has a jingle of its own.
    const bool isFinale = m_BuildingsService->IsCityComplete();
    m_Finale->SetActive(isFinale);
    if (!isFinale) AudioActionSettingsId("house-new").PlayOnMainController();
  }
}

void CityBlueprintsCityScreen::OnBought(const Building& building, const BlueprintPieces& before) {
  const Task<> unlock =
      ShowNewBuilding(&building, GetMissingPieces(m_BuildingsService->GetPieces(), before));
  m_BuildingInfoPanel->SetBuildingUnlock(unlock);
  engine::Forget(unlock);
}

Task<> CityBlueprintsCityScreen::ShowNewBuilding(const Building* building, BlueprintPieces price) {
  const InputBlockingTicket ticket = GetScreenHolder()->GetInputBlockingTicket();
  CityBlueprintsBuildingButtonWidget& button = GetButton(*building);
  CityHouse& house = button.GetHouse();
  button.GetNode().SetActive(false);  // until the house stands
  m_TopBarWidget->Refresh();
  PieceFlight::Places from, to;
  for (int rarity = 0; rarity < int(from.size()); ++rarity) {
    from[rarity] = m_TopBarWidget->GetPieces().GetIcon(rarity).GetWorldPosition();
  }
  to.fill(house.GetNode().GetWorldPosition());
  co_await m_PieceFlight->Fly(price, from, to);
  co_await house.Rise();
  button.GetNode().SetActive(true);
  button.Refresh();
  co_await engine::Delay(kLookSeconds);
  EnterBuilding(*building);
}

void CityBlueprintsCityScreen::EnterBuilding(const Building& building) {
  GetScreenHolder()->Show(CityBlueprintsBuildingScreen::ID, &building);
}

void CityBlueprintsCityScreen::ShowPacks() {
  GetScreenHolder()->Show(CityBlueprintsPackInventoryScreen::ID);
}

void CityBlueprintsCityScreen::ShowInfo() { GetScreenHolder()->Show(CityBlueprintsInfoScreen::ID); }

}  // namespace velmora
