#include "meta/city/streets/CityTraffic.h"

#include <cmath>

#include "engine/canvas/Image.h"
#include "engine/motion/NodeTweens.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

using engine::Vec2;

namespace {

constexpr float kGroundHeight = 1200;
constexpr float kShrinking = 0.1f;  // from the front of the ground to its end
constexpr float kCorner = 0.16f;    // of a block: there one turns
constexpr float kTurnedWidth = 0.72f;
constexpr float kStepsPerBlock = 14;
constexpr std::array kWays = {"right", "away", "left", "towards"};

int WayOf(Vec2 move) { return move.x > 0 ? (move.y < 0 ? 0 : 1) : (move.y > 0 ? 2 : 3); }

}  // namespace

ENGINE_DESCRIBE(CityTraffic) {
  fields.Add("Kinds", m_Kinds);
  fields.Add("HasWays", m_HasWays);
  fields.Add("Circles", m_Circles);
  fields.Add("SecondsPerBlock", m_SecondsPerBlock);
  fields.Add("Hop", m_Hop);
}

void CityTraffic::SetCount(int count) {
  const bool isNew = !m_Travellers.empty();
  while (int(m_Travellers.size()) < count) Add(isNew);
  while (int(m_Travellers.size()) > count) {
    if (const auto& node = m_Travellers.back().node) node->Destroy();
    m_Travellers.pop_back();
  }
}

void CityTraffic::Add(bool isNew) {
  const int index = int(m_Travellers.size()), circles = int(m_Circles.size());
  Traveller traveller;
  traveller.circle = index % circles;
  const float length = float(m_Circles[traveller.circle].size());
  // The second one on a circle is as far from the first as can be, the others between them.
  constexpr std::array kShares = {0.0f, 0.5f, 0.25f, 0.75f};
  traveller.place = std::fmod(
      length * kShares[index / circles % kShares.size()] + 0.37f * float(traveller.circle), length);
  const std::string& kind = m_Kinds[index % m_Kinds.size()];
  for (size_t way = 0; way < kWays.size(); ++way) {
    const std::string name = m_HasWays ? fmt::format("{}-{}", kind, kWays[way]) : kind;
    traveller.looks[way] = engine::Sprite::FindByName(name);
  }
  engine::Node& node = GetNode().AddChild(kind);
  node.AddComponent<engine::Image>().SetTarget(false);
  traveller.node = node;
  Place(traveller);
  if (isNew) {
    auto& image = *node.Find<engine::Image>();
    engine::TweenColor(image, {1, 1, 1, 1}, {0.6f}).From({1, 1, 1, 0});
    image.SetAlpha(0);
  }
  m_Travellers.push_back(std::move(traveller));
}

void CityTraffic::OnFrame() {
  const float blocks = engine::GameClock().DeltaTime() / m_SecondsPerBlock;
  for (Traveller& traveller : m_Travellers) {
    const float length = float(m_Circles[traveller.circle].size());
    traveller.place = std::fmod(traveller.place + blocks, length);
    Place(traveller);
  }
}

void CityTraffic::Place(const Traveller& traveller) const {
  const std::vector<Vec2>& circle = m_Circles[traveller.circle];
  const auto corner = [&](int index) { return circle[index % circle.size()]; };
  const int block = int(traveller.place);
  const float part = traveller.place - float(block);
  const Vec2 from = corner(block), to = corner(block + 1);
  const int way = WayOf(to - from);
  // It is narrow while it turns its front or back to us.
  const int before = WayOf(from - corner(block + int(circle.size()) - 1));
  const int after = WayOf(corner(block + 2) - to);
  float turned = 0;
  if (before != way) turned = std::max(turned, 1 - part / kCorner);
  if (after != way) turned = std::max(turned, 1 - (1 - part) / kCorner);
  engine::Node& node = *traveller.node;
  auto& image = *node.Find<engine::Image>();
  if (image.GetSprite() != traveller.looks[way]) {
    image.SetSprite(traveller.looks[way]);
    image.SetNativeSize();
  }
  Vec2 place = engine::Lerp(from, to, part);
  const float scale = 1 - kShrinking * place.y / kGroundHeight;
  if (m_HasWays) {
    node.SetScale({scale * engine::Lerp(1.0f, kTurnedWidth, turned), scale, 1});
  } else {
    node.SetScale(scale);
    place.y += m_Hop * std::abs(std::sin(float(M_PI) * kStepsPerBlock * part));
  }
  node.SetAnchoredPosition(place);
}

}  // namespace velmora
