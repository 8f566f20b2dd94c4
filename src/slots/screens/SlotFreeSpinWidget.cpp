#include "slots/screens/SlotFreeSpinWidget.h"

#include "framework/services/Locator.h"
#include "slots/runtime/FeatureFreeSpinSource.h"
#include "slots/runtime/FeatureStartSpin.h"

namespace velmora {

ENGINE_DESCRIBE(SlotFreeSpinWidget) {
  fields.Add("SpinsRemaining", m_SpinsRemaining);
  fields.Add("ShowAnim", m_ShowAnim);
  fields.Add("HideAnim", m_HideAnim);
  fields.Add("HookForSlotAutomatically", m_HookForSlotAutomatically);
}

void SlotFreeSpinWidget::Initialize(engine::Ref<ISlotContext> context) {
  if (!m_HookForSlotAutomatically) return;
  m_Slot = context->Services().Get<ISlot>();
  m_Slot->RegisterFreeSpinSourceChangeListener(engine::Ref<IFreeSpinSourceChangeListener>(this));
}

void SlotFreeSpinWidget::DeInitialize() {
  if (!m_Slot) return;
  m_Slot->UnRegisterFreeSpinSourceChangeListener(engine::Ref<IFreeSpinSourceChangeListener>(this));
}

void SlotFreeSpinWidget::FreeSpinSourceChanged(engine::Ref<IFreeSpinSource> current) {
  // Feature games count theirs down themselves.
  const bool isFeature = dynamic_cast<FeatureFreeSpinSource*>(current.Get()) ||
                         dynamic_cast<FeatureStartSpin*>(current.Get());
  const bool active = current && current->IsActive() && !isFeature;
  // The slot also tells of each spin without free ones.
  if (!active && !m_IsShown) return;
  if (active && m_SpinsRemaining)
    m_SpinsRemaining->SetText(fmt::format("{}", current->SpinCount()));
  engine::Forget(SetActive(active, false));
}

engine::Task<> SlotFreeSpinWidget::SetActive(bool active, bool instant) {
  m_IsShown = active;
  if (const auto before = std::exchange(m_Animation, nullptr)) before->ForceComplete();
  if (active) GetNode().SetActive(true);
  if (!instant) {
    const auto animation = (active ? m_ShowAnim : m_HideAnim).Play();
    m_Animation = animation;
    co_await animation->WaitForComplete();
  }
  // Unless it was called back meanwhile.
  if (!active && !m_IsShown) GetNode().SetActive(false);
}

}  // namespace velmora
