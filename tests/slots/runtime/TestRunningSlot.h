#pragma once

#include <gmock/gmock.h>

#include "framework/random/ListExtensions.h"
#include "slots/runtime/ISlot.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// A slot as its components see it, without reels and states.
class TestRunningSlot final : public engine::Object, public ISlot, public ISlotRuntimeData {
 public:
  const ISlotRuntimeData& Data() const override { return *this; }
  const SlotSettings& GetSlotSettings() const override { return *settings; }
  CurrencyValue CurrentBet() const override { return bet; }
  const ISpinData* CurrentSpin() const override {
    if (!result) return nullptr;
    if (!m_Spin || m_Spin->Result() != result) {
      m_Spin = std::make_unique<SpinData>(1, bet, result, SlotWinType::NoWin);
    }
    return m_Spin.get();
  }
  IWinData& Win() const override { return m_Win; }
  int FreeSpinCount() const override { return freeSpins ? freeSpins->SpinCount() : 0; }
  bool IsAsyncBusy() const override { return false; }
  void LogSlotException(SlotException error) override { throw error; }
  void NewSpin() override {}
  std::shared_ptr<SpinResult> GetSpinResult() override { return result; }
  bool CanActivate(const WinTypeBase&) const override { return false; }
  void Activate(const WinTypeBase&) override {}
  void OnFeatureActive(bool) override {}

  void AddFreeSpinSource(engine::Ref<IFreeSpinSource> source) override { freeSpins = source; }
  void RegisterFreeSpinSourceChangeListener(engine::Ref<IFreeSpinSourceChangeListener>) override {}
  void UnRegisterFreeSpinSourceChangeListener(engine::Ref<IFreeSpinSourceChangeListener>) override {
  }
  void RegisterPostProcessor(engine::Ref<ISlotSpinPostProcessor>) override {}
  void UnRegisterPostProcessor(engine::Ref<ISlotSpinPostProcessor>) override {}
  void RegisterPreProcessor(engine::Ref<ISlotSpinPreProcessor> preProcessor) override {
    preProcessors.push_back(preProcessor);
  }
  void UnRegisterPreProcessor(engine::Ref<ISlotSpinPreProcessor> preProcessor) override {
    std::erase(preProcessors, preProcessor);
  }
  void RegisterSpinListener(engine::Ref<ISlotSpinListeners> listener) override {
    listeners.push_back(listener);
  }
  void UnRegisterSpinListener(engine::Ref<ISlotSpinListeners> listener) override {
    std::erase(listeners, listener);
  }
  bool CanRegisterSpinResultProvider() const override { return !provider; }
  void RegisterSpinResultProvider(engine::Ref<ISpinResultProvider> newProvider) override {
    if (!provider) provider = newProvider;
  }
  void UnRegisterSpinResultProvider(engine::Ref<ISpinResultProvider> oldProvider) override {
    if (provider == oldProvider) provider = nullptr;
  }

  SlotSettings* settings = nullptr;
  CurrencyValue bet{{}, 100};
  std::shared_ptr<SpinResult> result;
  engine::Ref<IFreeSpinSource> freeSpins;
  engine::Ref<ISpinResultProvider> provider;
  std::vector<engine::Ref<ISlotSpinPreProcessor>> preProcessors;
  std::vector<engine::Ref<ISlotSpinListeners>> listeners;

 private:
  mutable std::unique_ptr<SpinData> m_Spin;
  mutable WinData m_Win;
};

}  // namespace velmora
