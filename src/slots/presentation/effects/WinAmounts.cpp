#include "slots/presentation/effects/WinAmounts.h"

#include "engine/canvas/Label.h"
#include "engine/motion/TweenAnimator.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

ENGINE_DESCRIBE(WinAmounts) {}

void WinAmounts::Show(const CurrencyValue& win, const engine::Vec3& place, float pace) {
  const double now = engine::GameClock().Now();
  if (std::exchange(m_Time, now) != now) Clear();
  for (const auto& amount : GetNode().GetChildren()) {
    if (amount->IsActive()) continue;
    amount->SetActive(true);
    amount->SetWorldPosition(place);
    amount->FindInChildren<engine::Label>()->SetText(win.ToText());
    amount->Find<engine::TweenAnimator>()->PlaySequence(pace).OnEnd(
        [&node = *amount] { node.SetActive(false); });
    return;
  }
}

void WinAmounts::Clear() {
  for (const auto& amount : GetNode().GetChildren()) amount->SetActive(false);
}

}  // namespace velmora
