#include "meta/city/opening/CityBlueprintsPackOpenAnimationScreen.h"

#include <cmath>

#include "engine/log/Log.h"
#include "engine/motion/NodeTweens.h"
#include "engine/task/Waits.h"
#include "meta/city/opening/CityBlueprintsPackOpenScreen.h"
#include "meta/city/screens/RarityLooks.h"

namespace velmora {

using engine::Ease;
using engine::Node;
using engine::Task;
using engine::Tween;

namespace {

constexpr float kBelow = -900;  // where packs come from
constexpr float kSlide = 0.3f;
constexpr float kShake = 0.32f;
constexpr float kPause = 0.08f;
constexpr float kLeave = 0.2f;
constexpr float kPiecesScale = 2;
constexpr float kLookSeconds = 0.35f;  // at the pieces of a pack that is not the last
constexpr float kHurry = 4;            // times as fast

}  // namespace

ENGINE_DESCRIBE(CityBlueprintsPackOpenAnimationScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Pack", m_Pack);
  fields.Add("Count", m_Count);
  fields.Add("Badge", m_Badge);
  fields.Add("Light", m_Light);
  fields.Add("Shreds", m_Shreds);
  fields.Add("Pieces", m_Pieces);
}
ENGINE_OPERATION(CityBlueprintsPackOpenAnimationScreen, Hurry);

Task<> CityBlueprintsPackOpenAnimationScreen::OnSetupBeforeShow(
    CityBlueprintPackOpenContext opened) {
  m_Opened = std::move(opened);
  m_HasBegun = false;
  m_Pace = 1;
  m_Pack->GetNode().SetAnchoredPosition({0, kBelow});
  m_Light->GetNode().SetActive(false);
  m_Shreds->SetActive(false);
  return {};
}

void CityBlueprintsPackOpenAnimationScreen::OnShow(bool isOnTop) {
  AnimatedScreenView::OnShow(isOnTop);
  if (std::exchange(m_HasBegun, true)) return;
  GetScreenHolder()->SetBackAction(false);
  engine::Forget(Play());
}

Task<> CityBlueprintsPackOpenAnimationScreen::Play() {
  try {
    co_await OpenAll();
    co_return;
  } catch (const std::exception& error) {
    engine::LogError("Opened packs can't be shown: {}", error.what());
  }
  // The pieces are booked all the same.
  GetScreenHolder()->SetBackAction(true);
  CloseScreen();
}

Task<> CityBlueprintsPackOpenAnimationScreen::OpenAll() {
  const std::vector<Pack> packs = m_Opened.Packs;
  for (size_t i = 0; i < packs.size(); ++i) {
    co_await Open(packs[i], i == 0, i + 1 == packs.size());
  }
  co_await GetScreenHolder()->Show(CityBlueprintsPackOpenScreen::ID, m_Opened).WaitForShow();
}

void CityBlueprintsPackOpenAnimationScreen::Hurry() {
  m_Pace = kHurry;
  m_Motion.SetTimeScale(m_Pace);
}

Task<> CityBlueprintsPackOpenAnimationScreen::AtPace(Tween motion) {
  m_Motion = std::move(motion);
  m_Motion.SetTimeScale(m_Pace);
  return m_Motion;
}

Tween CityBlueprintsPackOpenAnimationScreen::Shake(float degrees) {
  return engine::TweenValue(*this, 0, 1, {kShake, Ease::Linear}, [this, degrees](float t) {
    constexpr float kTurns = 4;
    m_Pack->GetNode().SetAngle(degrees * std::sin(2 * float(M_PI) * kTurns * t));
  });
}

Task<> CityBlueprintsPackOpenAnimationScreen::Open(Pack pack, bool isFirst, bool isLast) {
  const auto& settings =
      dynamic_cast<const CityBlueprintPackSettings&>(*pack.SettingsId.GetSettings());
  Node& node = m_Pack->GetNode();
  m_Pack->SetSprite(settings.Image);
  m_Light->GetNode().SetActive(false);
  m_Light->SetAlpha(1);
  m_Shreds->SetActive(false);
  m_Pieces->GetNode().SetActive(false);
  m_Badge->SetActive(pack.Count > 1);
  m_Count->SetText(fmt::format("×{}", pack.Count));
  co_await AtPace(
      engine::TweenAnchoredPosition(node, {0, 0}, {kSlide, Ease::OutBack}).From({0, kBelow}));
  if (isFirst) {
    AudioActionSettingsId("pack-shake-1").PlayOnMainController();
    co_await AtPace(Shake(5));
    co_await engine::Delay(kPause);
  }
  AudioActionSettingsId("pack-shake-2").PlayOnMainController();
  co_await AtPace(Shake(11));

  AudioActionSettingsId("pack-tear").PlayOnMainController();
  m_Pack->SetSprite(TornPackPicture(settings.Rarity));
  m_Light->GetNode().SetActive(true);
  m_Shreds->SetActive(true);
  co_await AtPace(engine::TweenScale(node, 1, {0.25f, Ease::OutBack}).From(1.25f));
  if (isLast) co_return;
  BlueprintPieces pieces = settings.Pieces;
  for (auto& count : pieces) count *= pack.Count;
  co_await ShowPieces(pieces);
  engine::TweenAlpha(*m_Light, 0, {kLeave / m_Pace});
  co_await AtPace(engine::TweenAnchoredPosition(node, {0, kBelow}, {kLeave, Ease::InQuad}));
}

Task<> CityBlueprintsPackOpenAnimationScreen::ShowPieces(BlueprintPieces pieces) {
  Node& node = m_Pieces->GetNode();
  m_Pieces->ShowSome(pieces, "+");
  node.SetActive(true);
  co_await AtPace(engine::TweenScale(node, kPiecesScale, {0.2f, Ease::OutBack}).From(0.5f));
  co_await engine::Delay(kLookSeconds / m_Pace);
}

}  // namespace velmora
