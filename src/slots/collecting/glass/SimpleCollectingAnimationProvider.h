#pragma once

#include "framework/animation/SimpleFullAnimationSetup.h"
#include "slots/collecting/glass/SlotCollectorWidget.h"
#include "slots/collecting/ISlotCollectingModule.h"
#include "slots/presentation/ISlotModuleAnimationProvider.h"
#include "slots/runtime/ISlotWidgetComponent.h"

namespace velmora {

// Lets the coins of a spin fly into the meter, each when its reel stops. The meter's data have them
// already: what is shown follows coin by coin, and the next spin waits for none of them.
class SimpleCollectingAnimationProvider final : public engine::Component,
                                                public ISlotWidgetComponent,
                                                public ISlotWidgetCollectingModuleComponent,
                                                public ICollectingAnimationProvider,
                                                public ISlotModuleAnimationProvider,
                                                public IIsAsyncBusy {
  ENGINE_TYPE(SimpleCollectingAnimationProvider)
 public:
  void InitComponent(ISlotCollectingModule& module) override;
  bool IsAsyncBusy() const override { return !m_Flying.empty(); }

  std::shared_ptr<AnimationCommand> GetIntroAnimation() override {
    return m_IntroAnimation.GetAnimationTask();
  }
  std::shared_ptr<AnimationCommand> GetOutroAnimation() override {
    return m_OutroAnimation.GetAnimationTask();
  }

  std::shared_ptr<AnimationCommand> OnCylinderSpinEnd(const CylinderSlotAnimationContext& context,
                                                      const Symbols& symbols) override;
  std::shared_ptr<AnimationCommand> OnSlotSpinEnd(const SlotAnimationContext& context,
                                                  const Symbols& symbols) override;

 private:
  void PrepareAnimatedSymbols(const std::vector<SymbolValue>& values);
  void OnCollectedCountSet(int count);
  engine::Task<> Fly(engine::Vec3 from);
  void Refresh();

  engine::Ref<SlotCollectorWidget> m_CollectorWidget;
  SimpleFullAnimationSetup m_IntroAnimation;
  SimpleFullAnimationSetup m_OutroAnimation;
  float m_EmptyDelay = 0;  // until the way into the game hides the collector

  engine::Ref<ISlotCollectingModule> m_SlotModule;
  std::vector<SymbolValue> m_CurrentSpinSymbolsToCollect;  // their reels still run
  std::vector<CurrencyValue> m_Flying;  // in the order in which their reels stopped
};

}  // namespace velmora
