#include "tutorials/steps/GuideTutorialStep.h"

#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

using engine::CancellationToken;
using engine::Ref;
using engine::Task;

namespace {

constexpr double kLongestWait = 10;  // seconds

}  // namespace

Ref<IScreenHolder> GuideTutorialStep::Holder() const {
  return m_Context->Services().Get<IScreenHolderLocator>()->GetScreenHolder();
}

GuideTutorialGraphicOverlay& GuideTutorialStep::Overlay() const {
  auto* const overlay =
      dynamic_cast<GuideTutorialGraphicOverlay*>(m_Context->GraphicOverlay().Get());
  if (!overlay) throw std::runtime_error("Its overlay has no guide");
  return *overlay;
}

Task<Ref<Screen>> GuideTutorialStep::WaitForTop(ScreenType type,
                                                CancellationToken cancellation) const {
  const Ref<IScreenHolder> holder = Holder();
  const double end = engine::GameClock().Now() + kLongestWait;
  const auto isThere = [holder, type] {
    const Ref<Screen> top = holder ? holder->GetTopOnStack() : nullptr;
    return top && type.Fits(*top);
  };
  co_await engine::Until([=] { return isThere() || engine::GameClock().Now() > end; },
                         cancellation);
  if (!isThere()) throw std::runtime_error(fmt::format("{} doesn't come", type.Name()));
  co_return holder->GetTopOnStack();
}

Task<> GuideTutorialStep::Tell(Targets targets, std::string dialog,
                               CancellationToken cancellation) const {
  const DialogSettings& said =
      m_Context->Settings().Get<DialogSettingsCollection>()->GetDialog(dialog);
  GuideTutorialGraphicOverlay& overlay = Overlay();
  overlay.Reset();
  if (!targets.empty()) overlay.SetTargets(targets);
  co_await overlay.FadeIn(cancellation);
  Overlay().StartTalking(said);
}

}  // namespace velmora
