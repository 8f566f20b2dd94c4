#pragma once

#include "slots/reels/SimpleSlotWidget.h"
#include "slots/reels/SlotSpinAnimationManager.h"

namespace velmora {

// Reels without a slot, to see and tune how they move: ./play --scene reels
class ReelsDemo final : public engine::Component {
  ENGINE_TYPE(ReelsDemo)
 public:
  // A tap while they spin lets them stop.
  void Spin();
  void ChangeSpeed() { m_Speed = m_Speed % 3 + 1; }

 private:
  void OnStart() override;
  void OnRemoved() override;
  std::shared_ptr<SymbolGrid> AnyGrid() const;

  engine::Ref<SimpleSlotWidget> Reels;
  std::string Slot;

  engine::Ref<SlotSettings> m_Settings;
  std::shared_ptr<AppContext> m_App;
  std::shared_ptr<SimpleSlotContext> m_Context;
  std::shared_ptr<SlotSpinAnimationManager> m_Manager;
  std::shared_ptr<AnimationCommand> m_Spin;
  int m_Speed = 1;
};

}  // namespace velmora
