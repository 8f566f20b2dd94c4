#pragma once

#include "economy/CurrencyValue.h"
#include "engine/canvas/Label.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/core/IResettable.h"
#include "slots/reels/SymbolWidget.h"

namespace velmora {

// The reel of a symbol has stopped: its coin leaves.
struct SlotCollectingSymbolContext final : SymbolSlotAnimationContext {
  SlotCollectingSymbolContext(const CylinderSlotAnimationContext& reel, SymbolCoordinates cell,
                              std::function<void(engine::Vec3)> onLeave)
      : SymbolSlotAnimationContext(reel, cell, nullptr, nullptr, false, reel.spinPhase),
        onLeave(std::move(onLeave)) {}

  std::function<void(engine::Vec3 /*where it was*/)> onLeave;
};

// The coin on a symbol, with what it is worth. Once it has left, its place stays empty until the
// symbol comes to another cell.
//
// It leaves when its reel stops. A symbol that plays something before lists that as `Animation`,
// and in it when the coin leaves:
//
//   "Animation": {"AnimationItems": [
//     {"$type": "PlayTweenerAnimationItem", "TweenAnimator": "Gold"},
//     {"$type": "SlotCollectingSymbolAnimationItem", "Time": 0.3, "TargetTransform": "Gold"}]}
class SlotCollectingModuleSymbolWidget final : public SymbolDataProcessor,
                                               public ISlotModuleSymbolWidget,
                                               public IResettable {
  ENGINE_TYPE(SlotCollectingModuleSymbolWidget)
 public:
  void TryProcessData(const std::any& data) override;
  bool IsContext(const SlotAnimationContext& context) const override;
  std::shared_ptr<AnimationCommand> GetAnimationTask(const SlotAnimationContext& context) override;
  // A coin that is still there leaves now: its reel turns again.
  void ResetComponent() override;

 private:
  void Leave(engine::Vec3 from);

  engine::Ref<engine::Node> m_Coin;
  engine::Ref<engine::Label> m_ValueText;
  CurrencyFormatType m_FormatType = CurrencyFormatType::Short;
  SimpleFullAnimationSetup m_Animation;

  std::function<void(engine::Vec3)> m_OnLeave;  // none once it has left
  engine::Vec3 m_Place;                         // in the world, when its reel stopped
  std::shared_ptr<AnimationCommand> m_Leaving;
};

}  // namespace velmora
