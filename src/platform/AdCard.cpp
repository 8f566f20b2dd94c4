#include "platform/AdCard.h"

#include <cmath>

#include "engine/input/Input.h"
#include "engine/scene/EventList.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"
#include "engine/time/Clock.h"

namespace velmora {
namespace {

constexpr double kSeconds = 5;

}  // namespace

ENGINE_DESCRIBE(AdCard) {
  fields.Add("Title", m_Title);
  fields.Add("Countdown", m_Countdown);
}
ENGINE_OPERATION(AdCard, Close);

void AdCard::Show(const std::string& title, EndAction onEnd) {
  const auto card = engine::Template::FindByName("platform/ad");
  if (!card) return onEnd(false);
  auto* const ad = engine::Instantiate(*card, engine::Scenes().GetKept().GetRoot()).Find<AdCard>();
  ad->m_Title->SetText(title);
  ad->m_End = engine::GameClock().RealNow() + kSeconds;
  ad->m_OnEnd = std::move(onEnd);
  engine::GameClock().SetTimeScale(0);
  engine::GameInput().received.Connect(*ad, &AdCard::OnKey);
}

void AdCard::OnFrame() {
  const double left = m_End - engine::GameClock().RealNow();
  m_Countdown->SetText(fmt::format("{:.0f}", std::ceil(std::clamp(left, 0.0, kSeconds))));
  if (left > 0) return;
  End(true);
  GetNode().Destroy();
}

void AdCard::OnKey(const engine::WindowEvent& event) {
  if (event.type != engine::WindowEvent::Type::KeyDown || event.text != "Escape") return;
  engine::GameInput().Keep(event.text);
  Close();
}

void AdCard::Close() { GetNode().Destroy(); }

void AdCard::OnRemoved() {
  engine::GameClock().SetTimeScale(1);
  End(false);
}

void AdCard::End(bool wasWatched) {
  if (const auto onEnd = std::exchange(m_OnEnd, nullptr)) onEnd(wasWatched);
}

}  // namespace velmora
