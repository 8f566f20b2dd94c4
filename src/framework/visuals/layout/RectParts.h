#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/RectMask.h"
#include "engine/task/Task.h"

// Small parts that keep sizes and places right as screens change their shape.
namespace velmora {

// Stands where another node does, wherever that is in the tree.
class RectTransformFollower final : public engine::Component {
  ENGINE_TYPE(RectTransformFollower)

  void OnAfterFrame() override;

  engine::Ref<engine::Node> m_Target;
};

// Lets its node's RectMask cut further in, by fractions of the size.
class RectMask2DAdvanced final : public engine::Component {
  ENGINE_TYPE(RectMask2DAdvanced)
 public:
  void RecalculatePadding();

 private:
  void OnResized() override;

  float m_Left = 0, m_Bottom = 0, m_Right = 0, m_Top = 0;
  bool m_UpdateAlways = false;
  bool m_UpdateAtStart = true;
  bool m_HasStarted = false;
};

// Lets a node fill the space between two others.
class FillBetweenSpace final : public engine::Component {
  ENGINE_TYPE(FillBetweenSpace)
 public:
  void SetTargetPosition();

 private:
  void OnEnabled() override { SetTargetPosition(); }

  engine::Ref<engine::Node> m_Target;
  engine::Ref<engine::Node> m_TopAnchor;
  engine::Ref<engine::Node> m_BottomAnchor;
  float m_TopAnchorHeightOffset = 0;
  float m_BottomAnchorHeightOffset = 0;
};

// Keeps the border of its node's frame at the same part of the height, at any size.
class PixelPerUnitConvertor final : public engine::Component {
  ENGINE_TYPE(PixelPerUnitConvertor)
 public:
  void RecalculateRation();

 private:
  void OnResized() override { RecalculateRation(); }

  float m_Multiplier = 1;
};

// Scales another node as its own one grows beyond the size that both were made for.
class DeltaSizeToScaleConvertor final : public engine::Component {
  ENGINE_TYPE(DeltaSizeToScaleConvertor)

  enum class ScaleControl { WidthControlsHeight, HeightControlsWidth };

  void OnAwake() override;
  void OnResized() override;

  engine::Ref<engine::Node> m_TargetTransform;
  engine::Vec2 m_OriginalRectSize = {1, 1};
  bool m_PreserveAspect = false;
  ScaleControl m_ScaleControl = ScaleControl::WidthControlsHeight;
  engine::Vec3 m_OriginalTransformScale;
};

// Gives a picture a material from content/materials, as a copy with values of its own.
class UIMaterialInstanceManager final : public engine::Component {
  ENGINE_TYPE(UIMaterialInstanceManager)

  void OnEnabled() override;
  void OnDisabled() override;

  std::shared_ptr<engine::Material> m_OriginalMaterial;  // none: the one that the picture has
  std::shared_ptr<engine::Material> m_Before;
};

// Texts that shrink to fit all take the size of the smallest.
class RichTextSizeManager final : public engine::Component {
  ENGINE_TYPE(RichTextSizeManager)
 public:
  void MatchText() { Forget(MatchTextAsync()); }

 private:
  void OnStart() override { MatchText(); }
  engine::Task<> MatchTextAsync();

  std::vector<engine::Ref<engine::Label>> m_Texts;
  bool m_MatchActiveOnly = false;
};

}  // namespace velmora
