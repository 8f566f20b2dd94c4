#include "meta/city/opening/CityBlueprintsPackOpenScreen.h"

#include "engine/motion/NodeTweens.h"
#include "engine/task/Waits.h"
#include "meta/city/opening/CityBlueprintsPackInventoryScreen.h"
#include "meta/city/screens/CityBlueprintsCityScreen.h"
#include "meta/city/screens/RarityLooks.h"

namespace velmora {

using engine::Ease;
using engine::Node;
using engine::Task;
using engine::Vec2;

namespace {

constexpr float kInterval = 0.15f;  // between two that land
constexpr float kSilence = 0.4f;    // before the best one
constexpr float kFlight = 0.32f;

// They lie in a bow around the pack.
constexpr float kApart = 318;
constexpr float kLowest = -225;
constexpr float kBow = 0.00011f;

}  // namespace

void CityBlueprintsPackOpenScreen::Piece::DescribeTo(engine::Fields& fields) {
  fields.Add("Picture", Picture);
  fields.Add("Counter", Counter);
  fields.Add("Count", Count);
}

ENGINE_DESCRIBE(CityBlueprintsPackOpenScreen) {
  ScreenView::DescribeTo(fields);
  fields.Add("Pieces", m_Pieces);
  fields.Add("Mouth", m_Mouth);
  fields.Add("HurryArea", m_HurryArea);
  fields.Add("CollectButton", m_CollectButton);
  fields.Add("Held", m_Held);
  fields.Add("PieceFlight", m_PieceFlight);
  fields.Add("Stars", m_Stars);
}

void CityBlueprintsPackOpenScreen::OnInitialized() {
  m_HurryArea->clicked.Connect(*this, &CityBlueprintsPackOpenScreen::LandNow);
  m_CollectButton->clicked.Connect(*this, &CityBlueprintsPackOpenScreen::Collect);
}

Task<> CityBlueprintsPackOpenScreen::OnSetupBeforeShow(CityBlueprintPackOpenContext opened) {
  m_Opened = std::move(opened);
  m_IsHurried = false;
  m_Held->ShowAll(m_Opened.PreviousPieces);
  m_CollectButton->GetNode().SetActive(false);
  m_CollectButton->SetInteractable(true);
  m_Stars->SetActive(false);
  m_Rarities.clear();
  for (int rarity = 0; rarity < int(m_Pieces.size()); ++rarity) {
    m_Pieces[rarity].Picture->SetActive(false);
    m_Pieces[rarity].Counter->SetActive(false);
    m_Pieces[rarity].Count->SetText(fmt::format("×{}", m_Opened.Pieces[rarity]));
    if (m_Opened.Pieces[rarity] > 0) m_Rarities.push_back(rarity);
  }
  return {};
}

void CityBlueprintsPackOpenScreen::OnShow(bool) { engine::Forget(Land()); }

void CityBlueprintsPackOpenScreen::OnHide(bool, bool) { GetScreenHolder()->SetBackAction(true); }

Task<> CityBlueprintsPackOpenScreen::Land() {
  for (size_t i = 0; i < m_Rarities.size(); ++i) {
    const int rarity = m_Rarities[i];
    const bool isBest = i + 1 == m_Rarities.size();
    if (!m_IsHurried && i > 0) co_await engine::Delay(isBest ? kSilence : kInterval);
    const float x = kApart * (float(i) - float(m_Rarities.size() - 1) / 2);
    const Vec2 place = {x, kLowest + kBow * x * x};
    Node& piece = *m_Pieces[rarity].Picture;
    piece.SetActive(true);
    const float flight = m_IsHurried ? 0 : kFlight;
    engine::TweenScale(piece, 1, {flight, Ease::OutBack}).From(0.2f);
    m_Landing = engine::TweenAnchoredPosition(piece, place, {flight, Ease::OutQuad})
                    .From(m_Mouth->GetAnchoredPosition());
    co_await m_Landing;
    PieceSound(rarity).PlayOnMainController();
    ShowCounter(rarity);
    if (!isBest) continue;
    m_Stars->SetAnchoredPosition(place);
    m_Stars->SetActive(true);
  }
  m_CollectButton->GetNode().SetActive(true);
  engine::TweenScale(m_CollectButton->GetNode(), 1, {0.3f, Ease::OutBack}).From(0.5f);
}

void CityBlueprintsPackOpenScreen::LandNow() {
  m_IsHurried = true;
  m_Landing.Complete();
}

void CityBlueprintsPackOpenScreen::ShowCounter(int rarity) {
  Node& counter = *m_Pieces[rarity].Counter;
  counter.SetActive(true);
  engine::TweenScale(counter, 1, {0.25f, Ease::OutBack}).From(0.3f);
}

void CityBlueprintsPackOpenScreen::Collect() {
  m_CollectButton->SetInteractable(false);
  engine::Forget(FlyToOthers());
}

Task<> CityBlueprintsPackOpenScreen::FlyToOthers() {
  PieceFlight::Places from, to;
  for (int rarity = 0; rarity < int(from.size()); ++rarity) {
    from[rarity] = m_Pieces[rarity].Picture->GetWorldPosition();
    to[rarity] = m_Held->GetIcon(rarity).GetWorldPosition();
    m_Pieces[rarity].Picture->SetActive(false);
  }
  m_CollectButton->GetNode().SetActive(false);
  const auto arrive = [this](int rarity) {
    m_Held->Bump(rarity, m_Opened.PreviousPieces[rarity] + m_Opened.Pieces[rarity]);
    PieceSound(rarity).PlayOnMainController();
  };
  co_await m_PieceFlight->Fly(m_Opened.Pieces, from, to, arrive);
  co_await engine::Delay(0.3);
  // The table fades to the city, not to the packs.
  GetScreenHolder()->Close(CityBlueprintsPackInventoryScreen::ID);
  GetScreenHolder()->CloseUntil(CityBlueprintsCityScreen::ID);
}

}  // namespace velmora
