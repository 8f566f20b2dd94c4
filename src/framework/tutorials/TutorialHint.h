#pragma once

#include <optional>

#include "engine/canvas/Label.h"

namespace velmora {

// A text beside what a tutorial shows.
class TutorialHint final : public engine::Component {
  ENGINE_TYPE(TutorialHint)
 public:
  void Show();
  void Hide();
  // To where it was when it last showed.
  void Reset();

  TutorialHint& WithText(std::string text);
  TutorialHint& WithFontSize(float size);  // the largest that it may have
  TutorialHint& WithPosition(engine::Vec2 position);

 private:
  engine::Ref<engine::Label> m_HintText;
  std::optional<engine::Vec3> m_InitPosition;
};

}  // namespace velmora
