/*
 * Holds what a visit knows: the bet, the latest spin, the wins and the sources of free spins.
 * SimpleSlot writes the bet and the spin here, and other code reads them through the
 * ISlotRuntimeData interface. A spin is replaced as a whole by the next one and is not altered.
 */
#pragma once

#include <vector>

#include "framework/scenes/SceneContext.h"
#include "slots/runtime/IFreeSpinSource.h"
#include "slots/runtime/ISlotRuntimeData.h"

namespace velmora {

// What the services of a slot's scene are initialised with.
class ISlotContext : public virtual IContext, public virtual ISlotRuntimeData {};

class SpinData final : public ISpinData {
 public:
  // Takes its own copy of the bet, so a bet changed later leaves the win of this spin as it was.
  SpinData(int spinNumber, CurrencyValue bet, std::shared_ptr<SpinResult> result,
           SlotWinType winType)
      : m_SpinNumber(spinNumber),
        m_Bet(std::move(bet)),
        m_Result(std::move(result)),
        m_WinType(winType) {}

  int SpinNumber() const override { return m_SpinNumber; }
  const CurrencyValue& Bet() const override { return m_Bet; }
  bool IsWin() const override;
  const std::shared_ptr<SpinResult>& Result() const override { return m_Result; }
  // The multiplier applies to the bet: 200 at 2.5 wins 500 while the modificator is ONE.
  CurrencyValue Win() const override { return GetWin(m_Result->winMultiplier); }
  SlotWinType WinType() const override { return m_WinType; }
  CurrencyValue GetWin(WinMultiplier multiplier) const override;

 private:
  int m_SpinNumber;
  CurrencyValue m_Bet;
  std::shared_ptr<SpinResult> m_Result;
  WinMultiplier m_Modificator = WinMultiplier::ONE;
  SlotWinType m_WinType;
};

// The scope of a slot's scene, with the data of the visit.
class SimpleSlotContext final : public SceneContext, public ISlotContext {
 public:
  SimpleSlotContext(engine::Ref<IContext> appContext, const SlotSettings& slotSettings)
      : SceneContext(std::move(appContext)), m_SlotSettings(slotSettings) {}

  const SlotSettings& GetSlotSettings() const override { return m_SlotSettings; }
  CurrencyValue CurrentBet() const override;
  const ISpinData* CurrentSpin() const override { return m_CurrentSpin.get(); }
  IWinData& Win() const override { return m_WinData; }
  int FreeSpinCount() const override;

  void SetCurrentBet(CurrencyValue bet);
  void SetCurrentSpin(std::shared_ptr<const SpinData> spin) { m_CurrentSpin = std::move(spin); }

  // The last is the one that the next spin is taken from.
  std::vector<engine::Ref<IFreeSpinSource>> freeSpinSources;

 private:
  // Held by reference, so the settings must outlive the context.
  const SlotSettings& m_SlotSettings;
  CurrencyValue m_CurrentBet;
  // Null until the first spin, which NewSpin then gives the number 1.
  std::shared_ptr<const SpinData> m_CurrentSpin;
  // Mutable because Win() is const but hands out a reference for writing.
  mutable WinData m_WinData;
};

}  // namespace velmora
