#pragma once

#include "engine/canvas/Label.h"
#include "engine/scene/EventList.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/features/ISlotScreenComponent.h"
#include "slots/runtime/FreeSpinsFeatureGameContext.h"

namespace velmora {

// Counts the free spins of a ride down. It hides while there is none.
class FeatureGameSpinsWidget final : public ScreenWidget,
                                     public ISlotScreenComponent<FeatureGameContext> {
  ENGINE_TYPE(FeatureGameSpinsWidget)
 public:
  void SetContext(FeatureGameContext& context) override;

 private:
  void OnGameActive(bool active, FeatureGameContext& context);
  void OnSpinsChanged(FreeSpinSource& spins);
  engine::Task<> ShowMore(int count);
  void Show(int count);

  engine::Ref<engine::Label> m_SpinsRemaining;
  engine::Ref<engine::Node> m_LastSpin;  // stands there in place of the 0; may be missing
  float m_MoreDelay = 0;                 // until spins that a ride adds arrive here
  engine::EventList m_More;              // when they do
  int m_Count = 0;
};

}  // namespace velmora
