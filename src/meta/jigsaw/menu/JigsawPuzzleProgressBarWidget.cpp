#include "meta/jigsaw/menu/JigsawPuzzleProgressBarWidget.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleProgressBarWidget) {
  fields.Add("ProgressBarWidget", m_ProgressBarWidget);
  fields.Add("TextValue", m_TextValue);
}

void JigsawPuzzleProgressBarWidget::SetData(int placed, int required) {
  m_TextValue->SetText(fmt::format("{}/{}", placed, required));
  m_ProgressBarWidget->SetFillAmount(float(placed) / float(required));
}

void JigsawPuzzleProgressBarWidget::Animate(int placed, int required) {
  m_TextValue->SetText(fmt::format("{}/{}", placed, required));
  m_ProgressBarWidget->AnimateFill(float(placed) / float(required), 0.3f);
}

}  // namespace velmora
