#include "meta/jigsaw/opening/OpenedPacks.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"

namespace velmora {

using engine::Vec2;

namespace {

// In the clip "burst".
constexpr float kHardShakeTime = 0.22f;
constexpr float kTearTime = 0.5f;

constexpr float kPackWidth = 330;
constexpr float kLargest = 1.35f;
constexpr float kRoom = 1800;  // in the middle
constexpr float kRoomAside = 470;
constexpr float kFanned = 70;  // what one sees of each aside
constexpr float kMoveSeconds = 0.35f;

}  // namespace

ENGINE_DESCRIBE(OpenedPacks) {
  fields.Add("Packs", m_Packs);
  fields.Add("Light", m_Light);
  fields.Add("Aside", m_Aside);
  fields.Add("ShakeSound", m_ShakeSound);
  fields.Add("HardShakeSound", m_HardShakeSound);
  fields.Add("TearSound", m_TearSound);
}

void OpenedPacks::SetPacks(const std::vector<Pack>& packs) {
  m_ActivePacks.clear();
  for (const auto& widget : m_Packs) {
    const bool isOpened =
        std::ranges::find(packs, widget->PackId(), &Pack::SettingsId) != packs.end();
    widget->GetNode().SetActive(isOpened);
    if (isOpened) m_ActivePacks.push_back(widget);
  }
  const float count = float(m_ActivePacks.size());
  const float scale = std::min(kLargest, kRoom / (count * kPackWidth));
  m_Light->SetAnchoredPosition({0, 0});
  Place({0, 0}, kPackWidth * scale, scale, 0);
}

void OpenedPacks::Place(Vec2 middle, float pitch, float scale, float seconds) {
  const float first = -pitch * float(m_ActivePacks.size() - 1) / 2;
  for (int i = 0; const auto& pack : m_ActivePacks) {
    engine::Node& node = pack->GetNode();
    const Vec2 place = middle + Vec2(first + pitch * float(i++), 0);
    const engine::TweenSettings move = {seconds, engine::Ease::InOutCubic};
    if (seconds > 0) {
      TweenAnchoredPosition(node, place, move);
      TweenScale(node, scale, move);
    } else {
      node.SetAnchoredPosition(place);
      node.SetScale(scale);
    }
  }
}

engine::Task<> OpenedPacks::Burst() {
  std::vector<engine::Task<>> bursts;
  for (const auto& pack : m_ActivePacks) bursts.push_back(pack->Play());
  m_ShakeSound.PlayOnMainController();
  engine::Sequence(*this)
      .Insert(kHardShakeTime, [this] { m_HardShakeSound.PlayOnMainController(); })
      .Insert(kTearTime, [this] { m_TearSound.PlayOnMainController(); });
  co_await engine::WhenAll(std::move(bursts));
}

void OpenedPacks::ShowOpen() {
  for (const auto& pack : m_ActivePacks) pack->ShowOpen();
}

void OpenedPacks::MoveAside() {
  const float width = kPackWidth + kFanned * float(m_ActivePacks.size() - 1);
  const float scale = std::min(kLargest, kRoomAside / width);
  const Vec2 middle = GetNode().ToLocal(m_Aside->GetWorldPosition()).XY();
  Place(middle, kFanned * scale, scale, kMoveSeconds);
  TweenAnchoredPosition(*m_Light, middle, {kMoveSeconds, engine::Ease::InOutCubic});
}

void OpenedPacks::Leave() {
  const Vec2 middle = GetNode().ToLocal(m_Aside->GetWorldPosition()).XY();
  for (const auto& pack : m_ActivePacks) {
    TweenAnchoredPosition(pack->GetNode(), middle - Vec2(900, 0),
                          {kMoveSeconds, engine::Ease::InCubic});
  }
}

}  // namespace velmora
