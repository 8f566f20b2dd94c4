#include "framework/visuals/material/DynamicMaterial.h"

#include <algorithm>
#include <array>
#include <numbers>

#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/motion/ValueTween.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Graphic;
using engine::Material;

ENGINE_DESCRIBE(DynamicMaterial) {
  fields.Add("FastBlendModes", m_FastBlendModes);
  fields.Add("BlendMode", m_BlendMode);
  fields.Add("_BlendMode", m_LayerBlendMode);
  fields.Add("Saturation", m_Saturation.value);
  fields.Add("Color", m_Color);
  fields.Add("Hue", m_Hue.value);
  fields.Add("BrightnessAddictive", m_BrightnessAddictive.value);
  fields.Add("BrightnessMultiply", m_BrightnessMultiply.value);
  fields.Add("Contrast", m_Contrast.value);
  fields.Add("MaskEnabled", m_MaskEnabled);
}

ENGINE_DESCRIBE(DynamicMaterialGroup) {
  DynamicMaterial::DescribeTo(fields);
  fields.Add("IgnoreGameObjects", IgnoreGameObjects);
}

void DynamicMaterial::OnRead() {
  if (m_Graphics.empty()) return;
  ApplyColor();
  Restyle();
}

void DynamicMaterial::OnEnabled() {
  for (Graphic* graphic : FindGraphics()) m_Graphics.push_back(graphic);
  OnRead();
}

void DynamicMaterial::OnDisabled() {
  for (const auto& graphic : std::exchange(m_Graphics, {})) {
    if (graphic) graphic->SetMaterial(nullptr);
  }
  m_Material = nullptr;
}

std::vector<Graphic*> DynamicMaterial::FindGraphics() const {
  if (auto* graphic = GetNode().Find<Graphic>()) return {graphic};
  return {};
}

std::vector<Graphic*> DynamicMaterialGroup::FindGraphics() const {
  std::vector<Graphic*> found;
  for (Graphic* graphic : GetNode().FindAllInChildren<Graphic>()) {
    const bool isPicture =
        dynamic_cast<engine::Image*>(graphic) || dynamic_cast<engine::RawImage*>(graphic);
    const bool isIgnored = std::ranges::any_of(
        IgnoreGameObjects, [&](const auto& node) { return node.Get() == &graphic->GetNode(); });
    // Added light and the like keep their own way to blend.
    if (isPicture && !isIgnored && !graphic->GetMaterial()) found.push_back(graphic);
  }
  return found;
}

void DynamicMaterial::Set(Effect& effect, float value, bool offset) {
  (offset ? effect.offset : effect.value) = value;
  Restyle();
}

void DynamicMaterial::ClearOffsets() {
  for (Effect* effect :
       {&m_Saturation, &m_Hue, &m_BrightnessAddictive, &m_BrightnessMultiply, &m_Contrast}) {
    effect->offset = 0;
  }
  Restyle();
}

void DynamicMaterial::SetColor(const engine::Color& color) {
  m_Color = color;
  ApplyColor();
}

void DynamicMaterial::ApplyColor() {
  for (const auto& graphic : m_Graphics) {
    if (graphic) graphic->SetColor(m_Color);
  }
}

engine::Tween DynamicMaterial::DoColor(const engine::Color& color, float duration, float delay) {
  m_ColorTween.Stop();
  m_ColorTween = engine::ValueTween<engine::Color>(
      *this, [this] { return m_Color; }, [this](engine::Color now) { SetColor(now); }, color,
      {.duration = duration, .startDelay = delay});
  return m_ColorTween;
}

engine::Tween DynamicMaterial::DoAlpha(float alpha, float duration, float delay) {
  return DoColor({m_Color.r, m_Color.g, m_Color.b, alpha}, duration, delay);
}

void DynamicMaterial::SetBlendMode(BlendMode mode) {
  m_FastBlendModes = true;
  m_BlendMode = mode;
  Restyle();
}

void DynamicMaterial::SetBlendMode(LayerBlendMode mode) {
  m_FastBlendModes = false;
  m_LayerBlendMode = mode;
  Restyle();
}

void DynamicMaterial::SetMaskGui(bool mask) {
  m_MaskEnabled = mask;
  for (const auto& graphic : m_Graphics) {
    if (graphic) graphic->SetMaskable(mask);
  }
}

void DynamicMaterial::SetShiny(bool shiny) {
  if (m_IsShiny == shiny) return;
  m_IsShiny = shiny;
  Restyle();
}

bool DynamicMaterial::HasColorOperations() const {
  return m_Saturation.Total() != 0 || m_Hue.Total() != 0 || m_Contrast.Total() != 0 ||
         m_BrightnessAddictive.Total() != 0 || m_BrightnessMultiply.Total() != 0;
}

void DynamicMaterial::Restyle() {
  if (m_Graphics.empty()) return;
  // By BlendMode. What needs the picture below is blended by the shader.
  constexpr std::array kBlends = {Material::Blend::Opaque, Material::Blend::Normal,
                                  Material::Blend::Additive, Material::Blend::Multiply,
                                  Material::Blend::Normal};
  const bool isLayer = !m_FastBlendModes || m_BlendMode == BlendMode::Overlay;
  const Material::Blend blend = isLayer ? Material::Blend::Normal : kBlends[size_t(m_BlendMode)];
  const bool hasOperations = HasColorOperations();
  if (!isLayer && !hasOperations && !m_IsShiny) {
    m_Material = nullptr;
  } else {
    if (!m_Material) m_Material = engine::Make<Material>();
    m_Material->SetBlend(blend);
    m_Material->SetKeyword("COLOR_OPERATIONS", hasOperations);
    m_Material->SetKeyword("SHINY", m_IsShiny);
    m_Material->SetKeyword("LAYER_BLEND", isLayer);
    const float saturation = m_Saturation.Total(), contrast = m_Contrast.Total();
    const float brightness = m_BrightnessMultiply.Total();
    m_Material->Set("_Saturation", saturation < 0 ? -saturation : -3 * saturation);
    m_Material->Set("_Hue", m_Hue.Total() * std::numbers::pi_v<float>);
    m_Material->Set("_Contrast", 1 + (contrast > 0 ? 10 * contrast : contrast));
    m_Material->Set("_BrightnessMultiply", 1 + (brightness > 0 ? 5 * brightness : brightness));
    m_Material->Set("_BrightnessAdditive", m_BrightnessAddictive.Total());
    m_Material->Set("_LayerBlend",
                    float(m_FastBlendModes ? LayerBlendMode::Overlay : m_LayerBlendMode));
  }
  for (const auto& graphic : m_Graphics) {
    if (!graphic) continue;
    if (m_Material) {
      graphic->SetMaterial(m_Material);
    } else {
      graphic->SetBlend(blend);
    }
  }
}

}  // namespace velmora
