#pragma once

#include "engine/canvas/Image.h"
#include "slots/collecting/glass/GriselGlassBloodSurface.h"

namespace velmora {

// Tells the shader "drink" where the surface is, so that the picture of a full glass is cut there.
class DuskarrowGlassBlood final : public engine::Component {
  ENGINE_TYPE(DuskarrowGlassBlood)
 private:
  void OnAwake() override;
  void OnFrame() override;
  void MakeRoomForBanner();

  engine::Ref<engine::Image> m_Glass;
  engine::Ref<engine::Node> m_FillPointLeft;
  engine::Ref<engine::Node> m_FillPointRight;
  engine::Ref<GriselGlassBloodSurface> m_Blood;
  engine::Curve m_SurfaceHeight;  // half of what one sees of it, by the fill

  // For a glass that doesn't shrink with the machine above a banner: the holder goes to the place
  // and size for wide or for narrow screens, as far as the banner lifts the root.
  bool m_UseBannerModifier = false;
  engine::Ref<engine::Node> m_BloodRoot;
  engine::Ref<engine::Node> m_BloodModificatorHolder;
  float m_MaxBannerOffset = 500;
  float m_TargetPosX = -114, m_TargetPos43X = -28.5f;
  engine::Vec2 m_TargetScale{0.56f, 0.54f}, m_TargetScale43{0.9f, 0.92f};
};

// Lets an animation drive the "_Progress" of a picture's material.
class BloodOverlayShaderDriver final : public engine::Component {
  ENGINE_TYPE(BloodOverlayShaderDriver)
 private:
  void OnFrame() override {
    if (const auto material = m_Target->GetMaterial()) material->Set("_Progress", m_Progress);
  }

  engine::Ref<engine::Image> m_Target;
  float m_Progress = 0;
};

}  // namespace velmora
