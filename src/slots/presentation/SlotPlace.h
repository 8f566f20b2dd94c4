#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Node.h"
#include "engine/task/Task.h"
#include "slots/runtime/ISlotWidgetComponent.h"

namespace velmora {

// Where a slot is played: the first child of its node is the view for the base game. A feature can
// take the machine to another one, whose pictures are in memory only meanwhile:
//
//   "SlotPlace": {"FeatureView": "slots/golden-orchard-night"}
//
//   co_await place->PrepareFeature();   // while the player watches the way in
//   co_await place->ShowFeature();
//   co_await place->ShowBase();
//
// Both views are built on the template "slot/view". Features find it among the services of the
// slot.
class SlotPlace final : public engine::Component, public ISlotWidgetComponent {
  ENGINE_TYPE(SlotPlace)
 public:
  // Loads the feature's view and brings its pictures to the GPU, one a frame.
  engine::Task<> PrepareFeature();
  // Each fades over to the other view, or does nothing when it shows already.
  engine::Task<> ShowFeature(float seconds = 0.8f);
  engine::Task<> ShowBase(float seconds = 0.8f);

  // What lives there joins in a great win: the view's node "Cheer" plays what it plays when it is
  // shown, if there is one.
  void Cheer();

  // For what the feature moves itself, such as a moon that rises; null unless it was prepared.
  engine::Node* GetFeatureView() const { return m_Feature.Get(); }

 private:
  engine::Node& BaseView() const { return *GetNode().GetChildren().front(); }
  void Fade(float to, float seconds);

  std::string FeatureView;  // a template
  engine::Ref<engine::Node> m_Feature;
  engine::Tween m_Fade;
  bool m_IsInFeature = false;
};

}  // namespace velmora
