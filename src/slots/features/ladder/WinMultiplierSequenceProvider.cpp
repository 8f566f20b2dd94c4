#include "slots/features/ladder/WinMultiplierSequenceProvider.h"

#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(WinMultiplierSequenceProviderSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("MultiplierSequence", MultiplierSequence);
}

std::shared_ptr<ISlotComponent> WinMultiplierSequenceProviderSettings::CreateComponent(
    const SlotSettings&) const {
  if (MultiplierSequence.empty()) Refuse("MultiplierSequence", "is empty");
  if (!std::ranges::all_of(MultiplierSequence, &WinMultiplier::IsWin)) {
    Refuse("MultiplierSequence", "must be above 0");
  }
  return engine::Make<WinMultiplierSequenceProvider>(*this);
}

void WinMultiplierSequenceProvider::Initialize(engine::Ref<IContext> context) {
  m_Slot = context->Services().Get<ISlot>();
  m_Slot->RegisterPreProcessor(*this);
}

void WinMultiplierSequenceProvider::DeInitialize() {
  if (m_Slot) m_Slot->UnRegisterPreProcessor(*this);
}

void WinMultiplierSequenceProvider::SetCurrentMultiplierIndex(int index) {
  if (index != m_CurrentIndex) m_PreviousIndex = std::exchange(m_CurrentIndex, index);
}

void WinMultiplierSequenceProvider::SetCurrentMaximalIndex(int count) {
  m_UnlockedCount = count;
  maxUnlockedIndexChanged.Emit(count);
}

WinMultiplier WinMultiplierSequenceProvider::GetMaxMultiplier() const {
  return MultiplierAt(std::max(0, std::min<int>(m_UnlockedCount, std::ssize(Multipliers())) - 1));
}

WinMultiplier WinMultiplierSequenceProvider::MultiplierAt(int index) const {
  const bool isInside = index >= 0 && index < std::ssize(Multipliers());
  return isInside ? Multipliers()[index] : WinMultiplier::ONE;
}

}  // namespace velmora
