#include "hub/sidebar/BetInfoPanelController.h"

#include "economy/levels/PlayerBetsUnlockService.h"
#include "framework/services/Locator.h"
#include "slots/runtime/ISlotView.h"
#include "slots/runtime/PlayerBetsService.h"

namespace velmora {

using engine::Ref;

namespace {

constexpr int kSpinsWithNewBet = 2;
constexpr float kUntilHidden = 1e9f;

}  // namespace

void BetInfoPanelController::Column::DescribeTo(engine::Fields& fields) {
  fields.Add("PackGame", PackGame);
  fields.Add("Packs", Packs);
}

ENGINE_DESCRIBE(BetInfoPanelController) {
  fields.Add("Columns", m_Columns);
  fields.Add("NotificationPanelController", m_NotificationPanelController);
  fields.Add("BetInfoPanelButton", m_BetInfoPanelButton);
  fields.Add("CloseButton", m_CloseButton);
  fields.Add("BetUnlockedPanel", m_BetUnlockedPanel);
  fields.Add("DropChances", m_DropChances);
  fields.Add("DropProgressbar", m_DropProgressbar);
  fields.Add("InfoPanelShowDuration", m_InfoPanelShowDuration);
  fields.Add("TutorialPanelShow", m_TutorialPanelShow);
}

void BetInfoPanelController::Initialize(Ref<ISlotContext> context) {
  m_Context = context;
  m_PlayerBetsService = context->Services().Get<PlayerBetsService>();
  m_PlayerBetsUnlockService = context->Services().Get<PlayerBetsUnlockService>();
  const auto games = context->Services().GetAll<IPackGame>();
  for (Column& column : m_Columns) {
    const auto game = std::ranges::find(games, column.PackGame, &IPackGame::GetPackGameName);
    if (game != games.end()) column.game = *game;
  }
  m_PlayerBetsService->Register(Ref<IBetChangedListener>(this));
  context->Services().Get<ISlot>()->RegisterSpinListener(*this);
  m_CloseButton->clicked.Connect(*this, &BetInfoPanelController::HidePanel);
  m_BetInfoPanelButton->clicked.Connect(*this, &BetInfoPanelController::OnBetInfoPanelClicked);
}

void BetInfoPanelController::DeInitialize() {
  m_Context->Services().Get<ISlot>()->UnRegisterSpinListener(*this);
  m_PlayerBetsService->UnRegister(Ref<IBetChangedListener>(this));
}

void BetInfoPanelController::OnShow(bool) {
  m_WasShown = true;
  RefreshBetInfoPanelButton();
  m_PlayerBetsUnlockService->BetUnlocked.Connect(*this, &BetInfoPanelController::OnBetUnlocked);
}

void BetInfoPanelController::OnHide(bool, bool) {
  m_PlayerBetsUnlockService->BetUnlocked.Disconnect(*this, &BetInfoPanelController::OnBetUnlocked);
}

bool BetInfoPanelController::IsAnyDroppableActive() const {
  return std::ranges::any_of(m_Columns, &Column::IsOn);
}

void BetInfoPanelController::RefreshBetInfoPanelButton() {
  m_BetInfoPanelButton->GetNode().SetActive(IsAnyDroppableActive());
  SetDropChance();
}

void BetInfoPanelController::SetDropChance() {
  const float delta = m_PlayerBetsService->GetCurrentBetDelta();
  for (const auto& text : m_DropChances) text->SetText(fmt::format("{:.2f}%", delta * 100));
  m_DropProgressbar->SetFillAmount(delta);
  for (const Column& column : m_Columns) {
    column.Packs->SetActive(column.IsOn());
    if (!column.IsOn()) continue;
    const PackChances chances =
        column.game->GetPerPackDropChances(delta, m_PlayerBetsService->GetCurrentBetIndex());
    for (PackWidget* pack : column.Packs->FindAllInChildren<PackWidget>()) {
      const auto found =
          std::ranges::find(chances, pack->GetPack(), &PackChances::value_type::first);
      pack->SetLocked(found == chances.end());
    }
  }
}

void BetInfoPanelController::ShowPanel(bool isNewBet, std::optional<float> seconds) {
  m_BetUnlockedPanel->SetActive(isNewBet);
  SetDropChance();
  m_NotificationPanelController->ShowPanel(
      0, NotificationPanelController::VisibleClickBehaviour::ExtendShowTime, {}, {}, seconds);
}

void BetInfoPanelController::OnBetInfoPanelClicked() { ShowPanel(false); }

void BetInfoPanelController::OnBetUnlocked(const BetUnlockEventHandlerData& data) {
  if (data.AutomaticMaxBet || !IsAnyDroppableActive()) return;
  m_SpinsToHide = kSpinsWithNewBet;
  ShowPanel(true, m_InfoPanelShowDuration);
}

void BetInfoPanelController::OnBetChanged(const CurrencyValue&, bool automaticMaxBet) {
  if (!m_WasShown || !IsAnyDroppableActive()) return;
  if (m_Context->Services().Get<ISlotView>()->IsVisible()) {
    ShowPanel(automaticMaxBet);
  } else {
    SetDropChance();
  }
}

void BetInfoPanelController::OnSpin(const ISlotRuntimeData&, std::int64_t) {
  if (m_SpinsToHide > 0 && --m_SpinsToHide == 0) HidePanel();
}

void BetInfoPanelController::ShowTutorialPanel(const std::vector<std::string_view>& packGames) {
  ShowPanel(false, kUntilHidden);
  for (const Column& column : m_Columns) {
    column.Packs->SetActive(std::ranges::find(packGames, column.PackGame) != packGames.end());
  }
}

void BetInfoPanelController::PlayPanelAudioAction() const {
  m_TutorialPanelShow.PlayOnMainController();
}

void BetInfoPanelController::HidePanel() { m_NotificationPanelController->HidePanel(); }

}  // namespace velmora
