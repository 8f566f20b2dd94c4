#include "tutorials/steps/FirstSlotSteps.h"

#include "framework/services/Locator.h"
#include "framework/visuals/Reflection.h"
#include "hub/lobby/HubMenuScreen.h"
#include "slots/screens/SimpleSlotScreen.h"

namespace velmora {

using engine::Task;

namespace {

// In the light a picture would throw its reflection over what stands before the floor.
class NoReflection {
 public:
  explicit NoReflection(const engine::Node& picture) {
    if (auto* const reflection = picture.FindInChildren<Reflection>()) {
      m_Reflection = reflection->GetNode();
      m_Reflection->SetActive(false);
    }
  }
  ~NoReflection() {
    if (m_Reflection) m_Reflection->SetActive(true);
  }
  NoReflection(const NoReflection&) = delete;

 private:
  engine::Ref<engine::Node> m_Reflection;
};

}  // namespace

ENGINE_DESCRIBE(OpenSlotTutorialStep) {
  GuideTutorialStep::DescribeTo(fields);
  fields.Add("ActiveGameIndex", m_ActiveGameIndex);
}

Task<> OpenSlotTutorialStep::StartAsync(engine::CancellationToken cancellation) {
  const BackActionOff noWayBack(Holder());
  const auto lobby = co_await WaitForScreen<HubMenuScreen>(cancellation);
  const auto& games = Context()->Services().Get<HubGamesService>()->ActiveGames();
  auto* const thumbnail = lobby->GetNode().FindInChildren<SlotGameThumbnailWidget>();
  if (!thumbnail || m_ActiveGameIndex >= int(games.size())) {
    throw std::runtime_error("The lobby has no such slot");
  }
  const NoReflection dullFloor(thumbnail->GetNode());
  co_await Tell({thumbnail->GetNode()}, cancellation);
  Overlay().WithClickGuide();
  co_await Overlay().WaitForTargetClick(cancellation);
  co_await Overlay().FadeOut(cancellation);
  lobby->OnGameClicked(games[size_t(m_ActiveGameIndex)]);
}

ENGINE_DESCRIBE(SpinTutorialStep) { GuideTutorialStep::DescribeTo(fields); }

Task<> SpinTutorialStep::StartAsync(engine::CancellationToken cancellation) {
  const auto slot = co_await WaitForScreen<SimpleSlotScreen>(cancellation);
  const engine::Ref<SpinHandle> handle = slot->GetSpinHandle();
  co_await Tell({handle->GetNode()}, cancellation);
  Overlay().WithClickGuide();
  co_await Overlay().WaitForTargetClick(cancellation);
  // The slot doesn't listen to its button while a tutorial runs: it spins as soon as this one ends.
  handle->SetNextSpinAuto(true);
  co_await Overlay().FadeOut(cancellation);
}

}  // namespace velmora
