#pragma once

#include <list>

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/PointerHandlers.h"
#include "framework/tutorials/ITutorialGraphicOverlay.h"
#include "framework/tutorials/TutorialClickGuide.h"
#include "tutorials/overlay/LiftedTarget.h"

namespace velmora {

// Darkens the screen but for a hole around the target, which a hand taps. All taps end here: the
// steps press for the player what was meant.
class ShaderHoleTutorialGraphicOverlay : public engine::Component,
                                         public ITutorialGraphicOverlay,
                                         public engine::IPointerClick,
                                         public engine::ITapStandIn {
 public:
  void DescribeTo(engine::Fields& fields);

  // The overlay is off until the first of these, and takes no taps then.
  void Reset() override;
  void SetTarget(engine::Node& target) override { SetTargets({target}); }
  // The hole is for the first one; the others are only in the light.
  void SetTargets(const std::vector<engine::Ref<engine::Node>>& targets);
  void WithClickGuide() override;
  // The hand taps a part of the target, from below: the rest of it can be read.
  void WithClickGuide(engine::Node& part);
  // The target is as it was before.
  void Clear();

  engine::Task<bool> WaitForAnyClick(engine::CancellationToken cancellation) override;
  engine::Task<> WaitForTargetClick(engine::CancellationToken cancellation) override;

  void OnPointerClick(const engine::PointerEvent&) override { m_Clicked = true; }
  engine::Node* GetTapTarget() const override;

 protected:
  // Nothing without a target. In units of the overlay's node, as all that follows.
  std::optional<engine::Rect> GetHole() const;
  // Fails when the overlay goes.
  engine::Task<> WaitFor(std::function<bool()> test, engine::CancellationToken cancellation);
  void OnAwake() override;
  void OnAfterFrame() override;

 private:
  engine::Rect RectOf(const engine::Node& node) const;
  void OnHoleClicked() { m_Clicked = m_ClickedInsideArea = true; }

  engine::Ref<engine::Image> m_BlackScreen;
  engine::Ref<engine::Button> m_HoleButton;  // as large as the hole; without one as the screen
  engine::Ref<TutorialClickGuide> m_TapHand;
  engine::Ref<engine::Node> m_TappedPart;

  std::shared_ptr<engine::Material> m_DarkenMaterial;
  std::list<LiftedTarget> m_Targets;
  bool m_Clicked = false;
  bool m_ClickedInsideArea = false;
};

}  // namespace velmora
