#pragma once

#include "engine/canvas/Label.h"
#include "engine/motion/Puppet.h"
#include "engine/motion/TweenSetup.h"
#include "engine/particles/ParticleSystem.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/visuals/animators/ShinyAnimator.h"
#include "framework/visuals/material/DynamicMaterial.h"

// What a TweenAnimator can list beside the single numbers of a ValueTweenSetup.
namespace velmora {

// With one value at its start and another at its end.
template <typename TargetType, typename ValueType>
class SingleTargetValueTweenSetup : public engine::TweenAnimationSetup {
 public:
  engine::Ref<TargetType> Target;
  ValueType StartValue{};
  ValueType EndValue{};

  engine::Tween Create(const engine::TweenTimingSetup& timing, bool reverse) const override;
  void DescribeTo(engine::Fields& fields);

 private:
  virtual void Apply(TargetType& target, const ValueType& value) const = 0;
};

class ShinyAnimatorTweenSetup final : public SingleTargetValueTweenSetup<ShinyAnimator, float> {
  ENGINE_TYPE(ShinyAnimatorTweenSetup)
  void Apply(ShinyAnimator& animator, const float& value) const override;
};

class ShinyAnimatorSettingsTweenSetup final
    : public SingleTargetValueTweenSetup<ShinyAnimator, ShinySettings> {
  ENGINE_TYPE(ShinyAnimatorSettingsTweenSetup)
  void Apply(ShinyAnimator& animator, const ShinySettings& value) const override;
};

enum class DynamicMaterialParam {
  Saturation,
  Color,
  Hue,
  BrightnessAddictive,
  BrightnessMultiply,
  Contrast
};

// One setting; for the colour the start and end colours count.
class DynamicMaterialParamTweenSetup final
    : public SingleTargetValueTweenSetup<DynamicMaterial, float> {
  ENGINE_TYPE(DynamicMaterialParamTweenSetup)
 public:
  DynamicMaterialParam Param = DynamicMaterialParam::Saturation;
  engine::Color StartColor;
  engine::Color EndColor;

  engine::Tween Create(const engine::TweenTimingSetup& timing, bool reverse) const override;

 private:
  void Apply(DynamicMaterial& material, const float& value) const override;
};

struct DynamicMaterialTweenConfig {
  float Saturation = 0;
  engine::Color Color;
  float Hue = 0;
  float BrightnessAddictive = 0;
  float BrightnessMultiply = 0;
  float Contrast = 0;

  void DescribeTo(engine::Fields& fields);
};

// All settings together.
class DynamicMaterialTweenSetup final
    : public SingleTargetValueTweenSetup<DynamicMaterial, DynamicMaterialTweenConfig> {
  ENGINE_TYPE(DynamicMaterialTweenSetup)
  void Apply(DynamicMaterial& material, const DynamicMaterialTweenConfig& value) const override;
};

enum class ParticleSystemParam { Main_SimulationSpeed, Emission_RateTimed, Emission_RateDistance };

class ParticleSystemParamTweenSetup final
    : public SingleTargetValueTweenSetup<engine::ParticleSystem, float> {
  ENGINE_TYPE(ParticleSystemParamTweenSetup)
 public:
  ParticleSystemParam Param = ParticleSystemParam::Main_SimulationSpeed;

 private:
  void Apply(engine::ParticleSystem& particles, const float& value) const override;
};

class UIParticleScaleTweenSetup final
    : public SingleTargetValueTweenSetup<engine::ParticleSystem, float> {
  ENGINE_TYPE(UIParticleScaleTweenSetup)
 public:
  UIParticleScaleTweenSetup() { StartValue = EndValue = 1; }

 private:
  void Apply(engine::ParticleSystem& particles, const float& value) const override;
};

class RichTextColorTweenSetup final
    : public SingleTargetValueTweenSetup<engine::Label, engine::Color> {
  ENGINE_TYPE(RichTextColorTweenSetup)
  void Apply(engine::Label& label, const engine::Color& value) const override;
};

// Counts in a text: "Format": "{0:N0} coins".
class RichTextNumberTweenSetup final : public SingleTargetValueTweenSetup<engine::Label, float> {
  ENGINE_TYPE(RichTextNumberTweenSetup)
 public:
  RichTextNumberTweenSetup() { EndValue = 1; }
  std::string Format = "{0}";

 private:
  void Apply(engine::Label& label, const float& value) const override;
};

class SkeletonGraphicColorTweenSetup final
    : public SingleTargetValueTweenSetup<engine::Puppet, engine::Color> {
  ENGINE_TYPE(SkeletonGraphicColorTweenSetup)
  void Apply(engine::Puppet& puppet, const engine::Color& value) const override;
};

// Lets particles play and bears some at once.
class ParticleSystemEmissionTweenSetup final : public engine::TweenSetupBase {
  ENGINE_TYPE(ParticleSystemEmissionTweenSetup)
 public:
  engine::Ref<engine::ParticleSystem> Target;
  std::int32_t EmitValue = 0;

  engine::Tween Create(const engine::TweenTimingSetup& timing, bool reverse) const override;
};

class AudioActionTweenSetup final : public engine::TweenSetupBase {
  ENGINE_TYPE(AudioActionTweenSetup)
 public:
  AudioActionSettingsId AudioActionId;

  engine::Tween Create(const engine::TweenTimingSetup& timing, bool reverse) const override;
};

}  // namespace velmora
