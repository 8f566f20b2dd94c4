#pragma once

#include "framework/screens/BackgroundBlur.h"

namespace velmora {

// The background of a screen that may also stand outside of any canvas, where nothing shows: there
// it spares the blur. The blur is the one beside it, unless a template names another.
class KawaseBackgroundBlurCanvasFix final : public engine::Component, public IScreenBackground {
  ENGINE_TYPE(KawaseBackgroundBlurCanvasFix)
 public:
  void Render() override;
  void CleanUp() override;

 private:
  BackgroundBlur* FindBlur();

  engine::Ref<BackgroundBlur> m_KawaseBackgroundBlur;
};

}  // namespace velmora
