#pragma once

#include "engine/canvas/Label.h"
#include "engine/object/Ref.h"
#include "engine/scene/Component.h"
#include "framework/time/ITimeService.h"

namespace velmora {

// The week and the time, shown over the game while a tester has moved the clock.
class TimerDebugView final : public engine::Component {
  ENGINE_TYPE(TimerDebugView)
 public:
  static void Show(engine::Ref<ITimeService> time);
  static void Hide();

 private:
  void OnFrame() override;

  engine::Ref<ITimeService> m_TimeProvider;
  engine::Ref<engine::Label> m_Label;
};

}  // namespace velmora
