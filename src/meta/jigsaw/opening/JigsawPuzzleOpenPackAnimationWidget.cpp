#include "meta/jigsaw/opening/JigsawPuzzleOpenPackAnimationWidget.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleOpenPackAnimationWidget) {
  fields.Add("PackId", m_PackId);
  fields.Add("Puppet", m_Puppet);
}

engine::Task<> JigsawPuzzleOpenPackAnimationWidget::Play() {
  const auto motion = m_Puppet->Play("burst", {.mix = 0});
  return motion ? motion->Completed() : engine::Task<>();
}

void JigsawPuzzleOpenPackAnimationWidget::ShowOpen() {
  m_Puppet->Play("open", {.loop = true, .mix = 0});
}

}  // namespace velmora
