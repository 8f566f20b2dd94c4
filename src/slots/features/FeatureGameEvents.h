#pragma once

#include "engine/scene/EventList.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/runtime/FeatureGameContext.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Lets the slot's screen change with a feature game:
//
//   "FeatureGameEvents": {"Begins": [["Bet", "Hide"]], "Ends": [["Bet", "Show"]]}
//
// "Pays" comes just before a win is paid, also that of a game that is no feature game.
class FeatureGameEvents final : public ScreenWidget, public IInitializeWithContext<ISlotContext> {
  ENGINE_TYPE(FeatureGameEvents)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override {}

 private:
  void OnActivation(bool active, FeatureGameContext& context);
  engine::Task<> Begin();
  void OnGamePays() { m_Pays.Emit(); }

  engine::EventList m_Begins;
  engine::EventList m_Ends;
  engine::EventList m_Pays;
  float m_BeginDelay = 0;  // until nobody sees the change
  bool m_IsOn = false;     // an end may be told twice
};

}  // namespace velmora
