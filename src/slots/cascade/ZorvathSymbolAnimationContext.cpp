#include "slots/cascade/ZorvathSymbolAnimationContext.h"

#include "engine/data/EnumNames.h"
#include "slots/reels/conditions/IAnimationCondition.h"

namespace velmora {

std::string ZorvathSymbolAnimationContext::ToText() const {
  return fmt::format(
      "Context: ZorvathSlotAnimationContext\nAnimationPhase: {}\nSpinPhase {}\nZorvathPhase {}\n"
      "SpeedMultiplier {}\nAutoSpin: {}MaxWinModificator: {}",
      engine::EnumName(animationPhase), engine::EnumName(spinPhase), engine::EnumName(zorvathPhase),
      speedMultiplier, autoSpin, MaxWinModificator().ToText());
}

namespace {

class ZorvathPhaseCondition final : public AnimationCondition<ZorvathSymbolAnimationContext> {
  ENGINE_TYPE(ZorvathPhaseCondition)
  bool Holds(const ZorvathSymbolAnimationContext& context) const override {
    return context.zorvathPhase == m_Phase;
  }
  ZorvathAnimationPhase m_Phase = ZorvathAnimationPhase::None;
};
ENGINE_DESCRIBE(ZorvathPhaseCondition) { fields.Add("Phase", m_Phase); }

}  // namespace
}  // namespace velmora
