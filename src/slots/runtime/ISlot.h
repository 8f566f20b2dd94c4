#pragma once

#include <memory>

#include "slots/runtime/ISlotRuntimeData.h"

// What plugs into a running slot, and the slot as those see it.
namespace velmora {

class WinTypeBase;

// Acts before the result of each spin is made.
class ISlotSpinPreProcessor {
 public:
  virtual ~ISlotSpinPreProcessor() = default;
  virtual void PreProcessSpin() = 0;
};

// Makes spin results: the slot itself, or a feature game in its place.
class ISpinResultProvider {
 public:
  virtual ~ISpinResultProvider() = default;
  virtual std::shared_ptr<SpinResult> GetSpinResult() = 0;
  // Whether it could deliver this outcome on the coming spin; Activate makes it do so.
  virtual bool CanActivate(const WinTypeBase& winType) const = 0;
  virtual void Activate(const WinTypeBase& winType) = 0;
};

// Told of each spin when its result stands.
class ISlotSpinListeners {
 public:
  virtual ~ISlotSpinListeners() = default;
  virtual void OnSpin(const ISlotRuntimeData& slotData, std::int64_t maxUnlockedBet) = 0;
};

// Spins that cost nothing. The slot plays them before it takes a bet again.
class IFreeSpinSource {
 public:
  virtual ~IFreeSpinSource() = default;
  virtual int SpinCount() const = 0;
  virtual int TotalSpinCount() const = 0;
  virtual CurrencyValue BetValue() const = 0;
  virtual bool IsActive() const = 0;
  virtual void Consume() = 0;
  // The slot has dropped it.
  virtual void Dispose() = 0;
};

class ISlot {
 public:
  virtual ~ISlot() = default;
  virtual const ISlotRuntimeData& Data() const = 0;

  virtual void AddFreeSpinSource(engine::Ref<IFreeSpinSource> source) = 0;

  virtual void RegisterPreProcessor(engine::Ref<ISlotSpinPreProcessor> preProcessor) = 0;
  virtual void UnRegisterPreProcessor(engine::Ref<ISlotSpinPreProcessor> preProcessor) = 0;
  virtual void RegisterSpinListener(engine::Ref<ISlotSpinListeners> listener) = 0;
  virtual void UnRegisterSpinListener(engine::Ref<ISlotSpinListeners> listener) = 0;

  // One provider at a time may take the slot's own place.
  virtual bool CanRegisterSpinResultProvider() const = 0;
  virtual void RegisterSpinResultProvider(engine::Ref<ISpinResultProvider> provider) = 0;
  virtual void UnRegisterSpinResultProvider(engine::Ref<ISpinResultProvider> provider) = 0;
};

}  // namespace velmora
