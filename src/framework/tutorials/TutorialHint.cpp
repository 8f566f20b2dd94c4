/*
 * Shows a text whose look and place are set by chained calls. Show comes before WithPosition,
 * because it notes the position to which Reset returns.
 */
#include "framework/tutorials/TutorialHint.h"

#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(TutorialHint) { fields.Add("HintText", m_HintText); }

void TutorialHint::Show() {
  m_InitPosition = GetNode().GetLocalPosition();
  GetNode().SetActive(true);
}

void TutorialHint::Hide() { GetNode().SetActive(false); }

void TutorialHint::Reset() {
  // Before the first Show no position is noted, and the node stays where it is.
  if (m_InitPosition) GetNode().SetLocalPosition(*m_InitPosition);
}

TutorialHint& TutorialHint::WithText(std::string text) {
  m_HintText->SetText(std::move(text));
  return *this;
}

TutorialHint& TutorialHint::WithFontSize(float size) {
  m_HintText->SetFontSize(size);
  return *this;
}

TutorialHint& TutorialHint::WithPosition(engine::Vec2 position) {
  GetNode().SetLocalPosition(position);
  return *this;
}

}  // namespace velmora
