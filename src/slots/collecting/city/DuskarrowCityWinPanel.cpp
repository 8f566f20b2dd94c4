/*
 * Shows the coins won and their multipliers, either at once through Refresh or step by step
 * through AnimateWinAmount. After a pick the panel waits, lets a winning multiplier leap from the
 * house to its resting place, and then changes the total and the amount.
 */
#include "slots/collecting/city/DuskarrowCityWinPanel.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/task/Waits.h"

namespace velmora {

using engine::Task;

namespace {

constexpr float kCountSeconds = 0.4f;
constexpr float kLeapScale = 5;

}  // namespace

ENGINE_DESCRIBE(DuskarrowCityWinPanel) {
  fields.Add("WinText", m_WinText);
  fields.Add("TotalMultiplierText", m_TotalMultiplierText);
  fields.Add("CurrentMultiplierText", m_CurrentMultiplierText);
  fields.Add("WinAmountWinAnimation", m_WinAmountWinAnimation);
  fields.Add("WinAmountLoseAnimation", m_WinAmountLoseAnimation);
  fields.Add("WinAmountPanelAnimDelay", m_WinAmountPanelAnimDelay);
  fields.Add("LoseAmountPanelAnimDelay", m_LoseAmountPanelAnimDelay);
}

void DuskarrowCityWinPanel::ShowMultiplier(engine::Label& text, WinMultiplier multiplier) const {
  text.SetText("×" + multiplier.ToText("0.##"));
}

// Also puts the current multiplier back at its anchors and normal size, which matters if a leap
// ended halfway and left it large or over a house.
void DuskarrowCityWinPanel::Refresh(const MultiRiskCollectingGameContext& game) {
  m_WinText->SetAmount(game.TotalWin());
  ShowMultiplier(*m_TotalMultiplierText, game.TotalWinMultiplier());
  ShowMultiplier(*m_CurrentMultiplierText, game.CurrentWinMultiplier());
  m_CurrentMultiplierText->GetNode().SetAnchoredPosition({});
  m_CurrentMultiplierText->GetNode().SetScale(1);
}

Task<> DuskarrowCityWinPanel::AnimateWinAmount(engine::Ref<MultiRiskCollectingGameContext> game,
                                               engine::Ref<engine::Node> house,
                                               engine::CancellationToken life) {
  // Read once before the first wait, so the delay, the leap and the closing animation follow the
  // same outcome.
  const bool isWin = game->IsCurrentWheelLevelWin();
  co_await engine::Delay(isWin ? m_WinAmountPanelAnimDelay : m_LoseAmountPanelAnimDelay, life);
  ShowMultiplier(*m_CurrentMultiplierText, game->CurrentWinMultiplier());
  // The total and the amount wait for the leap to land, so they seem to change from its strike. A
  // loss has no leap and goes straight on.
  if (isWin) co_await engine::WaitFor(PlayLeap(house), life);
  ShowMultiplier(*m_TotalMultiplierText, game->TotalWinMultiplier());
  m_WinText->SetAmountAnimate(game->TotalWin(), kCountSeconds);
  co_await (isWin ? m_WinAmountWinAnimation : m_WinAmountLoseAnimation).PlayTask();
}

Task<> DuskarrowCityWinPanel::PlayLeap(engine::Ref<engine::Node> house) {
  engine::Node& text = m_CurrentMultiplierText->GetNode();
  text.SetWorldPosition(house->GetWorldPosition());
  engine::Sequence leap(*this);
  // Grows for 0.25 seconds, holds for 0.15, then flies home and shrinks together in 0.3: 0.7 in
  // all.
  leap.Chain(TweenScale(text, kLeapScale, {0.25f, engine::Ease::OutBack}))
      .Wait(0.15f)
      .Chain(TweenAnchoredPosition(text, {}, {0.3f, engine::Ease::InQuad}))
      .Group(TweenScale(text, 1, {0.3f, engine::Ease::InQuad}));
  return leap;
}

}  // namespace velmora
