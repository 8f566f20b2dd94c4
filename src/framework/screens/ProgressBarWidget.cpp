#include "framework/screens/ProgressBarWidget.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/ValueTween.h"
#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(ProgressBarWidget) {
  fields.Add("m_Type", m_Type);
  fields.Add("m_TargetImage", m_TargetImage);
  fields.Add("m_Sprites", m_Sprites);
  fields.Add("m_ImagesInRow", m_ImagesInRow);
  fields.Add("m_TargetTransform", m_TargetTransform);
  fields.Add("m_FillSizing", m_FillSizing);
  fields.Add("m_MinWidth", m_MinWidth);
  fields.Add("m_MaxWidth", m_MaxWidth);
  fields.Add("m_AutoWidth", m_AutoWidth);
  fields.Add("m_WidthController", m_WidthController);
  fields.Add("m_Difference", m_Difference);
  fields.Add("m_AutoHeight", m_AutoHeight);
  fields.Add("m_HeightReference", m_HeightReference);
  fields.Add("m_HeightSize", m_HeightSize);
  fields.Add("m_FillAmount", m_FillAmount);
  fields.Add("m_Steps", m_Steps);
  fields.Add("m_Train", m_Train);
  fields.Add("m_CircleRange", m_CircleRange);
}

ENGINE_OPERATION(ProgressBarWidget, AddFill);
ENGINE_OPERATION(ProgressBarWidget, RemoveFill);

void ProgressBarWidget::SetFillAmount(float amount) {
  amount = std::clamp(amount, 0.f, 1.f);
  if (std::exchange(m_FillAmount, amount) != amount) UpdateBarFill();
}

engine::Tween ProgressBarWidget::AnimateFill(float newFill, float duration) {
  return TweenValue(*this, m_FillAmount, newFill, {duration},
                    [this](float amount) { SetFillAmount(amount); });
}

// Halves go to the even neighbour.
int ProgressBarWidget::GetCurrentStep() const {
  return m_Steps < 2 ? 0 : int(std::nearbyint(m_FillAmount * float(m_Steps - 1)));
}

void ProgressBarWidget::SetCurrentStep(int step) {
  if (m_Steps >= 2) SetFillAmount(float(step) / float(m_Steps - 1));
}

void ProgressBarWidget::Move(int direction) {
  if (m_Steps >= 2) {
    SetCurrentStep(GetCurrentStep() + direction);
  } else {
    SetFillAmount(m_FillAmount + 0.1f * float(direction));
  }
}

float ProgressBarWidget::ShownAmount() const {
  return m_Steps < 2 ? m_FillAmount : float(GetCurrentStep()) / float(m_Steps - 1);
}

void ProgressBarWidget::TurnTrain(float part) {
  if (m_Train) m_Train->SetWorldRotation(engine::Quat::FromZ(m_CircleRange * part));
}

void ProgressBarWidget::OnStart() {
  if (!m_AutoHeight || !m_TargetTransform || !m_HeightReference) return;
  m_TargetTransform->SetHeight(m_HeightReference->GetSize().y * m_HeightSize / 100);
}

void ProgressBarWidget::UpdateBarFill() {
  if (m_AutoWidth && m_WidthController) {
    m_MaxWidth = m_WidthController->GetSize().x + m_Difference;
  }
  const float amount = ShownAmount();
  switch (m_Type) {
    case Type::Filled:
      if (!m_TargetImage) return;
      m_TargetImage->SetFillAmount(amount);
      TurnTrain(m_TargetImage->GetFill().reversed ? amount : -amount);
      return;
    case Type::Resize:
      if (!m_TargetTransform) return;
      m_TargetTransform->SetWidth(
          m_FillSizing == FillSizing::Fixed
              ? m_MinWidth + amount * (m_MaxWidth - m_MinWidth)
              : std::max(m_MinWidth, amount * m_TargetTransform->GetParent()->GetSize().x));
      TurnTrain(-amount);
      return;
    case Type::Sprites: {
      if (!m_TargetImage) return;
      const int index = int(std::nearbyint(amount * float(m_Sprites.size()))) - 1;
      m_TargetImage->SetOverrideSprite(index < 0 ? nullptr : m_Sprites[size_t(index)]);
      m_TargetImage->SetAlpha(index < 0 ? 0 : 1);
      return;
    }
    case Type::SpritesInRow:
      for (size_t i = 0; i < m_ImagesInRow.size(); ++i) {
        const bool isLit = amount * float(m_ImagesInRow.size()) >= float(i);
        if (m_ImagesInRow[i]) m_ImagesInRow[i]->SetEnabled(isLit);
      }
  }
}

}  // namespace velmora
