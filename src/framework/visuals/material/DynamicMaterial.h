#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/motion/Tween.h"
#include "framework/visuals/material/BlendModes.h"

namespace velmora {

// Restyles the picture of its node: another hue, grey, brighter, another way to blend.
//
//   {"Image": "icons/gift", "DynamicMaterial": {"Saturation": -1}}
//
// Pictures share a material, and draw calls, until one needs an effect of its own. A colour alone
// needs none: dim and tint with that.
class DynamicMaterial : public engine::CanvasPart {
  ENGINE_TYPE(DynamicMaterial)
 public:
  // What designers set, and apart from it what code adds: animators leave the setting as it is.
  struct Effect {
    float value = 0;
    float offset = 0;
    float Total() const { return value + offset; }
  };

  // Each is 0 for the picture as it is, and -1 for grey, black or flat. Hue: 1 is half a turn.
  void SetSaturation(float value, bool offset = false) { Set(m_Saturation, value, offset); }
  void SetHue(float value, bool offset = false) { Set(m_Hue, value, offset); }
  void SetContrast(float value, bool offset = false) { Set(m_Contrast, value, offset); }
  void SetBrightnessAddictive(float value, bool offset = false) {
    Set(m_BrightnessAddictive, value, offset);
  }
  void SetBrightnessMultiply(float value, bool offset = false) {
    Set(m_BrightnessMultiply, value, offset);
  }
  void ClearOffsets();

  const engine::Color& GetColor() const { return m_Color; }
  void SetColor(const engine::Color& color);
  void SetAlpha(float alpha) { SetColor({m_Color.r, m_Color.g, m_Color.b, alpha}); }
  engine::Tween DoColor(const engine::Color& color, float duration, float delay = 0);
  engine::Tween DoAlpha(float alpha, float duration, float delay = 0);

  void SetBlendMode(BlendMode mode);
  void SetBlendMode(LayerBlendMode mode);
  // Whether masks above cut the picture off.
  void SetMaskGui(bool mask);
  // Lets light cross the picture; who switches it on sets the light's inputs on GetMaterial.
  void SetShiny(bool shiny);
  // Its own one, with values for this picture alone; null while it shares one.
  const std::shared_ptr<engine::Material>& GetMaterial() const { return m_Material; }

  // Its settings as one line, such as "On|Alpha|0|FFFFFFFF|0|0|0|0|Off". A line that can't be read
  // changes nothing, with a warning.
  std::string GetColorCode() const;
  void SetColorCode(const std::string& code);

 protected:
  void OnRead();
  void OnEnabled() override;
  void OnDisabled() override;
  virtual std::vector<engine::Graphic*> FindGraphics() const;
  virtual void ApplyColor();

  engine::Color m_Color;
  std::vector<engine::Ref<engine::Graphic>> m_Graphics;  // while it is enabled

 private:
  void Set(Effect& effect, float value, bool offset);
  void Restyle();
  bool HasColorOperations() const;

  bool m_FastBlendModes = true;
  BlendMode m_BlendMode = BlendMode::Alpha;
  LayerBlendMode m_LayerBlendMode = LayerBlendMode::Screen;
  Effect m_Saturation, m_Hue, m_BrightnessAddictive, m_BrightnessMultiply, m_Contrast;
  bool m_MaskEnabled = false;
  bool m_IsShiny = false;
  std::shared_ptr<engine::Material> m_Material;
  engine::Tween m_ColorTween;
};

// Does the same for all pictures on and below its node; texts take only the colour.
class DynamicMaterialGroup final : public DynamicMaterial {
  ENGINE_TYPE(DynamicMaterialGroup)
 public:
  void Apply(engine::CanvasState& state) const override { state.color = state.color * m_Color; }

 private:
  std::vector<engine::Graphic*> FindGraphics() const override;
  void ApplyColor() override {}

  std::vector<engine::Ref<engine::Node>> IgnoreGameObjects;
};

}  // namespace velmora
