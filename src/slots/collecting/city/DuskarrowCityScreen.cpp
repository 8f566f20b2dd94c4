#include "slots/collecting/city/DuskarrowCityScreen.h"

#include "engine/task/Waits.h"
#include "framework/services/Locator.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using engine::CancellationToken;
using engine::Task;

namespace {

constexpr float kFadeSeconds = 0.15f;
constexpr float kLastLookSeconds = 0.5f;
const std::string kDebugGroup = "Grisel\nGame";

}  // namespace

ENGINE_DESCRIBE(DuskarrowCityScreen) {
  MultiRiskCollectingGameScreen::DescribeTo(fields);
  fields.Add("City", m_City);
  fields.Add("WinPanel", m_WinPanel);
  fields.Add("ClaimButton", m_ClaimButton);
  fields.Add("RiskButton", m_RiskButton);
  fields.Add("ClaimText", m_ClaimText);
  fields.Add("RiskWinText", m_RiskWinText);
  fields.Add("RiskLossText", m_RiskLossText);
  fields.Add("Rules", m_Rules);
  fields.Add("OpensText", m_OpensText);
  fields.Add("TakenBackText", m_TakenBackText);
  fields.Add("IntroZoomDelaySecs", m_IntroZoomDelaySecs);
}
ENGINE_OPERATION(DuskarrowCityScreen, OnClaimButtonClicked);
ENGINE_OPERATION(DuskarrowCityScreen, OnRiskButtonClicked);

void DuskarrowCityScreen::Initialize(engine::Ref<IContext> context) {
  MultiRiskCollectingGameScreen::Initialize(context);
  m_AnalyticsService = context->Services().Get<AnalyticsService>();
  m_SlotAnimations = context->Services().Get<CylinderBaseSlotAnimationsProvider>();
}

Task<> DuskarrowCityScreen::OnSetupBeforeShow(engine::Ref<MultiRiskCollectingGameContext> game) {
  co_await MultiRiskCollectingGameScreen::OnSetupBeforeShow(game);
  if (!Fits(game->Settings)) {
    throw std::runtime_error("Multiplier count is not equal to building count");
  }
  SetRiskAndClaimActive(false);
  m_City->Setup(game);
  m_WinPanel->Refresh(*game);
  GetCanvasGroup()->SetAlpha(0);
}

Task<> DuskarrowCityScreen::OnFadeIn() {
  Forget(PlayIntroAnimation());
  return MultiRiskCollectingGameScreen::OnFadeIn();
}

Task<> DuskarrowCityScreen::PlayIntroAnimation() {
  const CancellationToken life = Life();
  co_await engine::Delay(m_IntroZoomDelaySecs, life);
  TweenAlpha(*GetCanvasGroup(), 1, {.duration = kFadeSeconds});
  co_await Try(m_City->PlayIntro(life));
  SetRiskAndClaimActive(true);
}

void DuskarrowCityScreen::SetRiskAndClaimActive(bool active) {
  m_ClaimButton->GetNode().SetActive(active);
  m_RiskButton->GetNode().SetActive(active);
  m_Rules->SetActive(active && Game().CurrentTierIndex() < 0);
  if (!active) return;
  const CurrencyValue win = Game().TotalWin();
  m_ClaimText->SetAmount(win);
  m_RiskLossText->SetAmount(win);
  m_RiskWinText->SetAmount(win * Game().GetMaxWinMultiplierForTier(Game().CurrentTierIndex() + 1));
}

void DuskarrowCityScreen::OnClaimButtonClicked() {
  if (!HasChoice()) return;
  SetRiskAndClaimActive(false);
  if (Game().CurrentTierIndex() < 0) {
    SendAnalyticsEvent(-1, DuskarrowCityAnalyticsEndState::Win, WinMultiplier::ONE);
  }
  ShowWin();
}

void DuskarrowCityScreen::OnRiskButtonClicked() {
  if (HasChoice()) Forget(TakeRisk());
}

Task<> DuskarrowCityScreen::TakeRisk() {
  SetRiskAndClaimActive(false);
  co_await Risk();
  if (!IsGameOver()) SetRiskAndClaimActive(true);
}

void DuskarrowCityScreen::OnRiskAnalyticsEventFired() {
  const bool isWin = Game().IsCurrentWheelLevelWin();
  SendAnalyticsEvent(
      Game().CurrentTierIndex(),
      isWin ? DuskarrowCityAnalyticsEndState::Win : DuskarrowCityAnalyticsEndState::Lose,
      Game().CurrentWinMultiplier());
}

Task<> DuskarrowCityScreen::ShowMultiplierAnimation() {
  const CancellationToken life = Life();
  co_await m_City->Sweep(Pace(), life);
  ChooseWordsOfLoss();
  const Task<> amount = m_WinPanel->AnimateWinAmount(Game(), m_City->DrawnHouse(), life);
  co_await m_City->Strike(life);
  co_await amount;
  co_await m_City->AnimAllHouseChanges(life);
  if (IsGameOver()) co_await engine::Delay(kLastLookSeconds, life);
}

float DuskarrowCityScreen::Pace() const {
  if (!m_SlotAnimations) return 1;
  return m_SlotAnimations->GetAnimationContext(SlotAnimationPhase::Evaluation).Pace();
}

void DuskarrowCityScreen::ChooseWordsOfLoss() {
  const auto action = Game().CurrentItemLevel()->CollectAction;
  m_OpensText->SetActive(action == CollectingItemLevelCollectAction::TryLevelUpSelf);
  m_TakenBackText->SetActive(m_City->IsTakenBack());
}

void DuskarrowCityScreen::Refresh() {
  m_WinPanel->Refresh(Game());
  if (!IsGameOver()) m_City->Refresh();
}

void DuskarrowCityScreen::SendAnalyticsEvent(int tier, DuskarrowCityAnalyticsEndState endState,
                                             WinMultiplier multiplier) {
  const SlotGameAnalyticsSettings& level = Game().Settings.AnalyticsSettings;
  Messages().Publish(
      SlotChannelChannelId::Analytics::ON_DUSKARROW_CITY_UPDATED,
      DuskarrowCityAnalyticsContext{{level.Id, level.GameType, m_AnalyticsService->GetUidContext()},
                                    tier,
                                    endState,
                                    multiplier});
}

void DuskarrowCityScreen::RegisterDebugCommands(IDebugService& debugService) {
  for (int house = 0; house < 7; ++house) {
    debugService.RegisterGenericKey(kDebugGroup, fmt::format("House {}", house + 1),
                                    [this, house] { DebugPickHouse(house); });
  }
  debugService.RegisterGenericKey(kDebugGroup, "Unlock All", [this] { DebugUnlockAll(); });
  debugService.RegisterGenericKey(kDebugGroup, "Lock All", [this] { DebugLockAll(); });
}

void DuskarrowCityScreen::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

void DuskarrowCityScreen::DebugPickHouse(int house) {
  if (!HasChoice()) return;
  Game().DebugSetCurrentWinIndice(house);
  Forget(TakeRisk());
}

void DuskarrowCityScreen::DebugUnlockAll() {
  Game().DebugUnlockHighestTiers();
  Forget(m_City->AnimAllHouseChanges(Life()));
}

void DuskarrowCityScreen::DebugLockAll() {
  Game().Data->ClearAllCollectedItemCounts();
  Forget(m_City->AnimAllHouseChanges(Life()));
}

}  // namespace velmora
