#include "meta/jigsaw/opening/JigsawPuzzlePackWidget.h"

namespace velmora {
namespace {

constexpr engine::Color kNone = {0.5f, 0.5f, 0.5f, 1};

}  // namespace

ENGINE_DESCRIBE(JigsawPuzzlePackWidget) {
  fields.Add("PackSettingsId", m_PackSettingsId);
  fields.Add("Button", m_Button);
  fields.Add("PackImage", m_PackImage);
  fields.Add("PackCountText", m_PackCountText);
  fields.Add("NotificationBubbleWidget", m_NotificationBubbleWidget);
}

void JigsawPuzzlePackWidget::OnInitialized() {
  m_PackImage->SetSprite(m_PackSettingsId->Image);
  m_Button->clicked.Connect(*this, &JigsawPuzzlePackWidget::OnButtonClicked);
}

void JigsawPuzzlePackWidget::SetCount(int count) {
  m_NotificationBubbleWidget->SetActive(count > 0);
  m_PackCountText->SetText(fmt::format("{}", count));
  m_PackImage->SetColor(count > 0 ? engine::Color() : kNone);
}

}  // namespace velmora
