#pragma once

#include "slots/features/wheel/WheelFeatureGameSettings.h"
#include "slots/runtime/FeatureGameContext.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// The turns of a wheel: how many are left, and what they have won.
class WheelFeatureGameContext final : public FeatureGameContext {
 public:
  WheelFeatureGameContext(const WheelFeatureGameSettings& settings,
                          std::optional<std::int32_t> seed);

  const WheelFeatureGameSettings& Settings;
  const FeatureGameSettings& FeatureSettings() const override { return Settings; }

  // For the spin that is being made: the game begins when its result stands.
  void StartFeatureGame(int spinCount, engine::Ref<ISlotContext> slotContext);
  bool IsDrawn() const { return m_IsDrawn; }

  int CurrentSpinCount() const { return m_CurrentSpinCount; }  // turns that have ended
  int RemainingSpinCount() const { return m_RemainingSpinCount; }
  const CurrencyValue& CurrentBet() const { return m_SlotContext->CurrentSpin()->Bet(); }
  // With the spin that brought the game.
  CurrencyValue CurrentWinIncludingStartPrototype() const;
  WinMultiplier TotalWinMultiplierIncludingStartPrototype() const;

  // A turn: it stops on the slice that was decided, or on one that is drawn now.
  int GetCurrentWheelSpinIndex();
  const WheelItemConfig& GetWheelSpinItem(int index) const { return Settings.WheelItems[index]; }
  void SpinStarted();
  void SpinFinished(const WheelItemConfig& item);
  // Whatever the player has not seen turn.
  void FinishAllSpins();

  void OnSpin(const ISpinData& spin) override;
  CurrencyValue ComingWin(const CurrencyValue& bet) const override;
  void DropRest() override;

 private:
  // In the last turn one misses it.
  bool HasSoloNow() const override { return m_RemainingSpinCount > 0; }
  int DrawSlice();
  int OpenSpinCount() const { return m_RemainingSpinCount + (m_IsTurning ? 1 : 0); }

  DynamicRandomSelector<int> m_WheelItemSelector;
  engine::Ref<ISlotContext> m_SlotContext;
  bool m_IsDrawn = false;                     // by the spin that is being made
  std::vector<int> m_FeatureRideSpinIndexes;  // the slices that are decided, turn by turn
  int m_ExtraSpinItemCount = 0;               // among them
  int m_CurrentSpinCount = 0;
  int m_RemainingSpinCount = 0;
  bool m_IsTurning = false;
  WinMultiplier m_FeatureStartWinMultiplier;
  WinMultiplier m_CurrentTotalWinMultiplier;
};

}  // namespace velmora
