#include "meta/packs/PackDropAnimator.h"

#include "engine/math/Bend.h"
#include "engine/motion/NodeTweens.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::Ease;
using engine::Node;
using engine::Ref;
using engine::Sequence;
using engine::Vec3;

namespace {

constexpr float kAppearSeconds = 0.3f;
constexpr float kStandSeconds = 0.25f;
constexpr float kFlightSeconds = 0.6f;
constexpr float kLeanDegrees = -24;
constexpr float kFlightDegrees = 12;
constexpr float kArrivalScale = 0.4f;
constexpr float kBend = 0.18f;                 // of the way, as a part of its length
constexpr float kAttractionTimeRatio = 0.95f;  // of everything, when the icon answers

}  // namespace

ENGINE_DESCRIBE(PackDropAnimator) {
  fields.Add("Icons", m_Icons);
  fields.Add("Pack", m_Pack);
  fields.Add("PackImage", m_PackImage);
  fields.Add("Light", m_Light);
  fields.Add("DropParticle", m_DropParticle);
  fields.Add("DropStartAudioActionId", m_DropStartAudioActionId);
  fields.Add("FlightAudioActionId", m_FlightAudioActionId);
  fields.Add("DropAttractedAudioActionId", m_DropAttractedAudioActionId);
}

void PackDropAnimator::Initialize(Ref<IContext> context) {
  m_Games = context->Services().GetAll<PackGameService>();
  for (const auto& game : m_Games) {
    game->OnPackDroppedDuringSpin.Connect(*this, &PackDropAnimator::OnPackDroppedDuringSpin);
    for (const Pack& pack : game->Inventory().GetAllPacks()) {
      m_Pictures.push_back(engine::Sprite::FindByName(pack.SettingsId->Image));
    }
  }
}

void PackDropAnimator::DeInitialize() {
  for (const auto& game : m_Games) {
    game->OnPackDroppedDuringSpin.Disconnect(*this, &PackDropAnimator::OnPackDroppedDuringSpin);
  }
}

engine::Task<> PackDropAnimator::PlayDropPack(PackSettingsId pack, std::optional<Vec3> seenAt) {
  const auto icon =
      std::ranges::find_if(m_Icons, [&](const auto& icon) { return icon->Shows(pack); });
  if (m_Flight.IsAlive() || icon == m_Icons.end()) co_return;
  m_PackImage->SetSprite(pack->Image);
  m_Light->SetColor(pack->Color.WithAlpha(0));  // adds light
  if (!seenAt) {
    m_DropParticle->settings.colors = {pack->Color};
    m_DropParticle->Play();
    m_DropStartAudioActionId.PlayOnMainController();
  }
  const Ref<PackGameIconWidget> target = *icon;
  target->AwaitPack();
  const Sequence flight = MakeFlight(target, seenAt);
  m_Flight = flight;
  co_await flight;
  if (m_Pack) m_Pack->SetActive(false);
  if (target) target->PackArrived();
}

Sequence PackDropAnimator::MakeFlight(const Ref<PackGameIconWidget>& icon,
                                      std::optional<Vec3> seenAt) {
  Node& pack = *m_Pack;
  const Vec3 start = seenAt.value_or(GetNode().GetWorldPosition());
  const float appearSeconds = seenAt ? 0 : kAppearSeconds;
  const float standSeconds = seenAt ? 0 : kStandSeconds;
  // An icon that has just come gets its place with the next layout.
  const auto move = [&pack, start, icon](float t) {
    const Vec3 end = icon->GetNode().GetWorldPosition();
    const Vec3 way = end - start;
    const Vec3 bend = start + way * 0.5f + Vec3{way.y, -way.x, 0} * kBend;
    pack.SetWorldPosition(engine::OnBend(start, bend, end, t));
  };
  pack.SetWorldPosition(start);
  pack.SetActive(true);

  const float length = appearSeconds + standSeconds + kFlightSeconds;
  Sequence flight(pack);
  flight.Chain(engine::TweenScale(pack, 1, {appearSeconds, Ease::OutBack}).From(0))
      .Group(engine::TweenAngle(pack, 0, {appearSeconds, Ease::OutBack}).From(kLeanDegrees))
      .Wait(standSeconds)
      .Chain([this] { m_FlightAudioActionId.PlayOnMainController(); })
      .Chain(engine::TweenValue(pack, 0, 1, {kFlightSeconds, Ease::InQuad}, move))
      .Group(engine::TweenScale(pack, kArrivalScale, {kFlightSeconds, Ease::InQuad}))
      .Group(engine::TweenAngle(pack, kFlightDegrees, {kFlightSeconds, Ease::OutQuad}))
      .Insert(length * kAttractionTimeRatio, [this, icon] {
        m_DropAttractedAudioActionId.PlayOnMainController();
        icon->PlayAttraction();
        icon->PackArrived();
      });
  return flight;
}

}  // namespace velmora
