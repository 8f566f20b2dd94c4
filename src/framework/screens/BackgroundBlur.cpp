#include "framework/screens/BackgroundBlur.h"

#include "engine/canvas/Display.h"
#include "engine/program/Program.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(BackgroundBlur) { fields.Add("Color", m_Color); }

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
  image.SetTexture(program->TakeBlurredPicture());
  // The screens may fill only a part of the display.
  const engine::Vec2 display = engine::MainDisplay().Size();
  const auto corners = image.GetNode().GetWorldCorners();
  const engine::Vec2 min = corners[0].XY() / display, max = corners[2].XY() / display;
  image.SetPart({min.x, 1 - max.y, max.x - min.x, max.y - min.y});
}

void BackgroundBlur::CleanUp() { GetImage().SetTexture(nullptr); }

}  // namespace velmora
