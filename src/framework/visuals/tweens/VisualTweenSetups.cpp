#include "framework/visuals/tweens/VisualTweenSetups.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/ValueTween.h"
#include "engine/text/Format.h"

namespace velmora {

using engine::Color;
using engine::Lerp;
using engine::Tween;
using engine::TweenTimingSetup;

namespace {

template <typename T>
T Mix(const T& a, const T& b, float t) {
  return Lerp(a, b, t);
}

ShinySettings Mix(const ShinySettings& a, const ShinySettings& b, float t) {
  return {.LightSize = Lerp(a.LightSize, b.LightSize, t),
          .LightOnly = Lerp(a.LightOnly, b.LightOnly, t),
          .LightBump = Lerp(a.LightBump, b.LightBump, t),
          .Intensity = Lerp(a.Intensity, b.Intensity, t)};
}

DynamicMaterialTweenConfig Mix(const DynamicMaterialTweenConfig& a,
                               const DynamicMaterialTweenConfig& b, float t) {
  return {.Saturation = Lerp(a.Saturation, b.Saturation, t),
          .Color = Lerp(a.Color, b.Color, t),
          .Hue = Lerp(a.Hue, b.Hue, t),
          .BrightnessAddictive = Lerp(a.BrightnessAddictive, b.BrightnessAddictive, t),
          .BrightnessMultiply = Lerp(a.BrightnessMultiply, b.BrightnessMultiply, t),
          .Contrast = Lerp(a.Contrast, b.Contrast, t)};
}

}  // namespace

template <typename TargetType, typename ValueType>
Tween SingleTargetValueTweenSetup<TargetType, ValueType>::Create(const TweenTimingSetup& timing,
                                                                 bool reverse) const {
  if (!Target) return {};
  // The setup may be gone before its tween is.
  const auto self = std::static_pointer_cast<const SingleTargetValueTweenSetup>(shared_from_this());
  const float from = reverse ? 1 : 0;
  return engine::TweenValue(
      *Target, from, 1 - from, Settings(timing.UnscaledTime), [self](float part) {
        self->Apply(*self->Target, Mix(self->StartValue, self->EndValue, part));
      });
}

template <typename TargetType, typename ValueType>
void SingleTargetValueTweenSetup<TargetType, ValueType>::DescribeTo(engine::Fields& fields) {
  TweenAnimationSetup::DescribeTo(fields);
  fields.Add("Target", Target);
  fields.Add("StartValue", StartValue);
  fields.Add("EndValue", EndValue);
}

ENGINE_DESCRIBE(ShinyAnimatorTweenSetup) { SingleTargetValueTweenSetup::DescribeTo(fields); }
ENGINE_DESCRIBE(ShinyAnimatorSettingsTweenSetup) {
  SingleTargetValueTweenSetup::DescribeTo(fields);
}
ENGINE_DESCRIBE(DynamicMaterialTweenSetup) { SingleTargetValueTweenSetup::DescribeTo(fields); }
ENGINE_DESCRIBE(UIParticleScaleTweenSetup) { SingleTargetValueTweenSetup::DescribeTo(fields); }
ENGINE_DESCRIBE(RichTextColorTweenSetup) { SingleTargetValueTweenSetup::DescribeTo(fields); }
ENGINE_DESCRIBE(SkeletonGraphicColorTweenSetup) { SingleTargetValueTweenSetup::DescribeTo(fields); }
ENGINE_DESCRIBE(DynamicMaterialParamTweenSetup) {
  SingleTargetValueTweenSetup::DescribeTo(fields);
  fields.Add("Param", Param);
  fields.Add("StartColor", StartColor);
  fields.Add("EndColor", EndColor);
}
ENGINE_DESCRIBE(ParticleSystemParamTweenSetup) {
  SingleTargetValueTweenSetup::DescribeTo(fields);
  fields.Add("Param", Param);
}
ENGINE_DESCRIBE(RichTextNumberTweenSetup) {
  SingleTargetValueTweenSetup::DescribeTo(fields);
  fields.Add("Format", Format);
}
ENGINE_DESCRIBE(ParticleSystemEmissionTweenSetup) {
  TweenSetupBase::DescribeTo(fields);
  fields.Add("Target", Target);
  fields.Add("EmitValue", EmitValue);
}
ENGINE_DESCRIBE(AudioActionTweenSetup) {
  TweenSetupBase::DescribeTo(fields);
  fields.Add("AudioActionId", AudioActionId);
}

void DynamicMaterialTweenConfig::DescribeTo(engine::Fields& fields) {
  fields.Add("Saturation", Saturation);
  fields.Add("Color", Color);
  fields.Add("Hue", Hue);
  fields.Add("BrightnessAddictive", BrightnessAddictive);
  fields.Add("BrightnessMultiply", BrightnessMultiply);
  fields.Add("Contrast", Contrast);
}

void ShinyAnimatorTweenSetup::Apply(ShinyAnimator& animator, const float& value) const {
  animator.ManualValue = value;
}

void ShinyAnimatorSettingsTweenSetup::Apply(ShinyAnimator& animator,
                                            const ShinySettings& value) const {
  animator.Settings = value;
}

Tween DynamicMaterialParamTweenSetup::Create(const TweenTimingSetup& timing, bool reverse) const {
  if (Param != DynamicMaterialParam::Color || !Target) {
    return SingleTargetValueTweenSetup::Create(timing, reverse);
  }
  return engine::TweenValue(*Target, reverse ? EndColor : StartColor,
                            reverse ? StartColor : EndColor, Settings(timing.UnscaledTime),
                            [target = Target](Color color) { target->SetColor(color); });
}

void DynamicMaterialParamTweenSetup::Apply(DynamicMaterial& material, const float& value) const {
  switch (Param) {
    case DynamicMaterialParam::Saturation:
      return material.SetSaturation(value);
    case DynamicMaterialParam::Color:
      return;
    case DynamicMaterialParam::Hue:
      return material.SetHue(value);
    case DynamicMaterialParam::BrightnessAddictive:
      return material.SetBrightnessAddictive(value);
    case DynamicMaterialParam::BrightnessMultiply:
      return material.SetBrightnessMultiply(value);
    case DynamicMaterialParam::Contrast:
      return material.SetContrast(value);
  }
}

void DynamicMaterialTweenSetup::Apply(DynamicMaterial& material,
                                      const DynamicMaterialTweenConfig& value) const {
  material.SetSaturation(value.Saturation);
  material.SetColor(value.Color);
  material.SetHue(value.Hue);
  material.SetBrightnessAddictive(value.BrightnessAddictive);
  material.SetBrightnessMultiply(value.BrightnessMultiply);
  material.SetContrast(value.Contrast);
}

void ParticleSystemParamTweenSetup::Apply(engine::ParticleSystem& particles,
                                          const float& value) const {
  switch (Param) {
    case ParticleSystemParam::Main_SimulationSpeed:
      particles.simulationSpeed = value;
      return;
    case ParticleSystemParam::Emission_RateTimed:
      particles.settings.rate = value;
      return;
    case ParticleSystemParam::Emission_RateDistance:
      particles.settings.rateDistance = value;
      return;
  }
}

void UIParticleScaleTweenSetup::Apply(engine::ParticleSystem& particles, const float& value) const {
  particles.sizeFactor = value;
}

void RichTextColorTweenSetup::Apply(engine::Label& label, const Color& value) const {
  label.SetColor(value);
}

void RichTextNumberTweenSetup::Apply(engine::Label& label, const float& value) const {
  label.SetText(engine::FormatText(Format, value));
}

void SkeletonGraphicColorTweenSetup::Apply(engine::Puppet& puppet, const Color& value) const {
  puppet.SetColor(value);
}

Tween ParticleSystemEmissionTweenSetup::Create(const TweenTimingSetup& timing, bool reverse) const {
  if (!Target) return {};
  engine::Sequence sequence(*Target);
  return sequence.Chain([target = Target, count = EmitValue] {
    target->Play();
    target->Emit(count);
  });
}

Tween AudioActionTweenSetup::Create(const TweenTimingSetup& timing, bool reverse) const {
  engine::Sequence sequence(*this);
  return sequence.Chain([sound = AudioActionId] { sound.PlayOnMainController(); });
}

}  // namespace velmora
