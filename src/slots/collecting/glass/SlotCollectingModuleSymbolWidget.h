#pragma once

#include "economy/CurrencyValue.h"
#include "engine/canvas/Label.h"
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
class SlotCollectingModuleSymbolWidget final : public SymbolDataProcessor,
                                               public ISlotModuleSymbolWidget {
  ENGINE_TYPE(SlotCollectingModuleSymbolWidget)
 public:
  void TryProcessData(const std::any& data) override;
  bool IsContext(const SlotAnimationContext& context) const override;
  std::shared_ptr<AnimationCommand> GetAnimationTask(const SlotAnimationContext& context) override;

 private:
  engine::Ref<engine::Node> m_Coin;
  engine::Ref<engine::Label> m_ValueText;
  CurrencyFormatType m_FormatType = CurrencyFormatType::Short;
};

}  // namespace velmora
