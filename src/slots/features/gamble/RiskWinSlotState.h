#pragma once

#include "economy/CurrencyInventoryService.h"
#include "framework/random/WeightedSelectorSetup.h"
#include "slots/features/gamble/RedBlackRiskGame.h"
#include "slots/runtime/states/SlotState.h"

namespace velmora {

using RiskGameSelectorSetup = WeightedSelectorSetup<RiskType, RiskGameContext>;

// The gamble. The stake is the spin's win, which was paid before: it stays in the balance until a
// wrong pick takes it out. What right picks bring on top waits in the win data, so that it is paid
// however the gamble ends.
class RiskWinSlotState final : public SlotState, public IRedBlackRiskGameHandler {
 public:
  RiskWinSlotState(ISlot& slot, const RiskGameSelectorSetup& selector)
      : SlotState(slot), m_RiskContextSelector(selector.GetSelector()) {}

  void Initialize(engine::Ref<ISlotContext> context) override;

  bool Claim() const { return m_Claim; }
  bool Lose() const { return m_Lose; }

  void OnRed() override { Pick(RiskType::Red); }
  void OnBlack() override { Pick(RiskType::Black); }
  void OnClaim() override;

 private:
  void Enter() override;
  void Exit() override;
  engine::Task<> Play();
  void Pick(RiskType colour);
  void LoseStake();
  void RefreshWin();

  bool m_Claim = false;
  bool m_Lose = false;
  bool m_IsOpen = false;  // picks count
  CurrencyValue m_Bet;
  std::unique_ptr<IRandomContextSelector<RiskType, RiskGameContext>> m_RiskContextSelector;
  RiskGameContext m_RiskGameContext;
  engine::Ref<IRedBlackRiskGameView> m_View;
  engine::Ref<CurrencyInventoryService> m_CurrencyService;
};

}  // namespace velmora
