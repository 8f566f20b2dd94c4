#include "slots/features/FeatureGameSpinsWidget.h"

#include "engine/scene/Node.h"
#include "engine/task/Waits.h"

namespace velmora {

ENGINE_DESCRIBE(FeatureGameSpinsWidget) {
  fields.Add("SpinsRemaining", m_SpinsRemaining);
  fields.Add("LastSpin", m_LastSpin);
  fields.Add("MoreDelay", m_MoreDelay);
  fields.Add("More", m_More.GetStoredCalls());
}

void FeatureGameSpinsWidget::SetContext(FeatureGameContext& context) {
  context.OnFeatureGameActivation.Connect(*this, &FeatureGameSpinsWidget::OnGameActive);
}

void FeatureGameSpinsWidget::OnGameActive(bool active, FeatureGameContext& context) {
  const auto* ride = dynamic_cast<const IFreeSpinFeatureGame*>(&context);
  if (!active) {
    GetNode().SetActive(false);
  } else if (ride) {
    ride->FreeSpins()->OnSpinCountChanged.Connect(*this, &FeatureGameSpinsWidget::OnSpinsChanged);
  }
}

void FeatureGameSpinsWidget::OnSpinsChanged(FreeSpinSource& spins) {
  const int before = std::exchange(m_Count, spins.SpinCount());
  if (m_Count > before && GetNode().IsActive()) {
    engine::Forget(ShowMore(m_Count));
  } else {
    if (m_Count > 0) GetNode().SetActive(true);
    Show(m_Count);
  }
}

engine::Task<> FeatureGameSpinsWidget::ShowMore(int count) {
  co_await engine::Delay(m_MoreDelay);
  if (IsDestroyed() || count != m_Count) co_return;  // the next spin has begun
  Show(count);
  m_More.Emit();
}

void FeatureGameSpinsWidget::Show(int count) {
  m_SpinsRemaining->SetText(std::to_string(count));
  if (!m_LastSpin) return;
  m_LastSpin->SetActive(count == 0);
  m_SpinsRemaining->GetNode().SetActive(count > 0);
}

}  // namespace velmora
