#pragma once

#include "slots/runtime/ISlotRuntimeData.h"

namespace velmora {

enum class SpinHandleState { Ready = 0, InProgress = 1, Skip = 2, Claim = 3 };

struct SpinHandleData {
  SpinHandleState state = SpinHandleState::Ready;
  int freeSpins = 0;
  bool autoSpin = false;
  bool disabled = false;

  static SpinHandleData Create(SpinHandleState state, const ISlotRuntimeData& slotData,
                               bool disabled) {
    return {.state = state, .freeSpins = slotData.FreeSpinCount(), .disabled = disabled};
  }
};

// The spin button as the slot sees it. Taps on it come as messages: see SlotChannelChannelId.
class ISpinHandle {
 public:
  virtual ~ISpinHandle() = default;
  virtual bool AutoSpin() const = 0;
  virtual bool NextSpinAuto() const = 0;  // the next spin starts by itself as soon as it can
  virtual bool AutoSpinLocked() const = 0;

  virtual void SetSpinHandle(const SpinHandleData& data) = 0;
  virtual void OnSpin() = 0;  // a spin has started
  virtual void SetNextSpinAuto(bool nextSpinAuto) = 0;
  virtual void SetAutoSpin(bool autoSpin) = 0;  // can't be switched on while it is locked
  virtual void LockAutoSpin(bool locked) = 0;
};

}  // namespace velmora
