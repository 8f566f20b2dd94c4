#pragma once

#include "engine/canvas/RawImage.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "framework/screens/IScreenBackground.h"

namespace velmora {

// Puts a blurred picture of what was on view behind a screen, made once when the screen opens. It
// stands beside the screen on its top node.
class BackgroundBlur final : public engine::Component, public IScreenBackground {
  ENGINE_TYPE(BackgroundBlur)
 public:
  // Does nothing while there is a picture.
  void Render() override;
  void CleanUp() override;

  // To fade the background in and out: its colour goes from or to the target colour.
  engine::RawImage& GetImage();
  const engine::Color& GetTargetColor() const { return m_Color; }

 private:
  engine::Ref<engine::RawImage> m_Image;
  std::shared_ptr<engine::Sprite> m_Shade;  // becomes a part of the picture
  engine::Color m_Color = {0.5f, 0.46f, 0.6f, 1};
};

}  // namespace velmora
