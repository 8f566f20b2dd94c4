#include "meta/city/streets/CityHouse.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/program/Program.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Ease;
using engine::Image;
using engine::Node;
using engine::Ref;
using engine::Task;

namespace {

// How a house is built, in seconds.
constexpr float kDrop = 0.35f;  // scaffold and crane, one after the other
constexpr float kCraneDelay = 0.1f;
constexpr float kClimb = 0.8f;
constexpr float kClear = 0.25f;
constexpr float kDropHeight = 320;
constexpr float kGroundPart = 0.3f;  // of a picture, below which there is nothing to see

constexpr float kFaint = 0.5f;
constexpr float kHop = 1.03f;

const AudioActionSettingsId kHammering("hammering"), kClimbing("house-rises"), kLights("house-new");

}  // namespace

ENGINE_DESCRIBE(CityHouse) {
  fields.Add("CodeName", m_CodeName);
  fields.Add("Plan", m_Plan);
  fields.Add("Picture", m_Picture);
  fields.Add("NewPicture", m_NewPicture);
  fields.Add("Plot", m_Plot);
  fields.Add("Site", m_Site);
  fields.Add("Scaffold", m_Scaffold);
  fields.Add("Crane", m_Crane);
  fields.Add("Dust", m_Dust);
  fields.Add("Stars", m_Stars);
}

void CityHouse::Show(std::optional<int> completeRooms) {
  m_CompleteRooms = completeRooms;
  const bool stands = completeRooms.has_value();
  m_Plot->SetActive(!stands);
  m_Plan->GetNode().SetActive(!stands);
  m_Picture->GetNode().SetActive(stands);
  Image& shown = stands ? *m_Picture : *m_Plan;
  shown.SetSprite(stands ? fmt::format("blueprints/{}-{}", m_CodeName, *completeRooms)
                         : fmt::format("blueprints/{}-plan", m_CodeName));
  shown.SetNativeSize();
  // Each has an atlas of its own: only what shows takes memory.
  Image& hidden = stands ? *m_Plan : *m_Picture;
  hidden.SetSprite(std::shared_ptr<engine::Sprite>());
}

void CityHouse::SetLater(bool isLater) { m_Plan->SetAlpha(isLater ? kFaint : 1); }

Task<> CityHouse::Prepare(Ref<Image> image, std::string name) {
  image->SetSprite(fmt::format("blueprints/{}-{}", m_CodeName, name));
  image->SetNativeSize();
  if (auto* const program = engine::Program::Current()) {
    co_await program->PrepareToDraw(image->GetNode());
  }
}

Task<> CityHouse::Rise() {
  m_Site->SetActive(false);
  co_await Prepare(m_Picture, "0");
  if (auto* const program = engine::Program::Current()) co_await program->PrepareToDraw(m_Site);

  Node& scaffold = m_Scaffold->GetNode();
  Node& crane = m_Crane->GetNode();
  m_Site->SetActive(true);
  m_Scaffold->SetAlpha(1);
  m_Crane->SetAlpha(1);
  m_Picture->SetType(Image::Type::Filled);
  m_Picture->SetFill({.method = engine::SpriteFill::Method::Vertical, .amount = 0});
  m_Picture->GetNode().SetActive(true);
  kHammering.PlayOnMainController();

  const auto drop = [](Node& node, float delay) {
    node.SetAnchoredPosition({0, kDropHeight});
    return engine::TweenAnchoredPosition(node, {0, 0}, {kDrop, Ease::OutBounce, delay});
  };
  const auto fade = [](Image& image, float seconds) {
    return engine::TweenColor(image, {1, 1, 1, 0}, {seconds});
  };
  engine::Sequence building(*this);
  building.Chain(drop(scaffold, 0))
      .Group(drop(crane, kCraneDelay))
      .Insert(kDrop, [] { kClimbing.PlayOnMainController(); })
      .Insert(kDrop, fade(*m_Plan, kClimb / 2))
      .Insert(kDrop, engine::TweenValue(*this, kGroundPart, 1, {kClimb, Ease::InOutSine},
                                        [this](float part) { m_Picture->SetFillAmount(part); }))
      .Chain([this] {
        m_Dust->Play();
        m_Stars->Play();
        kLights.PlayOnMainController();
        Hop();
      })
      .Chain(fade(*m_Scaffold, kClear))
      .Group(fade(*m_Crane, kClear));
  co_await building;

  m_Site->SetActive(false);
  m_Picture->SetType(Image::Type::Simple);
  m_Plan->SetAlpha(1);
  Show(0);
}

Task<> CityHouse::Grow(int completeRooms) {
  co_await Prepare(m_NewPicture, std::to_string(completeRooms));
  if (IsDestroyed()) co_return;  // the player has left the city
  m_NewPicture->SetAlpha(0);
  m_NewPicture->GetNode().SetActive(true);
  m_Stars->Play();
  Hop();
  co_await engine::TweenColor(*m_NewPicture, {1, 1, 1, 1}, {0.5f});
  if (IsDestroyed()) co_return;
  Show(completeRooms);
  m_NewPicture->GetNode().SetActive(false);
  m_NewPicture->SetSprite(std::shared_ptr<engine::Sprite>());
}

void CityHouse::Hop() {
  engine::TweenScale(GetNode(), kHop,
                     {.duration = 0.12f, .cycles = 2, .mode = engine::CycleMode::Yoyo})
      .From(1);
}

}  // namespace velmora
