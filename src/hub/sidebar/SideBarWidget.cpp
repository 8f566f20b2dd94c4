#include "hub/sidebar/SideBarWidget.h"

#include "economy/levels/GameUnlockingService.h"
#include "engine/canvas/Button.h"
#include "engine/motion/NodeTweens.h"
#include "engine/task/Waits.h"
#include "framework/commands/CommandServiceBase.h"
#include "framework/services/Locator.h"
#include "hub/games/GameFailedScreen.h"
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
  m_MetaGameService->GameStarting.Connect(*this, &SideBarWidget::OnGameStarting);
  m_PackGames = context->Services().GetAll<IPackGame>();
  Messages().Subscribe(Input::IDLE_STATE_ENTERED, *this, &SideBarWidget::OnSlotIdle);
}

void SideBarWidget::DeInitialize() {
  Messages().Unsubscribe(Input::IDLE_STATE_ENTERED, *this, &SideBarWidget::OnSlotIdle);
  m_WaitingGame = nullptr;
}

Task<> SideBarWidget::OnSetupBeforeShow() {
  SetupMetaGameThumbnails(GetNode(), *m_MetaGameService, *this);
  m_SpinHandle = m_Context->Services().Get<ISpinHandle>();
  m_SlotView = m_Context->Services().Get<ISlotView>();
  m_SlotView->OnExitBlockerChanged().Connect(*this, &SideBarWidget::OnExitBlockerChanged);
  return {};
}

void SideBarWidget::OnShow(bool) {
  RefreshButtons();
  OnSlotIdle();  // perhaps, and a popup has kept the game from opening
}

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
  for (const auto* thumbnail : GetNode().FindAllInChildren<GameThumbnailWidget>()) {
    if (thumbnail->Game() == game) Pulse(*thumbnail);
  }
  m_WaitingGame = std::move(game);
  StopAutoSpin();
  engine::Forget(OpenWaitingGame());
}

void SideBarWidget::Pulse(const GameThumbnailWidget& thumbnail) {
  m_PulsingButton = thumbnail.GetNode().FindInParents<engine::Button>()->GetNode();
  m_Pulse = engine::TweenScale(*m_PulsingButton, 1.1f,
                               {.duration = 0.35f, .cycles = -1, .mode = engine::CycleMode::Yoyo});
}

void SideBarWidget::ForgetWaitingGame() {
  m_WaitingGame = nullptr;
  m_Pulse.Stop();
  if (m_PulsingButton) m_PulsingButton->SetScale(1);
  m_PulsingButton = nullptr;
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
  return idle && !idle->Spin() && !m_SlotView->ExitLocked() && m_Context->FreeSpinCount() == 0 &&
         !ISlotFeatureBlocker::IsAnyBlocked(services);
}

// Also when the panel that sells its feature game covers the reels.
bool SideBarWidget::IsSlotOnTop() const {
  const Ref<IScreenHolder> holder = GetWidgetProvider()->GetScreenHolder();
  return holder && holder->GetOnTop<ISlotView>();
}

Task<> SideBarWidget::OpenWaitingGame() {
  if (!m_WaitingGame || !IsSlotIdle()) co_return;
  // Or the spin that the player had asked for before begins on the way.
  m_SpinHandle->SetAutoSpin(false);
  m_SpinHandle->SetNextSpinAuto(false);
  co_await engine::NextFrame();
  // Popups that come when the slot is idle come first.
  const auto awaiter = m_Context->Services().Get<WaitForAllImportantCommands>();
  if (awaiter && awaiter->MustWait()) co_await awaiter->Wait();
  if (!m_WaitingGame || !IsSlotIdle() || !IsSlotOnTop()) co_return;
  const std::shared_ptr<IGameHandle> game = m_WaitingGame;
  ForgetWaitingGame();
  co_await Play(game);
}

Task<> SideBarWidget::Play(std::shared_ptr<IGameHandle> game) {
  const Ref<IScreenHolder> holder = GetWidgetProvider()->GetScreenHolder();
  while (holder) {
    // A spin that begins while the game loads would run on beneath it.
    m_InputBlocking = holder->GetInputBlockingTicket();
    const bool hasFailed = (co_await m_MetaGameService->RunGame(game)).has_value();
    if (!holder) break;  // and this widget has gone with it
    m_InputBlocking.Dispose();
    if (!hasFailed) break;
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
