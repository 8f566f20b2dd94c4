#pragma once

#include "services/analytics/AnalyticsService.h"
#include "slots/runtime/analytics/AnalyticsSlotSessionDataCollector.h"
#include "slots/runtime/ISlot.h"
#include "slots/runtime/scripted/SlotUserData.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Tells analytics how a visit of a slot goes. Feature games report their spins themselves.
class SlotVisitReport final : public engine::Object,
                              public ISlotSpinListeners,
                              public IInitializeWithContext<ISlotContext> {
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override { Finish(); }

  void Start();
  void OnFeatureActive(bool active);
  void OnSpin(const ISlotRuntimeData& slotData, std::int64_t maxUnlockedBet) override;
  void Finish();  // does nothing the second time

 private:
  void OnSnapShotTimeExpired();

  bool m_FeatureActive = false;
  std::shared_ptr<AnalyticsSlotSessionDataCollector> m_Collector =
      engine::Make<AnalyticsSlotSessionDataCollector>();
  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<AnalyticsService> m_AnalyticsService;
  engine::Ref<SlotUserData> m_SlotUserData;
};

}  // namespace velmora
