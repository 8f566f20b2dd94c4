#include "slots/features/FeatureGameSpinsWidget.h"

#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(FeatureGameSpinsWidget) {
  fields.Add("SpinsRemaining", m_SpinsRemaining);
  fields.Add("LastSpin", m_LastSpin);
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
  const int count = spins.SpinCount();
  if (count > 0) GetNode().SetActive(true);
  m_SpinsRemaining->SetText(std::to_string(count));
  if (!m_LastSpin) return;
  m_LastSpin->SetActive(count == 0);
  m_SpinsRemaining->GetNode().SetActive(count > 0);
}

}  // namespace velmora
