#include "framework/screens/KawaseBackgroundBlurCanvasFix.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(KawaseBackgroundBlurCanvasFix) {
  fields.Add("KawaseBackgroundBlur", m_KawaseBackgroundBlur);
}

BackgroundBlur* KawaseBackgroundBlurCanvasFix::FindBlur() {
  if (!m_KawaseBackgroundBlur) m_KawaseBackgroundBlur = GetNode().Find<BackgroundBlur>();
  return GetNode().FindInParents<engine::Canvas>() ? m_KawaseBackgroundBlur.Get() : nullptr;
}

void KawaseBackgroundBlurCanvasFix::Render() {
  if (BackgroundBlur* blur = FindBlur()) blur->Render();
}

void KawaseBackgroundBlurCanvasFix::CleanUp() {
  if (BackgroundBlur* blur = FindBlur()) blur->CleanUp();
}

}  // namespace velmora
