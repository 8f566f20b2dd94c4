#pragma once

#include <memory>
#include <stdexcept>

#include "slots/runtime/IFreeSpinSource.h"
#include "slots/runtime/ISlotRuntimeData.h"

// What plugs into a running slot, and the slot as those see it.
namespace velmora {

class IState;
class WinTypeBase;

// Acts before the result of each spin is made.
class ISlotSpinPreProcessor {
 public:
  virtual ~ISlotSpinPreProcessor() = default;
  virtual void PreProcessSpin() = 0;
};

// Changes the result of each spin before anybody sees it; higher priorities come first.
class ISlotSpinPostProcessor {
 public:
  virtual ~ISlotSpinPostProcessor() = default;
  virtual int SpinPostprocessPriority() const = 0;
  virtual std::shared_ptr<SpinResult> PostProcessSpinResult(std::shared_ptr<SpinResult> result) = 0;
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

class IIsAsyncBusy {
 public:
  virtual ~IIsAsyncBusy() = default;
  virtual bool IsAsyncBusy() const = 0;
};

// What went wrong in a state of a slot.
class SlotException : public std::runtime_error {
 public:
  SlotException(const IState* state, const std::exception& error);
};

// The running slot. The results that it provides are its own, whoever makes those of its spins.
class ISlot : public virtual IIsAsyncBusy, public ISpinResultProvider {
 public:
  virtual const ISlotRuntimeData& Data() const = 0;

  // For its states. The slot then settles what the player is owed and goes back to idle.
  virtual void LogSlotException(SlotException error) = 0;
  // Decides the next spin, and adds what it wins to the win data.
  virtual void NewSpin() = 0;

  virtual void AddFreeSpinSource(engine::Ref<IFreeSpinSource> source) = 0;
  virtual void RegisterFreeSpinSourceChangeListener(
      engine::Ref<IFreeSpinSourceChangeListener> listener) = 0;
  virtual void UnRegisterFreeSpinSourceChangeListener(
      engine::Ref<IFreeSpinSourceChangeListener> listener) = 0;

  virtual void RegisterPreProcessor(engine::Ref<ISlotSpinPreProcessor> preProcessor) = 0;
  virtual void UnRegisterPreProcessor(engine::Ref<ISlotSpinPreProcessor> preProcessor) = 0;
  virtual void RegisterPostProcessor(engine::Ref<ISlotSpinPostProcessor> postProcessor) = 0;
  // It still sees the next result, so that it may leave while it works.
  virtual void UnRegisterPostProcessor(engine::Ref<ISlotSpinPostProcessor> postProcessor) = 0;
  virtual void RegisterSpinListener(engine::Ref<ISlotSpinListeners> listener) = 0;
  virtual void UnRegisterSpinListener(engine::Ref<ISlotSpinListeners> listener) = 0;

  // One provider at a time may take the slot's own place.
  virtual bool CanRegisterSpinResultProvider() const = 0;
  virtual void RegisterSpinResultProvider(engine::Ref<ISpinResultProvider> provider) = 0;
  virtual void UnRegisterSpinResultProvider(engine::Ref<ISpinResultProvider> provider) = 0;

  // A feature game has begun or ended.
  virtual void OnFeatureActive(bool active) = 0;
};

}  // namespace velmora
