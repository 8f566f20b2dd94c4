#pragma once

#include "engine/object/Signal.h"
#include "framework/app/Context.h"
#include "slots/outcome/SlotComponentSettings.h"
#include "slots/runtime/ISlot.h"

namespace velmora {

class WinMultiplierSequenceProviderSettings final : public SlotComponentSettings {
  ENGINE_TYPE(WinMultiplierSequenceProviderSettings)
 public:
  std::shared_ptr<ISlotComponent> CreateComponent(const SlotSettings& slotSettings) const override;

  std::vector<WinMultiplier> MultiplierSequence;  // the first step's first
};

// The multipliers of a ladder of wins, and the step that shows.
class WinMultiplierSequenceProvider final : public engine::Object,
                                            public virtual ISlotComponent,
                                            public IInitializeWithContext<IContext>,
                                            public ISlotSpinPreProcessor {
 public:
  explicit WinMultiplierSequenceProvider(const WinMultiplierSequenceProviderSettings& settings)
      : m_Settings(settings) {}

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void PreProcessSpin() override { m_PreviousIndex = m_CurrentIndex; }

  const std::vector<WinMultiplier>& Multipliers() const { return m_Settings.MultiplierSequence; }
  int PreviousIndex() const { return m_PreviousIndex; }
  int CurrentIndex() const { return m_CurrentIndex; }
  void SetCurrentMultiplierIndex(int index);

  // How many of the multipliers the player can reach.
  int UnlockedMultiplierItemsCount() const { return m_UnlockedCount; }
  void SetCurrentMaximalIndex(int count);
  engine::Signal<int> maxUnlockedIndexChanged;

  // ONE outside the sequence.
  WinMultiplier GetCurrentMultiplier() const { return MultiplierAt(m_CurrentIndex); }
  WinMultiplier GetPreviousMultiplier() const { return MultiplierAt(m_PreviousIndex); }
  WinMultiplier GetMaxMultiplier() const;

 private:
  WinMultiplier MultiplierAt(int index) const;

  const WinMultiplierSequenceProviderSettings& m_Settings;
  engine::Ref<ISlot> m_Slot;
  int m_PreviousIndex = -1;
  int m_CurrentIndex = -1;
  int m_UnlockedCount = 0;
};

}  // namespace velmora
