#include "hub/sidebar/SideBarWidget.h"

#include "economy/levels/GameUnlockingService.h"
#include "engine/motion/NodeTweens.h"
#include "framework/services/Locator.h"
#include "hub/GameFailedScreen.h"
#include "slots/features/ISlotFeatureBlocker.h"
#include "slots/runtime/ISlotView.h"
#include "slots/runtime/SimpleSlot.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {

using engine::Ref;
using engine::Task;
using Input = SlotChannelChannelId::Input;

void SideBarWidget::Place::DescribeTo(engine::Fields& fields) {
  fields.Add("PackGame", PackGame);
  fields.Add("Button", Button);
}

ENGINE_DESCRIBE(SideBarWidget) {
  fields.Add("Places", m_Places);
  fields.Add("Column", m_Column);
}
ENGINE_OPERATION(SideBarWidget, SlideOut);
ENGINE_OPERATION(SideBarWidget, SlideIn);

void SideBarWidget::Initialize(Ref<ISlotContext> context) {
  m_Context = context;
  m_MetaGameService = context->Services().Get<MetaGameService>();
  m_GameUnlockingService = context->Services().Get<GameUnlockingService>();
  m_PackGames = context->Services().GetAll<IPackGame>();
  Messages().Subscribe(Input::IDLE_STATE_ENTERED, *this, &SideBarWidget::OpenWaitingGame);
}

void SideBarWidget::DeInitialize() {
  Messages().Unsubscribe(Input::IDLE_STATE_ENTERED, *this, &SideBarWidget::OpenWaitingGame);
}

Task<> SideBarWidget::OnSetupBeforeShow() {
  SetupMetaGameThumbnails(GetNode(), *m_MetaGameService, *this);
  m_Context->Services().Get<ISlotView>()->OnExitBlockerChanged().Connect(
      *this, &SideBarWidget::OnExitBlockerChanged);
  return {};
}

void SideBarWidget::OnShow(bool) { RefreshButtons(); }

void SideBarWidget::RefreshButtons() {
  for (const Place& place : m_Places) {
    const auto game = std::ranges::find(m_PackGames, place.PackGame, &IPackGame::GetPackGameName);
    const bool isOn =
        game != m_PackGames.end() && (*game)->IsEnabled() && (*game)->HasPackDropped();
    place.Button->GetNode().SetActive(isOn);
  }
}

engine::Node* SideBarWidget::GetButton(std::string_view packGame) const {
  const auto place = std::ranges::find(m_Places, packGame, &Place::PackGame);
  return place == m_Places.end() ? nullptr : &place->Button->GetNode();
}

void SideBarWidget::AnimateButtonShow(std::string_view packGame) {
  engine::Node* const button = GetButton(packGame);
  if (!button) return;
  button->SetScale(0);
  button->SetActive(true);
  button->Find<engine::TweenAnimator>()->Play();
}

void SideBarWidget::OnGameClicked(std::shared_ptr<IGameHandle> game) {
  if (!m_GameUnlockingService->IsUnlocked(*game)) return;
  if (!game->IsReadyToLoad()) {
    engine::Forget(m_MetaGameService->DownloadGame(std::move(game)));
    return;
  }
  ForgetWaitingGame();
  m_WaitingGame = std::move(game);
  StopAutoSpin();
  OpenWaitingGame();
  if (!m_WaitingGame) return;
  for (const auto* thumbnail : GetNode().FindAllInChildren<GameThumbnailWidget>()) {
    if (thumbnail->Game() != m_WaitingGame) continue;
    m_Pulse =
        engine::TweenScale(thumbnail->GetNode(), 1.1f,
                           {.duration = 0.35f, .cycles = -1, .mode = engine::CycleMode::Yoyo});
  }
}

void SideBarWidget::ForgetWaitingGame() {
  m_WaitingGame = nullptr;
  if (!m_Pulse.IsAlive()) return;
  m_Pulse.Stop();
  for (const auto* each : GetNode().FindAllInChildren<GameThumbnailWidget>()) {
    each->GetNode().SetScale(1);
  }
}

// Win lines may go on without end while the slot can be left.
void SideBarWidget::OnExitBlockerChanged(bool isLocked) {
  if (!isLocked && m_WaitingGame) StopAutoSpin();
}

void SideBarWidget::StopAutoSpin() {
  m_Context->Services().Get<MessageBroker>()->Publish(Input::AUTO_SPIN, false);
}

bool SideBarWidget::IsSlotIdle() const {
  ILocator& services = m_Context->Services();
  const IState* state = services.Get<SimpleSlot>()->StateMachine().CurrentState().get();
  const auto* idle = dynamic_cast<const IdleSlotState*>(state);
  const auto isBlocked = [](const auto& blocker) { return blocker->IsBlocked(); };
  return idle && !idle->Spin() && !services.Get<ISlotView>()->ExitLocked() &&
         std::ranges::none_of(services.GetAll<ISlotFeatureBlocker>(), isBlocked);
}

void SideBarWidget::OpenWaitingGame() {
  if (!m_WaitingGame || !IsSlotIdle()) return;
  const std::shared_ptr<IGameHandle> game = m_WaitingGame;
  ForgetWaitingGame();
  engine::Forget(Play(game));
}

Task<> SideBarWidget::Play(std::shared_ptr<IGameHandle> game) {
  const Ref<IScreenHolder> holder = GetWidgetProvider()->GetScreenHolder();
  while (co_await m_MetaGameService->RunGame(game) && holder) {
    const auto screen = co_await holder->Show(GameFailedScreen::ID).WaitForHide();
    if (!screen || !screen->MustTryAgain()) break;
  }
}

void SideBarWidget::SlideOut() {
  ForgetWaitingGame();
  engine::TweenNode(*m_Column, engine::NodeValue::AnchoredX, -160, {0.3f, engine::Ease::InCubic});
}

void SideBarWidget::SlideIn() {
  engine::TweenNode(*m_Column, engine::NodeValue::AnchoredX, 0, {0.4f, engine::Ease::OutBack});
}

}  // namespace velmora
