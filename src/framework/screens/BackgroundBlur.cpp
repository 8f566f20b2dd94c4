#include "framework/screens/BackgroundBlur.h"

#include "engine/program/Program.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(BackgroundBlur) {
  fields.Add("Color", m_Color);
  fields.Add("Shade", m_Shade);
}

engine::RawImage& BackgroundBlur::GetImage() {
  if (!m_Image) {
    engine::Node& node = GetNode().AddChild("~DynamicBackground");
    node.FillParent();
    node.SetFirst();
    m_Image = node.AddComponent<engine::RawImage>();
    m_Image->SetColor(m_Color);
  }
  return *m_Image;
}

void BackgroundBlur::Render() {
  engine::RawImage& image = GetImage();
  engine::Program* const program = engine::Program::Current();
  if (!program || image.GetShownTexture()) return;
  image.SetTexture(program->TakeBlurredPicture(m_Shade.get()));
}

void BackgroundBlur::CleanUp() { GetImage().SetTexture(nullptr); }

}  // namespace velmora
