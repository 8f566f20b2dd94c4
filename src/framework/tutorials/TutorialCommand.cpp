/*
 * Plays a tutorial over the current screen holder and gives up when that holder is no longer the
 * current one. Process lets the run race against a watch on the holder. Run blocks input, waits
 * for the scene, adds the overlay, and prepares the tutorial before it lets the player in.
 * Clean-up hangs on local objects, since a cancelled run leaves at whichever wait it has reached.
 */
#include "framework/tutorials/TutorialCommand.h"

#include "engine/program/Program.h"
#include "engine/scene/Template.h"
#include "engine/task/Waits.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::CancellationToken;
using engine::Ref;
using engine::Task;

namespace {

constexpr double kFullLight = 0.5;  // seconds before the screen darkens

// That of the scene, with the overlay of this run.
class TutorialContext final : public engine::Object, public ITutorialContext {
 public:
  TutorialContext(Ref<IContext> context, Ref<ITutorialGraphicOverlay> overlay)
      : m_Context(std::move(context)), m_GraphicOverlay(std::move(overlay)) {}

  ILocator& Services() const override { return m_Context->Services(); }
  IDataModuleProvider& UserData() const override { return m_Context->UserData(); }
  ISettingsDataProvider& Settings() const override { return m_Context->Settings(); }
  IVeylEvents& VeylEventsHandler() const override { return m_Context->VeylEventsHandler(); }
  const Ref<ITutorialGraphicOverlay>& GraphicOverlay() const override { return m_GraphicOverlay; }

 private:
  Ref<IContext> m_Context;
  Ref<ITutorialGraphicOverlay> m_GraphicOverlay;
};

// Owns the overlay's node for the length of a run, so that it goes on return, error and
// cancellation alike. Without an overlay the node is null and there is nothing to destroy.
struct OverlayNode {
  ~OverlayNode() {
    if (node) node->Destroy();
  }
  Ref<engine::Node> node;
};

}  // namespace

void TutorialCommand::Initialize(Ref<IContext> context) {
  m_Context = context;
  m_TutorialService = context->Services().Get<TutorialService>();
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  m_SceneService = context->Services().Get<ISceneService>();
}

Task<> TutorialCommand::Process() {
  const Ref<IScreenHolder> holder = m_ScreenHolderLocator->GetScreenHolder();
  const engine::CancellationSource run;
  // Holds its own references and tests them first, since the holder or the locator may go while
  // the run waits. Either loss counts as having left.
  const auto isLeft = [holder, scenes = m_ScreenHolderLocator] {
    return !holder || !scenes || scenes->GetScreenHolder() != holder;
  };
  // Both tasks get the token of the same source that WhenAny is given, so neither has to know of
  // the other.
  co_await engine::WhenAny({Run(holder, run.Token()), engine::Until(isLeft, run.Token())}, run);
}

Task<> TutorialCommand::Run(Ref<IScreenHolder> holder, CancellationToken cancellation) {
  InputBlockingTicket ticket = holder->GetInputBlockingTicket();
  co_await WaitForScene(cancellation);
  // Declared before the context and the tutorial, so it is destroyed after both of these locals.
  const OverlayNode overlay{co_await AddOverlay(holder)};
  // The run may have been cancelled while the overlay loaded; the node is then destroyed by its
  // owner as this throws.
  cancellation.ThrowIfCancelled();
  const auto context = engine::Make<TutorialContext>(
      m_Context, overlay.node ? overlay.node->Find<ITutorialGraphicOverlay>() : nullptr);

  const auto tutorial = engine::Make<Tutorial>(*m_Settings);
  tutorial->SetTutorialHandler(m_TutorialService);
  co_await tutorial->InitializeAsync(Ref<ITutorialContext>(context));
  // Input stays blocked until the steps are initialized, and has to be free before the first one
  // starts, as steps may wait for a tap.
  ticket.Dispose();
  co_await tutorial->StartTutorialAsync(0, cancellation);
  tutorial->DeInitialize();
}

// Without a scene change there is no delay either. A scene service that is gone ends the wait like
// a finished change.
Task<> TutorialCommand::WaitForScene(CancellationToken cancellation) const {
  if (!m_SceneService->IsChanging()) co_return;
  co_await engine::Until([scenes = m_SceneService] { return !scenes || !scenes->IsChanging(); },
                         cancellation);
  co_await engine::Delay(kFullLight, cancellation);
}

Task<Ref<engine::Node>> TutorialCommand::AddOverlay(Ref<IScreenHolder> holder) {
  const std::string& name = m_Settings->TutorialOverlay;
  if (name.empty()) co_return nullptr;
  auto* const program = engine::Program::Current();
  // A running program prepares the template first, which may take a while; without one it is
  // looked up by name directly.
  const auto original =
      program ? co_await program->PrepareTemplate(name) : engine::Template::FindByName(name);
  // The holder may have gone during the wait above. That is the player leaving, not an error of
  // the tutorial.
  if (!holder) throw engine::Cancelled();
  // The original is examined before anything is made from it, so a wrong template leaves no node
  // on the screen.
  if (!original || !original->GetOriginal().Find<ITutorialGraphicOverlay>()) {
    throw std::runtime_error(
        fmt::format("The tutorial {} has no overlay {}", m_Settings->TutorialID(), name));
  }
  engine::Node& node = engine::Instantiate(*original, holder->GetTransform());
  if (program) co_await program->PrepareToDraw(node);
  co_return node;
}

}  // namespace velmora
