#pragma once

#include "economy/CurrencyWidget.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "slots/collecting/MultiRiskCollectingGameContext.h"

namespace velmora {

// What the coins of the glass have become so far, and by which multipliers.
class DuskarrowCityWinPanel final : public engine::Component {
  ENGINE_TYPE(DuskarrowCityWinPanel)
 public:
  void Refresh(const MultiRiskCollectingGameContext& game);
  // After a pick, as soon as the player has seen it. The multiplier that a house has won leaps out
  // of it and strikes the amount.
  engine::Task<> AnimateWinAmount(engine::Ref<MultiRiskCollectingGameContext> game,
                                  engine::Ref<engine::Node> house, engine::CancellationToken life);

 private:
  engine::Task<> PlayLeap(engine::Ref<engine::Node> house);
  void ShowMultiplier(engine::Label& text, WinMultiplier multiplier) const;

  engine::Ref<CurrencyWidget> m_WinText;
  engine::Ref<engine::Label> m_TotalMultiplierText;
  engine::Ref<engine::Label> m_CurrentMultiplierText;  // of the last pick; rests at its anchors
  SimpleFullAnimationSetup m_WinAmountWinAnimation;
  SimpleFullAnimationSetup m_WinAmountLoseAnimation;
  float m_WinAmountPanelAnimDelay = 1.5f;
  float m_LoseAmountPanelAnimDelay = 1.5f;
};

}  // namespace velmora
