#include "slots/screens/SlotSpeedWidget.h"

#include <algorithm>

#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(SlotSpeedWidget) {
  fields.Add("Speeds", m_Speeds);
  fields.Add("SpeedValue", m_SpeedValue);
}

void SlotSpeedWidget::Initialize(engine::Ref<IContext> context) {
  m_SlotData = context->UserData().Get<SlotUserData>();
  m_AnimationsProvider = context->Services().Get<ISlotAnimationsProvider>();
  m_Button = GetNode().Find<engine::Button>();
  m_Button->clicked.Connect(*this, &SlotSpeedWidget::OnClick);
}

void SlotSpeedWidget::OnShow(bool) { SetSpeed(m_SlotData->SpeedIndex()); }

void SlotSpeedWidget::OnClick() {
  const int next = m_SlotData->SpeedIndex() + 1;
  SetSpeed(next < std::ssize(m_Speeds) ? next : 0);
}

void SlotSpeedWidget::SetSpeed(int index) {
  index = std::clamp(index, 0, static_cast<int>(m_Speeds.size()) - 1);
  m_SpeedValue->SetText(fmt::format("{}x", m_Speeds[index]));
  if (index != m_SlotData->SpeedIndex()) m_SlotData->SetSpeedIndex(index);
  m_AnimationsProvider->SetSpeed(m_Speeds[index]);
}

}  // namespace velmora
