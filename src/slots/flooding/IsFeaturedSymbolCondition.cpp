#include <algorithm>

#include "framework/services/Locator.h"
#include "slots/flooding/SymbolFloodingFeatureGameModule.h"
#include "slots/reels/conditions/IAnimationCondition.h"

namespace velmora {
namespace {

// The symbol floods the reels, or did so in the last ride.
class IsFeaturedSymbolCondition final : public AnimationCondition<SlotAnimationContext> {
  ENGINE_TYPE(IsFeaturedSymbolCondition)
  bool Holds(const SlotAnimationContext& context) const override {
    const auto module = context.slotContext->Services().Get<SymbolFloodingFeatureGameModule>();
    return module && std::ranges::count(module->Ride().FeatureSymbols, m_SymbolId) > 0;
  }
  SlotSymbolSettingId m_SymbolId;
};
ENGINE_DESCRIBE(IsFeaturedSymbolCondition) { fields.Add("SymbolId", m_SymbolId); }

}  // namespace
}  // namespace velmora
