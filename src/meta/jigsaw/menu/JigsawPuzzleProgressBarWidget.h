#pragma once

#include "engine/canvas/Label.h"
#include "framework/screens/ProgressBarWidget.h"

namespace velmora {

// How many pieces of a picture are placed, as a bar with a text.
class JigsawPuzzleProgressBarWidget final : public engine::Component {
  ENGINE_TYPE(JigsawPuzzleProgressBarWidget)
 public:
  void SetData(int placed, int required);
  // The bar grows to it.
  void Animate(int placed, int required);

 private:
  engine::Ref<ProgressBarWidget> m_ProgressBarWidget;
  engine::Ref<engine::Label> m_TextValue;
};

}  // namespace velmora
