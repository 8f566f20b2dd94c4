#include "services/screens/QeltToggleWidget.h"

#include "engine/canvas/Button.h"
#include "engine/motion/ValueTween.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(QeltToggleWidget) {
  fields.Add("m_IsOn", m_IsOn);
  fields.Add("m_Easing", m_Easing);
  fields.Add("m_Duration", m_Duration);
  fields.Add("m_OnSound", m_OnSound);
  fields.Add("m_OffSound", m_OffSound);
}

void QeltToggleWidget::Initialize(engine::Ref<IContext>) {
  m_Handle = GetNode().FindChild("Track/Handle");
  m_OffStateImage = GetNode().FindChild("Off")->Find<engine::Graphic>();
  GetNode().Find<engine::Button>()->clicked.Connect(*this, &QeltToggleWidget::ToggleClick);
  Place(m_IsOn);
}

void QeltToggleWidget::ToggleClick() {
  Toggle(true);
  // Afterwards: it may have switched the sounds.
  (m_IsOn ? m_OnSound : m_OffSound).PlayOnMainController();
}

void QeltToggleWidget::SetState(bool isOn, bool animate) {
  m_IsOn = isOn;
  m_Tween.Complete();
  if (animate) {
    m_Tween = TweenValue(*this, m_Position, float(isOn), {m_Duration, m_Easing},
                         [this](float position) { Place(position); });
  } else {
    Place(isOn);
  }
  OnStateChanged.Emit(isOn);
}

void QeltToggleWidget::Place(float position) {
  m_Position = position;
  m_Handle->SetAnchors({position, 0.5f});
  m_Handle->SetPivot({position, 0.5f});
  m_OffStateImage->SetAlpha(1 - position);
}

void QeltToggleWidget::OnHide(bool stayOnStack, bool) {
  if (!stayOnStack) m_Tween.Complete();
}

}  // namespace velmora
