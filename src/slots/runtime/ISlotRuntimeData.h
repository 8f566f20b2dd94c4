#pragma once

#include <memory>

#include "slots/outcome/SlotWinType.h"
#include "slots/outcome/SpinResult.h"
#include "slots/runtime/WinData.h"

// What a running slot lets others know: its widgets, feature games, conditions and listeners.
namespace velmora {

class SlotSettings;

class ISpinData {
 public:
  virtual ~ISpinData() = default;
  virtual int SpinNumber() const = 0;  // from 1 in each visit
  virtual const CurrencyValue& Bet() const = 0;
  virtual bool IsWin() const = 0;
  // Hold it by this pointer: results that nobody holds are used again.
  virtual const std::shared_ptr<SpinResult>& Result() const = 0;
  virtual CurrencyValue Win() const = 0;
  virtual SlotWinType WinType() const = 0;
  // What a part of the result pays at the spin's bet.
  virtual CurrencyValue GetWin(WinMultiplier multiplier) const = 0;
};

class ISlotRuntimeData {
 public:
  virtual ~ISlotRuntimeData() = default;
  virtual const SlotSettings& GetSlotSettings() const = 0;
  // That of the free spins while there are any.
  virtual CurrencyValue CurrentBet() const = 0;
  // Null before the first spin.
  virtual const ISpinData* CurrentSpin() const = 0;
  virtual IWinData& Win() const = 0;
  virtual int FreeSpinCount() const = 0;
};

}  // namespace velmora
